using Xunit.Abstractions;

namespace FleetClient.Tests;

/// <summary>Runs test classes in alphabetical order, so that side effects between them are the same in every run.</summary>
public sealed class OrderByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(static collection => collection.DisplayName, StringComparer.Ordinal);
}
