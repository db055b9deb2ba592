/*
 * Tracks the projectiles that can be hit, in a list for iteration and a dictionary for lookup by
 * entity id. Both hold the same entities and must change together. Adding takes an entity from
 * BaseSkillEntityPool, initializes it and registers it with EntityManager; removing unregisters it
 * and then gives it back to the pool. Remove also takes a ship out of its main artillery state.
 * Init has to run first, as Remove and Destroy do nothing before it.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>All projectiles in flight that can be hit.</summary>
public sealed class SkillEntityManager : BaseManager<SkillEntityManager>
{
    private readonly List<BaseSkillEntity> projectiles = [];
    private readonly Dictionary<int, BaseSkillEntity> projectilesById = [];

    /// <summary>Projectiles of all sides.</summary>
    public IReadOnlyList<BaseSkillEntity> Projectiles => projectiles;

    public void Init(Transform? parent)
    {
        CreateRootGO(nameof(SkillEntityManager), parent);
        m_isInit = true;
    }

    public override void Update()
    {
        // Enumerates the live list, so nothing called from an entity's Update may add or remove
        // projectiles; the enumeration would throw.
        foreach (var entity in projectiles)
        {
            entity.Update();
        }
    }

    public BaseSkillEntity? GetByEntityId(int entityId) =>
        projectilesById.TryGetValue(entityId, out var entity) ? entity : null;

    /// <summary>Projectiles of all other sides. Null outside battles.</summary>
    public List<BaseSkillEntity>? GetBSEsByDiffCampId(int campId) =>
        m_isInit ? projectiles.FindAll(entity => entity.m_campId != campId) : null;

    /// <summary>
    /// Adds projectiles and their follow-up projectiles. Does nothing if others can't hit the device's projectiles.
    /// </summary>
    public void Add(
        List<FightBullet>? fightBullets, CombatUnit ownerUnit, int deviceId, EntityType skillEntityType,
        DeviceSkillRenderRData? deviceSkillRenderRData)
    {
        if (skillEntityType == EntityType.Orv_None || deviceSkillRenderRData is null)
        {
            return;
        }

        foreach (var bullet in fightBullets ?? [])
        {
            Add(bullet, ownerUnit, deviceId, skillEntityType, deviceSkillRenderRData);
            Add(bullet.child, ownerUnit, deviceId, skillEntityType, deviceSkillRenderRData);
        }
    }

    public void Add(
        FightBullet fightBullet, CombatUnit ownerUnit, int deviceId, EntityType skillEntityType,
        DeviceSkillRenderRData deviceSkillRenderRData)
    {
        // The id is checked before the pool is asked, so a repeated bullet doesn't take an entity
        // that nobody would return. InitFirst must precede Add, since it sets the EntityId used as
        // key.
        if (fightBullet.@base is { entityId: var id } && !projectilesById.ContainsKey(id))
        {
            var entity = BaseSkillEntityPool.Instance.Get(deviceSkillRenderRData);
            entity.InitFirst(id, ownerUnit, deviceId, skillEntityType, deviceSkillRenderRData);
            Add(entity);
        }
    }

    public void Add(BaseSkillEntity entity)
    {
        // A second entity with a known id is ignored, which keeps the list free of duplicates.
        if (projectilesById.TryAdd(entity.EntityId, entity))
        {
            projectiles.Add(entity);
            entity.RootTran?.SetParent(m_rootTran);
            entity.LocalScale = new Vector3(BattleDefine.BFSCParam);
            EntityManager.Instance.Add(entity);
        }
    }

    /// <summary>
    /// Removes a projectile that the battle world has ended. A ship that was firing its main artillery can turn again.
    /// </summary>
    public void Remove(int entityId, int ownerId, SkillTypeEnum skillType)
    {
        if (!m_isInit)
        {
            return;
        }

        // Projectiles that can't be hit were never added, so for them the arguments are the only
        // way to find the ship and end its main artillery state.
        if (!projectilesById.Remove(entityId, out var entity))
        {
            if (skillType == SkillTypeEnum.MainArtillery)
            {
                (EntityManager.Instance.Get(ownerId) as Spaceship)?.EnterFightMainArtillerySS(false);
            }

            return;
        }

        // For a tracked projectile, its own data decides and the arguments are ignored. This has
        // to happen before Release, which may destroy the entity and clear its owner.
        if (entity is { m_deviceSkillRenderRData.m_skillType: SkillTypeEnum.MainArtillery, m_ownerCU: Spaceship ship })
        {
            BattleEvents.MainArtilleryShootingChanged.Raise(ship.EntityId, false);
            ship.EnterFightMainArtillerySS(false);
        }

        projectiles.Remove(entity);
        EntityManager.Instance.Remove(entity);
        BaseSkillEntityPool.Instance.Release(entity);
    }

    /// <summary>Removes a projectile that may already have ended, or was never fired.</summary>
    public void RemoveIfExists(int entityId)
    {
        if (projectilesById.ContainsKey(entityId))
        {
            // The id is known here, so Remove never reads the placeholder owner and skill type.
            Remove(entityId, 0, SkillTypeEnum.None);
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        // Doesn't call Remove, which would change the list during enumeration and also raise
        // events and change ship states.
        foreach (var entity in projectiles)
        {
            EntityManager.Instance.Remove(entity);
            BaseSkillEntityPool.Instance.Release(entity);
        }

        projectiles.Clear();
        projectilesById.Clear();
        DestroyRootGO();
        m_isInit = false;
    }
}
