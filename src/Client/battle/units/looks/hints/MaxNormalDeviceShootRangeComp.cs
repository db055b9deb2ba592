using FleetEngine;

namespace FleetClient;

/// <summary>Circle that shows a ship's weapon range.</summary>
public sealed class MaxNormalDeviceShootRangeComp : ShipHint
{
    private const float GrowSpeed = 2f;
    private const float BlinkTime = 3f;
    private const float Blinks = 10f;
    private const float LastBlink = 9.5f;

    private float grown = 1f;
    private float maxRadius;
    private Tween? pulse;
    private Color? sourceColor;

    public MaxNormalDeviceShootRangeComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_MaxNormalDeviceShootRange) =>
        BattleEvents.ShootRangeChanged.Listen(OnShootRangeChange);

    /// <param name="isPlayScaleTween">True to start the growing animation. Otherwise a running one continues.</param>
    public void ShowOrHide(bool isShow, bool isPlayScaleTween)
    {
        SetActive(isShow);
        if (isShow)
        {
            Measure();
            grown = isPlayScaleTween ? 0f : grown;
            Scale();
        }
    }

    public void Update()
    {
        if (grown < 1f)
        {
            grown = MathF.Min(grown + Clock.Delta * GrowSpeed, 1f);
            Scale();
        }
    }

    /// <summary>Blinks five times to attract the player's attention.</summary>
    public void PlayAnimaPlaceEffect()
    {
        if (RootGO?.GetComponentInChildren<Renderer>(includeInactive: true)?.Material is not { } material)
        {
            return;
        }

        var color = sourceColor ??= material.Color;
        pulse?.Kill();
        var passed = 0f;
        pulse = Tweens.To(() => passed, Blink, Blinks, BlinkTime);

        void Blink(float value)
        {
            passed = value;
            var alpha = value > LastBlink ? color.A : 1f - MathF.Abs(value % 2f - 1f);
            material.Color = color with { A = alpha };
        }
    }

    public override void Destroy()
    {
        BattleEvents.ShootRangeChanged.Listen(OnShootRangeChange, isAdd: false);
        pulse?.Kill();
        base.Destroy();
    }

    private void OnShootRangeChange(int entityId)
    {
        if (entityId == OwnerSP.EntityId && IsShow)
        {
            Measure();
            Scale();
        }
    }

    private void Measure() => maxRadius = 2f * OwnerSP.GetMaxNDUpperLimitShootRange() * BattleDefine.BFSCParam;

    private void Scale() => RootTran?.LocalScale = new(maxRadius * grown);
}
