// The engine's state is static, so its tests run one after the other.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("MonsterFive.SharedRunFramework", "MonsterFive.Engine.Tests")]
