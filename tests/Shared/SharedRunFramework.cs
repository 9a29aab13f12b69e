using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace MonsterFive;

/// <summary>
/// Distributes the classes of a test project among several processes, since static state allows only one test at a time in each. The
/// process that first creates a class's file in the folder TEST_CLAIMS runs it. Without that variable a process runs all classes.
/// </summary>
internal sealed class SharedRunFramework(IMessageSink diagnostics) : XunitTestFramework(diagnostics)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assemblyName) =>
        new Executor(assemblyName, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assemblyName, ISourceInformationProvider sources, IMessageSink diagnostics)
        : XunitTestFrameworkExecutor(assemblyName, sources, diagnostics)
    {
        protected override async void RunTestCases(
            IEnumerable<IXunitTestCase> cases, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, cases, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    /// <summary>Classes with the trait Duration=Long come first, so that no process is left alone with one at the end.</summary>
    private sealed class LongFirst(IEnumerable<IXunitTestCase> cases) : ITestCollectionOrderer
    {
        public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
        {
            var longOnes = cases.Where(IsLong).Select(test => test.TestMethod.TestClass.TestCollection.UniqueID).ToHashSet();
            return collections.Shuffle().OrderByDescending(collection => longOnes.Contains(collection.UniqueID));
        }

        private static bool IsLong(IXunitTestCase test) => test.Traits.GetValueOrDefault("Duration")?.Contains("Long") == true;
    }

    private sealed class Runner(
        ITestAssembly assembly,
        IEnumerable<IXunitTestCase> allCases,
        IMessageSink diagnostics,
        IMessageSink results,
        ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, allCases, diagnostics, results, options)
    {
        protected override async Task AfterTestAssemblyStartingAsync()
        {
            await base.AfterTestAssemblyStartingAsync();
            TestCollectionOrderer = new LongFirst(TestCases);
        }

        protected override Task BeforeTestAssemblyFinishedAsync()
        {
            RunCleanup.Run();
            return base.BeforeTestAssemblyFinishedAsync();
        }

        protected override Task<RunSummary> RunTestCollectionAsync(
            IMessageBus bus, ITestCollection collection, IEnumerable<IXunitTestCase> cases, CancellationTokenSource cancellation) =>
            TryClaim(collection.DisplayName)
                ? base.RunTestCollectionAsync(bus, collection, cases, cancellation)
                : Task.FromResult(new RunSummary());

        private static bool TryClaim(string name)
        {
            if (Environment.GetEnvironmentVariable("TEST_CLAIMS") is not { } folder)
                return true;
            var path = Path.Combine(folder, name);
            try
            {
                File.Open(path, FileMode.CreateNew).Dispose();
                return true;
            }
            catch (IOException) when (File.Exists(path))
            {
                return false;
            }
        }
    }
}
