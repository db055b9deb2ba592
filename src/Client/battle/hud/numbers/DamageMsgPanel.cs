using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>Shows damage numbers and texts above ships.</summary>
public sealed class DamageMsgPanel
{
    /// <summary>Maximum number of random positions to try for a number that would overlap others.</summary>
    private const int Tries = 8;

    private static readonly XYZPos nowhere = new();

    private readonly List<BaseDamageMsgItem> baseDamageMsgItems = [];
    private readonly DMIPoolManager poolManager;
    private readonly MultiDMIComp<MultiDMI> commonMultiDMIComp;

    /// <param name="rootTran">HUD layer that contains the numbers.</param>
    public DamageMsgPanel(Transform? rootTran)
    {
        poolManager = new DMIPoolManager(rootTran?.GetComponent<UIReference>());
        commonMultiDMIComp = new MultiDMIComp<MultiDMI>(this);
        Listen(isAdd: true);
    }

    /// <summary>Updates all numbers. Iterates backwards, as finished numbers remove themselves from the list.</summary>
    public void Update()
    {
        for (var i = baseDamageMsgItems.Count - 1; i >= 0; i--)
        {
            baseDamageMsgItems[i].Update();
        }
    }

    /// <summary>Ends all numbers after a battle, as the panel may be used for another one.</summary>
    public void Clear()
    {
        commonMultiDMIComp.Clear();
        baseDamageMsgItems.ToList().ForEach(static item => item.IsFinish = true);
    }

    public void Destroy()
    {
        Listen(isAdd: false);
        baseDamageMsgItems.ForEach(poolManager.Release);
        baseDamageMsgItems.Clear();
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
        else if (!IsSaid(targetId, damageMsgEffectEnum, damage) && PoolManagerGet(damageMsgEffectEnum) is { } item)
        {
            item.Init(targetId, damageMsgEffectEnum, damage, hitPos, isRestrict);
            for (var i = 0; i < Tries && item is AreaRangeDMI && IsCovered(item); i++)
            {
                item.Place();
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
            MakeRoom(item.OwnerEI);
        }

        baseDamageMsgItems.Add(item);
        BattleEvents.NumberFollows.Raise(item.OwnerEI, item.RootRTran!, item.HitRelativePos);
    }

    /// <summary>
    /// True if the same text has just appeared above the ship. Several shots evaded at once show only one text.
    /// </summary>
    private bool IsSaid(int ownerEI, DamageMsgEffectEnum kind, int word)
    {
        foreach (var other in baseDamageMsgItems)
        {
            if (kind == DamageMsgEffectEnum.StateText && other is StateTextDMI { IsFresh: true }
                && (other.OwnerEI, other.ChangeValue) == (ownerEI, word))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>True if another number or the ship's health bar overlaps this number.</summary>
    private bool IsCovered(BaseDamageMsgItem item)
    {
        foreach (var other in baseDamageMsgItems)
        {
            if (item.Covers(other))
            {
                return true;
            }
        }

        return EntityManager.Instance.Get(item.OwnerEI) is Spaceship ship
            && item.Covers(BattleMathf.HeadPoint(ship) - BattleMathf.FollowPoint(ship.Position));
    }

    private void MakeRoom(int ownerEI)
    {
        foreach (var other in baseDamageMsgItems)
        {
            if (other.OwnerEI == ownerEI)
            {
                (other as MultiDMI)?.MakeRoom();
            }
        }
    }

    private void Listen(bool isAdd)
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
            hit.hitPos = nowhere;
        }

        var place = PositionHelper.ToVector3(hit.hitPos);
        if (hit.damageMsgType == DamageMsgType.DMT_StateText)
        {
            AddDamageMsg(hit.targetId, DamageMsgEffectEnum.StateText, hit.hitItem[0].damage, place, hit.isRestrict);
        }
        else if (hit.collisionType == CollisionType.CT_ShipPart)
        {
            var kind = KindOf(hit, IsMainArtillery(hit));
            foreach (var item in hit.hitItem)
            {
                if ((AttributeTypeEnum)item.id == AttributeTypeEnum.SP_StructureHp)
                {
                    ProcessorManager.Instance.TriggerAddDamage(hit.targetId, item.damage, kind, place, hit.isRestrict);
                }
            }
        }
        else if (hit.collisionType == CollisionType.CT_Shield && EntityManager.Instance.Get(hit.targetId) is { } shield)
        {
            var isMainArtillery = IsMainArtillery(hit);
            if (isMainArtillery && EntityManager.Instance.Get(hit.atkShipId) is Spaceship attacker
                && EntityManager.Instance.Get(shield.m_parentEI) is Spaceship owner)
            {
                place = BattleUtil.GetHurtPos(attacker, owner) - owner.Position;
            }

            ProcessorManager.Instance.TriggerAddDamage(
                shield.m_parentEI, hit.hitItem[0].damage, KindOf(hit, isMainArtillery), place, hit.isRestrict);
        }
    }

    private void OnAddDamageMsg(DamageData damageData) => AddDamageMsg(
        damageData.ownerEI, damageData.damageMsgType, damageData.changeValue, damageData.hitRelativePos,
        damageData.isRestrict);

    private void OnChangeState(bool isFinish, BaseDamageMsgItem item)
    {
        if (isFinish && baseDamageMsgItems.Remove(item))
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

    private static DamageMsgEffectEnum KindOf(HitTargetResult hit, bool isMainArtillery) =>
        hit.damageMsgType == DamageMsgType.DMT_Critical ? DamageMsgEffectEnum.AreaRangeScale
        : isMainArtillery ? DamageMsgEffectEnum.MainArtillery
        : hit.isRestrict ? DamageMsgEffectEnum.AreaRange
        : DamageMsgEffectEnum.Common;
}
