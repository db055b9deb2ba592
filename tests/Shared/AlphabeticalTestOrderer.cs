using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(FleetClient.Tests.AlphabeticalTestOrderer))]

// The tests of a class run in the order of the source code. By default, their order depends on the path of the repository.
[assembly: TestMethodOrderer(typeof(UnorderedTestMethodOrderer))]
[assembly: TestCaseOrderer(typeof(UnorderedTestCaseOrderer))]

namespace FleetClient.Tests;

/// <summary>Runs test classes in alphabetical order, so that side effects between them are the same in every run.</summary>
public sealed class AlphabeticalTestOrderer : ITestCollectionOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> testCollections) where T : ITestCollection =>
        [.. testCollections.OrderBy(static collection => collection.TestCollectionDisplayName, StringComparer.Ordinal)];
}
