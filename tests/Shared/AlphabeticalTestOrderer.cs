using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(FleetClient.Tests.AlphabeticalTestOrderer))]

namespace FleetClient.Tests;

/// <summary>Runs test classes in alphabetical order, so that side effects between them are the same in every run.</summary>
public sealed class AlphabeticalTestOrderer : ITestCollectionOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> testCollections) where T : ITestCollection =>
        [.. testCollections.OrderBy(static collection => collection.TestCollectionDisplayName, StringComparer.Ordinal)];
}
