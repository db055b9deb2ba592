using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Shield of a ship: opens, closes and shows hits. Its hit points are stored in the ship. Without hit points it can't open.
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

    /// <summary>Closes the shield and shows it breaking. Called when it has no hit points left.</summary>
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

    /// <summary>Shows a ripple at the position of a hit.</summary>
    public void TriggerShieldHitted(Vector3 pos)
    {
        if (isOpen && !IsDestroy)
        {
            shieldMC?.Trigger(pos);
        }
    }

    /// <summary>Shows a ripple at a random position.</summary>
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

    /// <summary>Starts the timer that closes the shield.</summary>
    /// <param name="expires">Time at which the shield closes, in milliseconds of battle time.</param>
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

    /// <summary>Shows the effect of a destroyed shield at its current position.</summary>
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

    /// <summary>Makes the shield solid again when its ship returns to the battle world.</summary>
    internal void ComeBack()
    {
        Fit();
        MonoBridge.Instance.SetShieldEnable(ownerSP.EntityId, isOpen);
    }

    /// <summary>Fits the visible shield to its collider in the battle world.</summary>
    private void Fit()
    {
        var isSphere = ownerSP.SpaceshipRData.m_shieldShapeType == ShieldShapeTypeEnum.Sphere;
        if (MonoBridge.Instance.InitShield(ownerSP.EntityId, isSphere) is { } shape && RootTran is not null)
        {
            RootTran.LocalScale = new Vector3(isSphere ? 2f * shape.size.X : shape.size.X);
            RootTran.LocalPosition = shape.offset;
        }
    }

    /// <summary>Fades the shield in or out in battle time, and hides it after fading out.</summary>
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
