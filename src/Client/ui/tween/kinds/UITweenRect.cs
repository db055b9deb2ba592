using System.Numerics;
using FleetEngine;

namespace UITweening;

/// <summary>
/// Base class of tweeners that change the object's rectangle. Supports shaking, which moves the object relative to its
/// current position in each update.
/// </summary>
public abstract class UITweenRect<T> : UITweenFromTo<T>
{
    protected UiRect? myTransform { get; private set; }

    protected bool IsShaking => Ease == UITweeningEaseEnum.Shake;

    public override void Wake()
    {
        myTransform = UiRect.Of(this);
        base.Wake();
    }

    /// <summary>Offset of a shake. Zero at both ends of a pass, so that the target stays where it is afterwards.</summary>
    protected Vector3 GetShakeOffset(float clampedValue) =>
        CurDuration <= 0f || CurDuration >= Duration
            ? Vector3.Zero
            : ShakePunchDirection * (ShakePunchAmount * clampedValue);
}
