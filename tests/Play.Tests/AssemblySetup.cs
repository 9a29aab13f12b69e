[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("MonsterFive.SharedRunFramework", "MonsterFive.Play.Tests")]
