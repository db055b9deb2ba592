using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>All entities of the battle on the side of the scene, by their numbers.</summary>
public sealed class EntityManager : BaseManager<EntityManager>
{
    private readonly Dictionary<int, BaseEntity> entities = [];

    /// <param name="parent">Unused: entities stand below their own managers.</param>
    public void Init(Transform? parent)
    {
        entities.Clear();
        m_isInit = true;
    }

    /// <summary>None for an unknown number and outside battles.</summary>
    public BaseEntity? Get(int entityId) =>
        entities.TryGetValue(entityId, out var entity) ? entity : null;

    /// <summary>The first one with a number keeps it.</summary>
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

    /// <param name="isOrigin">The place is one of the scene, not of the field.</param>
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

    /// <summary>A ship has ended a long shot, which had kept it from turning.</summary>
    public void RemoveMainArtilleryLikeEmitter(int entityId)
    {
        if (Get(entityId) is Spaceship ship)
        {
            BattleEvents.ShootingMainArtillery.Raise(entityId, false);
            ship.EnterFightMainArtillerySS(false);
        }
    }

    /// <summary>Destroys what is left, the youngest first.</summary>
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
