using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Damage number of the main artillery. Rises, and fades out once it no longer overlaps the ship.</summary>
public sealed class MainArtilleryDMI : BaseDamageMsgItem
{
    private const float FadeDuration = 1.5f;

    private bool isFading;

    protected override void Begin()
    {
        WriteValue();
        DTNode?.AnchoredPosition = default;
        isFading = false;
    }

    public override float InitBaseLifeTime() => 2f;

    public override Vector3 OffsetBeginPos() => new(RandomBetween(-20, 20), -40, 0);

    public override void Update()
    {
        base.Update();
        if (!IsFinish && MoveUp(float.PositiveInfinity) && !isFading)
        {
            isFading = true;
            LifeTime = FadeDuration;
            Move();
        }
    }

    protected override Tween? CreateMotionTween() => m_textContent?.FadeTo(0f, FadeDuration);
}
