using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>Shows over the ships what hits have done to them, in numbers and words.</summary>
public sealed class DamageMsgPanel
{
    /// <summary>How often a place is looked for that nothing else lies on.</summary>
    private const int Tries = 8;

    private static readonly XYZPos nowhere = new();

    private readonly List<BaseDamageMsgItem> baseDamageMsgItems = [];
    private readonly DMIPoolManager poolManager;
    private readonly MultiDMIComp<MultiDMI> commonMultiDMIComp;

    /// <param name="rootTran">The layer that the numbers lie on.</param>
    public DamageMsgPanel(Transform? rootTran)
    {
        poolManager = new DMIPoolManager(rootTran?.GetComponent<UIReference>());
        commonMultiDMIComp = new MultiDMIComp<MultiDMI>(this);
        Listen(isAdd: true);
    }

    /// <summary>Those that end leave the list.</summary>
    public void Update()
    {
        for (var i = baseDamageMsgItems.Count - 1; i >= 0; i--)
        {
            baseDamageMsgItems[i].Update();
        }
    }

    /// <summary>Ends all numbers: the battle is over, and another one may follow.</summary>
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

    /// <summary>Takes a number over that has begun, and has it move along with its ship.</summary>
    internal void AddBaseDamageMsgItems(BaseDamageMsgItem item)
    {
        if (item is MultiDMI)
        {
            MakeRoom(item.OwnerEI);
        }

        baseDamageMsgItems.Add(item);
        BattleEvents.NumberFollows.Raise(item.OwnerEI, item.RootRTran!, item.HitRelativePos);
    }

    /// <summary>Of many shots that a ship evades at once, one word tells.</summary>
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

    /// <summary>By another number or the bars of its ship.</summary>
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
            && item.Covers(HeadMsgItem.PlaceOf(ship) - BattleMathf.FollowPoint(ship.Position));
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

    /// <summary>Tells all who show damage, this panel among them.</summary>
    private void OnHitResult(HitTargetResult hit)
    {
        if (BattleRDataManager.Instance.IsLOGMode)
        {
            // What was recorded lies where the ship was then.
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

    /// <summary>True for the shot of a main gun, in a fight or in a replay.</summary>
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
