using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Sum of ordinary hits on one ship. Each hit within a second of the last one is added. Then the number fades out.
/// </summary>
public sealed class MultiDMI : BaseDamageMsgItem
{
    private const float Duration = 2f;
    private const float FadeDuration = 1f;

    /// <summary>Seconds after a hit during which the next hit is added.</summary>
    private const float IntervalTime = 1f;

    /// <summary>Maximum height in HUD units. Higher up, the number could be taken for that of another ship.</summary>
    private const float Top = 60f;
    private const float LineHeight = 34f;

    private float maxHeight;
    private float addUpTimeLeft;
    private bool isFading;

    protected override void Begin()
    {
        ResetColor();
        WriteNumber();
        DTNode?.AnchoredPosition = default;
        (isFading, addUpTimeLeft, maxHeight) = (false, IntervalTime, Top);
    }

    /// <summary>Moves up one line, as a new number of the same ship appears below.</summary>
    public void MoveUpLine() => maxHeight += LineHeight;

    public override float InitBaseLifeTime() => Duration + FadeDuration;

    public override Vector3 OffsetBeginPos() => new(0, -40, 0);

    public override void ChangeDamageValue(long ownerId, int damageValue)
    {
        if (ownerId != OwnerEI)
        {
            return;
        }

        ChangeValue += damageValue;
        WriteNumber();
        addUpTimeLeft = IntervalTime;
        LifeTime = MathF.Max(LifeTime, FadeDuration + IntervalTime);
    }

    public override void Update()
    {
        base.Update();
        if (IsFinish)
        {
            return;
        }

        MoveUp(maxHeight);
        if (addUpTimeLeft > 0)
        {
            addUpTimeLeft -= Clock.Delta;
            if (addUpTimeLeft <= 0)
            {
                HUDEvents.NumberAddsUp.Raise(false, this);
            }
        }

        if (LifeTime < FadeDuration && !isFading)
        {
            isFading = true;
            Move();
        }
    }

    protected override Tween? CreateMotionTween() => m_textContent?.FadeTo(0f, FadeDuration);
}
