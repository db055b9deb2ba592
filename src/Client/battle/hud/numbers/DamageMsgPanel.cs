using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>Shows damage numbers and texts above ships.</summary>
public sealed class DamageMsgPanel
{
    /// <summary>Maximum number of random positions to try for a number that would overlap others.</summary>
    private const int MaxAttempts = 8;

    private static readonly XYZPos zeroPosition = new();

    private readonly List<BaseDamageMsgItem> activeItems = [];
    private readonly DMIPoolManager poolManager;
    private readonly MultiDMIComp<MultiDMI> commonMultiDMIComp;

    /// <param name="rootTran">HUD layer that contains the numbers.</param>
    public DamageMsgPanel(Transform? rootTran)
    {
        poolManager = new DMIPoolManager(rootTran?.GetComponent<UIReference>());
        commonMultiDMIComp = new MultiDMIComp<MultiDMI>(this);
        AddOrRemoveListeners(isAdd: true);
    }

    /// <summary>Updates all numbers. Iterates backwards, as finished numbers remove themselves from the list.</summary>
    public void Update()
    {
        for (var i = activeItems.Count - 1; i >= 0; i--)
        {
            activeItems[i].Update();
        }
    }

    /// <summary>Ends all numbers after a battle, as the panel may be used for another one.</summary>
    public void Clear()
    {
        commonMultiDMIComp.Clear();
        activeItems.ToList().ForEach(static item => item.IsFinish = true);
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        activeItems.ForEach(poolManager.Release);
        activeItems.Clear();
        commonMultiDMIComp.Destroy();
        poolManager.Destroy();
    }

    public void AddDamageMsg(
        int targetId, DamageMsgEffectEnum damageMsgEffectEnum, int damage, Vector3 hitPos, bool isRestrict)
    {
        if (damageMsgEffectEnum == DamageMsgEffectEnum.Common)
        {
            commonMultiDMIComp.AddMultiDamageMsg(targetId, damageMsgEffectEnum, damage, hitPos, isRestrict);
        }
        else if (!IsAlreadyShown(targetId, damageMsgEffectEnum, damage) && PoolManagerGet(damageMsgEffectEnum) is { } item)
        {
            item.Init(targetId, damageMsgEffectEnum, damage, hitPos, isRestrict);
            for (var i = 0; i < MaxAttempts && item is AreaRangeDMI && IsCovered(item); i++)
            {
                item.SetStartPosition();
            }

            AddBaseDamageMsgItems(item);
        }
    }

    internal BaseDamageMsgItem? PoolManagerGet(DamageMsgEffectEnum damageMsgType) => poolManager.Get(damageMsgType);

    /// <summary>Adds a number that has started, and attaches it to its ship.</summary>
    internal void AddBaseDamageMsgItems(BaseDamageMsgItem item)
    {
        if (item is MultiDMI)
        {
            MoveUpOthers(item.OwnerEI);
        }

        activeItems.Add(item);
        BattleEvents.DamageNumberAttached.Raise(item.OwnerEI, item.RootRTran!, item.HitRelativePos);
    }

    /// <summary>
    /// True if the same text has just appeared above the ship. Several shots evaded at once show only one text.
    /// </summary>
    private bool IsAlreadyShown(int ownerId, DamageMsgEffectEnum effectType, int textId)
    {
        foreach (var other in activeItems)
        {
            if (effectType == DamageMsgEffectEnum.StateText && other is StateTextDMI { IsNew: true }
                && (other.OwnerEI, other.ChangeValue) == (ownerId, textId))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>True if another number or the ship's health bar overlaps this number.</summary>
    private bool IsCovered(BaseDamageMsgItem item)
    {
        foreach (var other in activeItems)
        {
            if (item.Overlaps(other))
            {
                return true;
            }
        }

        return EntityManager.Instance.Get(item.OwnerEI) is Spaceship ship
            && item.Overlaps(BattleMathf.GetLabelPosition(ship) - BattleMathf.GetDamageNumberPosition(ship.Position));
    }

    private void MoveUpOthers(int ownerId)
    {
        foreach (var other in activeItems)
        {
            if (other.OwnerEI == ownerId)
            {
                (other as MultiDMI)?.MoveUpLine();
            }
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.Hit.Listen(OnHitResult, isAdd);
        BattleEvents.Damage.Listen(OnAddDamageMsg, isAdd);
        HUDEvents.NumberEnded.Listen(OnChangeState, isAdd);
    }

    /// <summary>Publishes the hit as damage events. This panel listens to them as well.</summary>
    private void OnHitResult(HitTargetResult hit)
    {
        if (BattleRDataManager.Instance.IsLOGMode)
        {
            // Recorded hit positions refer to the ship's old position, so ignore them.
            hit.hitPos = zeroPosition;
        }

        var position = PositionHelper.ToVector3(hit.hitPos);
        if (hit.damageMsgType == DamageMsgType.DMT_StateText)
        {
            AddDamageMsg(hit.targetId, DamageMsgEffectEnum.StateText, hit.hitItem[0].damage, position, hit.isRestrict);
        }
        else if (hit.collisionType == CollisionType.CT_ShipPart)
        {
            var effectType = GetEffectType(hit, IsMainArtillery(hit));
            foreach (var item in hit.hitItem)
            {
                if ((AttributeTypeEnum)item.id == AttributeTypeEnum.SP_StructureHp)
                {
                    ProcessorManager.Instance.TriggerAddDamage(hit.targetId, item.damage, effectType, position, hit.isRestrict);
                }
            }
        }
        else if (hit.collisionType == CollisionType.CT_Shield && EntityManager.Instance.Get(hit.targetId) is { } shield)
        {
            var isMainArtillery = IsMainArtillery(hit);
            if (isMainArtillery && EntityManager.Instance.Get(hit.atkShipId) is Spaceship attacker
                && EntityManager.Instance.Get(shield.m_parentEI) is Spaceship owner)
            {
                position = BattleUtil.GetHurtPos(attacker, owner) - owner.Position;
            }

            ProcessorManager.Instance.TriggerAddDamage(
                shield.m_parentEI, hit.hitItem[0].damage, GetEffectType(hit, isMainArtillery), position, hit.isRestrict);
        }
    }

    private void OnAddDamageMsg(DamageData damageData) => AddDamageMsg(
        damageData.ownerEI, damageData.damageMsgType, damageData.changeValue, damageData.hitRelativePos,
        damageData.isRestrict);

    private void OnChangeState(bool isFinish, BaseDamageMsgItem item)
    {
        if (isFinish && activeItems.Remove(item))
        {
            poolManager.Release(item);
        }
    }

    /// <summary>True for a shot of the main artillery, in a battle or a replay.</summary>
    private static bool IsMainArtillery(HitTargetResult hit) =>
        EntityManager.Instance.Get(hit.skillId) is BaseSkillEntity
        {
            m_deviceSkillRenderRData.m_skillType: SkillTypeEnum.MainArtillery,
        }
        || Orv.Game.BattleScene?.GetComponent<UnitComponent>()?.Get(hit.skillId)?.GetComponent<ReplayBulletComponent>()
            is { SkillType: ESkillType.MainArtillery };

    private static DamageMsgEffectEnum GetEffectType(HitTargetResult hit, bool isMainArtillery) =>
        hit.damageMsgType == DamageMsgType.DMT_Critical ? DamageMsgEffectEnum.AreaRangeScale
        : isMainArtillery ? DamageMsgEffectEnum.MainArtillery
        : hit.isRestrict ? DamageMsgEffectEnum.AreaRange
        : DamageMsgEffectEnum.Common;
}
