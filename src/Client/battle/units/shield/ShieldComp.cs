using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// The shield of a ship: a bubble that opens, closes and shows where it is hit. What is left of it stands with the ship;
/// without any it stays closed.
/// </summary>
public sealed class ShieldComp : CombatUnit
{
    internal const string BrokenEffect = "Shield_Broken_Pre";

    private const float AppearTime = 10f;
    private const float ExpiryTime = 5f;

    private readonly Spaceship ownerSP;
    private readonly ShieldMC? shieldMC;
    private readonly CollisionMC? collisionMC;
    private readonly float radius;
    private BattleTimerWraper? timer;
    private Tween? openTween;
    private bool isOpen = true;

    public ShieldComp(Spaceship ownerSP, long roleId, int parentEI, int entityId)
        : base(roleId, ownerSP.m_campId, ownerSP.m_roleType, parentEI, entityId, EntityType.Orv_Shield)
    {
        this.ownerSP = ownerSP;
        var record = ownerSP.SpaceshipRData;
        var isFoe = ownerSP.m_campId == BattleRDataManager.Instance.m_enemyCampId;
        RootGO = BattleResManager.Instance.GetResGOInstanceByRN(
            FindTemplate(record.m_shieldShapeType), ResPathTypeEnum.BattleMisc, isFoe);
        RootTran = RootGO?.Transform;
        RootTran?.SetParentAndReset(ownerSP.RootTran);
        collisionMC = RootGO?.GetComponentInChildren<CollisionMC>(includeInactive: true);
        collisionMC?.Init(parentEI, entityId, false, false, null, null, null);
        shieldMC = RootGO?.GetComponentInChildren<ShieldMC>(includeInactive: true);
        if (RootGO is not null && shieldMC is null)
        {
            Logger.LogErrorUnlimited("m_shieldMC is null");
        }

        shieldMC?.Init();
        radius = ownerSP.GetSizeMaxValue() * record.m_shieldScaleParam / 2f;
        timer = BattleTimerWraperPool.Instance.Get(_ =>
        {
            ownerSP.SetMaxHp(SPHpTypeEnum.Shield, 0);
            OpenOrClose(false, true);
        });
        Fit();
        OpenOrClose(false, false);
    }

    public void OpenOrClose(bool isOpen, bool isPlayAnim)
    {
        if (IsDestroy || isOpen == this.isOpen)
        {
            return;
        }

        this.isOpen = isOpen && ownerSP.GetCurHp(SPHpTypeEnum.Shield) > 0;
        openTween?.Kill();
        if (this.isOpen)
        {
            shieldMC?.OpenOrClose(true);
        }

        if (isPlayAnim)
        {
            Appear(this.isOpen);
        }
        else if (!this.isOpen)
        {
            shieldMC?.OpenOrClose(false);
        }

        Announce();
    }

    /// <summary>Nothing is left of it.</summary>
    public void Break()
    {
        if (isOpen && !IsDestroy)
        {
            isOpen = false;
            openTween?.Kill();
            shieldMC?.OpenOrClose(false);
            ShowBroken();
            Announce();
        }
    }

    /// <summary>Shows a ripple where it was hit.</summary>
    public void TriggerShieldHitted(Vector3 pos)
    {
        if (isOpen && !IsDestroy)
        {
            shieldMC?.Trigger(pos);
        }
    }

    /// <summary>Shows a ripple anywhere.</summary>
    public void Triger()
    {
        if (collisionMC is not null)
        {
            TriggerShieldHitted(collisionMC.GetRandomClosestPoint());
        }
    }

    public void SetMatDisintegValue(float value) => shieldMC?.SetMatDisintegValue(value);

    public bool IsOpenning() => isOpen && !IsDestroy;

    public float GetRadius() => radius;

    /// <param name="expires">When it closes by itself, in milliseconds of the battle clock.</param>
    public void StartTW(long expires)
    {
        timer?.Start(false, nameof(ShieldComp), ExpiryTime);
        timer?.SyncServerEndTime(expires);
    }

    public void ForceOpenShield(FightShield fightShield) => OpenOrClose(true, true);

    public override void Destroy()
    {
        if (IsDestroy)
        {
            return;
        }

        openTween?.Kill();
        collisionMC?.Destroy();
        BattleTimerWraperPool.Instance.Release(timer);
        timer = null;
        base.Destroy();
    }

    /// <summary>What is left of it stays where that happens.</summary>
    private void ShowBroken()
    {
        if (RootTran is { } bubble)
        {
            var isLong = ownerSP.SpaceshipRData.m_shieldShapeType != ShieldShapeTypeEnum.Sphere;
            WorldCoordPECManager.Instance.Play(
                true, BrokenEffect, ResPathTypeEnum.BattleMisc, bubble.LocalScale.X * (isLong ? 1.6f : 1f), "", true,
                ownerSP.m_campId == BattleRDataManager.Instance.m_enemyCampId, bubble.Position);
        }
    }

    private static string FindTemplate(ShieldShapeTypeEnum shape)
    {
        switch (shape)
        {
            case ShieldShapeTypeEnum.Sphere:
                return ResDefine.RN_Batte_Shield_001;
            case ShieldShapeTypeEnum.Hemisphere:
                return ResDefine.RN_Batte_Shield_004;
            case ShieldShapeTypeEnum.Ellipsoid:
                return ResDefine.RN_Batte_Shield_003;
            default:
                Logger.LogErrorUnlimited($"can not find data : shieldShapeType({shape})");
                return ResDefine.RN_Batte_Shield_003;
        }
    }

    /// <summary>Has shots hit it again, after its ship had left the battle world.</summary>
    internal void ComeBack()
    {
        Fit();
        MonoBridge.Instance.SetShieldEnable(ownerSP.EntityId, isOpen);
    }

    /// <summary>Makes the bubble as large as what the battle world lets shots hit.</summary>
    private void Fit()
    {
        var isSphere = ownerSP.SpaceshipRData.m_shieldShapeType == ShieldShapeTypeEnum.Sphere;
        if (MonoBridge.Instance.InitShield(ownerSP.EntityId, isSphere) is { } shape && RootTran is not null)
        {
            RootTran.LocalScale = new Vector3(isSphere ? 2f * shape.size.X : shape.size.X);
            RootTran.LocalPosition = shape.offset;
        }
    }

    /// <summary>The bubble fades in or out on the battle's clock, and is gone after the latter.</summary>
    private void Appear(bool isShown)
    {
        if (shieldMC is { } bubble)
        {
            var (from, to) = isShown ? (0f, 1f) : (1f, 0f);
            openTween = Tweens.FromTo(from, to, AppearTime, bubble.SetAppear).SetClock(TweenClock.Manual)
                .SetOwner(bubble.Owner).OnComplete(() => bubble.OpenOrClose(isShown));
        }
    }

    private void Announce()
    {
        MonoBridge.Instance.SetShieldEnable(ownerSP.EntityId, isOpen);
        BattleEvents.ShieldOpened.Raise(ownerSP.EntityId, isOpen);
    }
}
