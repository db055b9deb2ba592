using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>All entities of the scene by id.</summary>
public sealed class EntityManager : BaseManager<EntityManager>
{
    private readonly Dictionary<int, BaseEntity> entities = [];

    /// <param name="parent">Unused, as entities are children of their own managers.</param>
    public void Init(Transform? parent)
    {
        entities.Clear();
        m_isInit = true;
    }

    /// <summary>Finds an entity. Null if the id is unknown or there is no battle.</summary>
    public BaseEntity? Get(int entityId) =>
        entities.TryGetValue(entityId, out var entity) ? entity : null;

    /// <summary>Adds an entity. Ignores a second entity with the same id.</summary>
    public void Add(BaseEntity entity)
    {
        if (m_isInit)
        {
            entities.TryAdd(entity.EntityId, entity);
        }
    }

    public void Remove(BaseEntity entity)
    {
        if (Get(entity.EntityId) == entity)
        {
            entities.Remove(entity.EntityId);
        }
    }

    /// <param name="isOrigin">True for a scene position, false for a battlefield position.</param>
    public void SetPos(int entityId, Vector3 pos, bool isOrigin)
    {
        if (Get(entityId) is not CombatUnit unit)
        {
            return;
        }

        if (isOrigin)
        {
            unit.SetPosOriginal(pos);
        }
        else
        {
            unit.Position = pos;
        }
    }

    /// <summary>Lets a ship turn again after it has ended a long main artillery shot.</summary>
    public void RemoveMainArtilleryLikeEmitter(int entityId)
    {
        if (Get(entityId) is Spaceship ship)
        {
            BattleEvents.MainArtilleryShootingChanged.Raise(entityId, false);
            ship.EnterFightMainArtillerySS(false);
        }
    }

    /// <summary>Destroys all remaining entities, the newest first.</summary>
    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        foreach (var entity in entities.Values.Reverse().ToArray())
        {
            entity.Destroy();
        }

        entities.Clear();
        m_isInit = false;
    }
}
