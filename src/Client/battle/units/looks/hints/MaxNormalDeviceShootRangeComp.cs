/*
 * Draws a ring whose scale is the range's diameter times a growth factor from 0 to 1. ShowOrHide
 * can restart the growth, and Update, called per frame, advances it. While the ring is visible, an
 * event about this ship's range resizes it at once. Blinking is separate and changes the
 * material's alpha alone.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Circle that shows a ship's weapon range.</summary>
public sealed class MaxNormalDeviceShootRangeComp : ShipHint
{
    private const float GrowSpeed = 2f;
    private const float BlinkSeconds = 3f;
    private const float MaxBlinkProgress = 10f;
    private const float LastBlinkProgress = 9.5f;

    private float growth = 1f;
    private float maxRadius;
    private Tween? blinkTween;
    private Color? originalColor;

    public MaxNormalDeviceShootRangeComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_MaxNormalDeviceShootRange) =>
        BattleEvents.ShootRangeChanged.Listen(OnShootRangeChange);

    /// <param name="isPlayScaleTween">True to start the growing animation. Otherwise a running one continues.</param>
    public void ShowOrHide(bool isShow, bool isPlayScaleTween)
    {
        SetActive(isShow);
        if (isShow)
        {
            UpdateMaxRadius();
            growth = isPlayScaleTween ? 0f : growth;
            UpdateScale();
        }
    }

    public void Update()
    {
        if (growth < 1f)
        {
            // At speed 2 the ring needs half a second to reach full size; the cap keeps it from
            // overshooting.
            growth = MathF.Min(growth + Clock.Delta * GrowSpeed, 1f);
            UpdateScale();
        }
    }

    /// <summary>Blinks five times to attract the player's attention.</summary>
    public void PlayAnimaPlaceEffect()
    {
        if (RootGO?.GetComponentInChildren<Renderer>(includeInactive: true)?.Material is not { } material)
        {
            return;
        }

        // Remembered from the first call, because a later call may come in mid-blink, when the
        // material's alpha is not the original one.
        var color = originalColor ??= material.Color;
        blinkTween?.Kill();
        var progress = 0f;
        blinkTween = Tweens.To(() => progress, Blink, MaxBlinkProgress, BlinkSeconds);

        void Blink(float value)
        {
            progress = value;
            // Alpha rises and falls once per 2 units of progress: 0 at 0, 1 at 1, 0 at 2. Peaks at
            // 1, 3, 5, 7 and 9 make five blinks. Above 9.5 the original alpha returns, so the ring
            // doesn't end faded out.
            var alpha = value > LastBlinkProgress ? color.A : 1f - MathF.Abs(value % 2f - 1f);
            material.Color = color with { A = alpha };
        }
    }

    public override void Destroy()
    {
        BattleEvents.ShootRangeChanged.Listen(OnShootRangeChange, isAdd: false);
        blinkTween?.Kill();
        base.Destroy();
    }

    private void OnShootRangeChange(int entityId)
    {
        // A hidden ring can skip this, as ShowOrHide reads the range again.
        if (entityId == OwnerSP.EntityId && IsShow)
        {
            UpdateMaxRadius();
            UpdateScale();
        }
    }

    private void UpdateMaxRadius() => maxRadius = 2f * OwnerSP.GetMaxNDUpperLimitShootRange() * BattleDefine.BFSCParam;

    private void UpdateScale() => RootTran?.LocalScale = new(maxRadius * growth);
}
