using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>All projectiles in flight that can be hit.</summary>
public sealed class SkillEntityManager : BaseManager<SkillEntityManager>
{
    private readonly List<BaseSkillEntity> entities = [];
    private readonly Dictionary<int, BaseSkillEntity> byId = [];

    /// <summary>Projectiles of all sides.</summary>
    public IReadOnlyList<BaseSkillEntity> Entities => entities;

    public void Init(Transform? parent)
    {
        CreateRootGO(nameof(SkillEntityManager), parent);
        m_isInit = true;
    }

    public override void Update()
    {
        foreach (var entity in entities)
        {
            entity.Update();
        }
    }

    public BaseSkillEntity? GetByEntityId(int entityId) =>
        byId.TryGetValue(entityId, out var entity) ? entity : null;

    /// <summary>Projectiles of all other sides. Null outside battles.</summary>
    public List<BaseSkillEntity>? GetBSEsByDiffCampId(int campId) =>
        m_isInit ? entities.FindAll(entity => entity.m_campId != campId) : null;

    /// <summary>
    /// Adds projectiles and their follow-up projectiles. Does nothing if others can't hit the device's projectiles.
    /// </summary>
    public void Add(
        List<FightBullet>? fightBullets, CombatUnit ownerCU, int deviceEI, EntityType skillEntityType,
        DeviceSkillRenderRData? deviceSkillRenderRData)
    {
        if (skillEntityType == EntityType.Orv_None || deviceSkillRenderRData is null)
        {
            return;
        }

        foreach (var bullet in fightBullets ?? [])
        {
            Add(bullet, ownerCU, deviceEI, skillEntityType, deviceSkillRenderRData);
            Add(bullet.child, ownerCU, deviceEI, skillEntityType, deviceSkillRenderRData);
        }
    }

    public void Add(
        FightBullet fightBullet, CombatUnit ownerCU, int deviceEI, EntityType skillEntityType,
        DeviceSkillRenderRData deviceSkillRenderRData)
    {
        if (fightBullet.@base is { entityId: var id } && !byId.ContainsKey(id))
        {
            var entity = BaseSkillEntityPool.Instance.Get(deviceSkillRenderRData);
            entity.InitFirst(id, ownerCU, deviceEI, skillEntityType, deviceSkillRenderRData);
            Add(entity);
        }
    }

    public void Add(BaseSkillEntity entity)
    {
        if (byId.TryAdd(entity.EntityId, entity))
        {
            entities.Add(entity);
            entity.RootTran?.SetParent(m_rootTran);
            entity.LocalScale = new Vector3(BattleDefine.BFSCParam);
            EntityManager.Instance.Add(entity);
        }
    }

    /// <summary>
    /// Removes a projectile that the battle world has ended. A ship that was firing its main artillery can turn again.
    /// </summary>
    public void Remove(int entityId, int ownerEI, SkillTypeEnum skillType)
    {
        if (!m_isInit)
        {
            return;
        }

        if (!byId.Remove(entityId, out var entity))
        {
            if (skillType == SkillTypeEnum.MainArtillery)
            {
                (EntityManager.Instance.Get(ownerEI) as Spaceship)?.EnterFightMainArtillerySS(false);
            }

            return;
        }

        if (entity is { m_deviceSkillRenderRData.m_skillType: SkillTypeEnum.MainArtillery, m_ownerCU: Spaceship ship })
        {
            BattleEvents.ShootingMainArtillery.Raise(ship.EntityId, false);
            ship.EnterFightMainArtillerySS(false);
        }

        entities.Remove(entity);
        EntityManager.Instance.Remove(entity);
        BaseSkillEntityPool.Instance.Release(entity);
    }

    /// <summary>Removes a projectile that may already have ended, or was never fired.</summary>
    public void Forget(int entityId)
    {
        if (byId.ContainsKey(entityId))
        {
            Remove(entityId, 0, SkillTypeEnum.None);
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        foreach (var entity in entities)
        {
            EntityManager.Instance.Remove(entity);
            BaseSkillEntityPool.Instance.Release(entity);
        }

        entities.Clear();
        byId.Clear();
        DestroyRootGO();
        m_isInit = false;
    }
}
