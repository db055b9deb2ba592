using Xunit.Abstractions;

namespace FleetClient.Tests;

/// <summary>
/// Runs the classes in the same order each time, so that what one leaves behind for another shows in every run.
/// </summary>
public sealed class OrderByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(static collection => collection.DisplayName, StringComparer.Ordinal);
}
