/*
 * Checks that EntityIdManager hands out unused ids and that EntityManager keeps one entity per id.
 * Both are singletons, so Dispose clears the entities and resets the id counter for the next test.
 */
using PB;

namespace FleetClient.Tests.Battles;

public sealed class EntityTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public EntityTests() => EntityManager.Instance.Init(null);

    public void Dispose()
    {
        EntityManager.Instance.Destroy();
        EntityIdManager.Instance.ResetEntityId();
        host.Dispose();
    }

    /// <summary>
    /// The expected ids are all one above a multiple of five. After 5, the ids 6 and 11 are taken,
    /// so 16 comes next and not 7. Past int.MaxValue the search starts over at 1, or at 6 if 1 is
    /// taken.
    /// </summary>
    [Theory]
    [InlineData(5, 16, 6, 11)]
    [InlineData(int.MaxValue, 1)]
    [InlineData(int.MaxValue, 6, 1)]
    public void NewEntityIdsAreUnused(int lastUsedId, int expectedId, params int[] usedIds)
    {
        Array.ForEach(usedIds, static id => Add(id));
        EntityIdManager.Instance.SetBeginEntityId(lastUsedId);
        EntityIdManager.Instance.Init();
        Assert.Equal(expectedId, EntityIdManager.Instance.GetEntityId());
    }

    [Fact]
    public void DuplicateEntityIdKeepsTheFirstEntity()
    {
        var first = Add(3);
        var second = Add(3);
        // The second entity was never registered, so removing it must not drop the first, which
        // has the same id.
        EntityManager.Instance.Remove(second);
        Assert.Same(first, EntityManager.Instance.Get(3));
        Assert.Equal(EntityType.Orv_Spaceship, first.EntityMainType);

        EntityManager.Instance.Destroy();
        Assert.True(first.IsDestroy);
        // Destroying the manager also resets its entities, and an entity added afterwards isn't
        // registered.
        Assert.Equal((-1, EntityType.Orv_None), (first.EntityId, first.EntityMainType));
        Assert.Null(EntityManager.Instance.Get(3));
        Add(4);
        Assert.Null(EntityManager.Instance.Get(4));
    }

    private static BaseEntity Add(int id)
    {
        var entity = new BaseEntity(7, 1, RoleTypeEnum.MainViewRole, -1, id, EntityType.Orv_Cruiser);
        EntityManager.Instance.Add(entity);
        return entity;
    }
}
