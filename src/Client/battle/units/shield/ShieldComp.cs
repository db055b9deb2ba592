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
    internal const string BrokenEffectName = "Shield_Broken_Pre";

    private const float FadeTime = 10f;
    private const float ExpiryTime = 5f;

    private readonly Spaceship ownerSP;
    private readonly ShieldMC? shieldMC;
    private readonly CollisionMC? collisionMC;
    private readonly float radius;
    private BattleTimerWraper? closeTimer;
    private Tween? fadeTween;
    private bool isOpen = true;

    public ShieldComp(Spaceship ownerSP, long roleId, int parentId, int entityId)
        : base(roleId, ownerSP.m_campId, ownerSP.m_roleType, parentId, entityId, EntityType.Orv_Shield)
    {
        this.ownerSP = ownerSP;
        var shipData = ownerSP.SpaceshipRData;
        var isFoe = ownerSP.m_campId == BattleRDataManager.Instance.m_enemyCampId;
        RootGO = BattleResManager.Instance.GetResGOInstanceByRN(
            GetTemplateName(shipData.m_shieldShapeType), ResPathTypeEnum.BattleMisc, isFoe);
        RootTran = RootGO?.Transform;
        RootTran?.SetParentAndReset(ownerSP.RootTran);
        collisionMC = RootGO?.GetComponentInChildren<CollisionMC>(includeInactive: true);
        collisionMC?.Init(parentId, entityId, false, false, null, null, null);
        shieldMC = RootGO?.GetComponentInChildren<ShieldMC>(includeInactive: true);
        if (RootGO is not null && shieldMC is null)
        {
            Logger.LogErrorUnlimited("m_shieldMC is null");
        }

        shieldMC?.Init();
        radius = ownerSP.GetSizeMaxValue() * shipData.m_shieldScaleParam / 2f;
        closeTimer = BattleTimerWraperPool.Instance.Get(_ =>
        {
            ownerSP.SetMaxHp(SPHpTypeEnum.Shield, 0);
            OpenOrClose(false, true);
        });
        FitToCollider();
        OpenOrClose(false, false);
    }

    public void OpenOrClose(bool isOpen, bool isPlayAnim)
    {
        if (IsDestroy || isOpen == this.isOpen)
        {
            return;
        }

        this.isOpen = isOpen && ownerSP.GetCurHp(SPHpTypeEnum.Shield) > 0;
        fadeTween?.Kill();
        if (this.isOpen)
        {
            shieldMC?.OpenOrClose(true);
        }

        if (isPlayAnim)
        {
            PlayFade(this.isOpen);
        }
        else if (!this.isOpen)
        {
            shieldMC?.OpenOrClose(false);
        }

        NotifyOpenChanged();
    }

    /// <summary>Closes the shield and shows it breaking. Called when it has no hit points left.</summary>
    public void Break()
    {
        if (isOpen && !IsDestroy)
        {
            isOpen = false;
            fadeTween?.Kill();
            shieldMC?.OpenOrClose(false);
            ShowBroken();
            NotifyOpenChanged();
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
        closeTimer?.Start(false, nameof(ShieldComp), ExpiryTime);
        closeTimer?.SyncServerEndTime(expires);
    }

    public void ForceOpenShield(FightShield fightShield) => OpenOrClose(true, true);

    public override void Destroy()
    {
        if (IsDestroy)
        {
            return;
        }

        fadeTween?.Kill();
        collisionMC?.Destroy();
        BattleTimerWraperPool.Instance.Release(closeTimer);
        closeTimer = null;
        base.Destroy();
    }

    /// <summary>Shows the effect of a destroyed shield at its current position.</summary>
    private void ShowBroken()
    {
        if (RootTran is { } shieldTransform)
        {
            var isElongated = ownerSP.SpaceshipRData.m_shieldShapeType != ShieldShapeTypeEnum.Sphere;
            WorldCoordPECManager.Instance.Play(
                true, BrokenEffectName, ResPathTypeEnum.BattleMisc, shieldTransform.LocalScale.X * (isElongated ? 1.6f : 1f), "",
                true,
                ownerSP.m_campId == BattleRDataManager.Instance.m_enemyCampId, shieldTransform.Position);
        }
    }

    private static string GetTemplateName(ShieldShapeTypeEnum shape)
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
    internal void Restore()
    {
        FitToCollider();
        MonoBridge.Instance.SetShieldEnable(ownerSP.EntityId, isOpen);
    }

    /// <summary>Fits the visible shield to its collider in the battle world.</summary>
    private void FitToCollider()
    {
        var isSphere = ownerSP.SpaceshipRData.m_shieldShapeType == ShieldShapeTypeEnum.Sphere;
        if (MonoBridge.Instance.InitShield(ownerSP.EntityId, isSphere) is { } collisionShape && RootTran is not null)
        {
            RootTran.LocalScale = new Vector3(isSphere ? 2f * collisionShape.size.X : collisionShape.size.X);
            RootTran.LocalPosition = collisionShape.offset;
        }
    }

    /// <summary>Fades the shield in or out in battle time, and hides it after fading out.</summary>
    private void PlayFade(bool isShown)
    {
        if (shieldMC is { } shieldView)
        {
            var (from, to) = isShown ? (0f, 1f) : (1f, 0f);
            fadeTween = Tweens.FromTo(from, to, FadeTime, shieldView.SetAppear).SetClock(TweenClock.Manual)
                .SetOwner(shieldView.Owner).OnComplete(() => shieldView.OpenOrClose(isShown));
        }
    }

    private void NotifyOpenChanged()
    {
        MonoBridge.Instance.SetShieldEnable(ownerSP.EntityId, isOpen);
        BattleEvents.ShieldOpened.Raise(ownerSP.EntityId, isOpen);
    }
}
