using System.Numerics;
using FleetEngine;

namespace UITweening;

/// <summary>
/// A tweener of the object's rectangle, which can also shake it: each step then moves it on from where it stands.
/// </summary>
public abstract class UITweenRect<T> : UITweenBetween<T>
{
    protected UiRect? myTransform { get; private set; }

    protected bool IsShaking => Ease == UITweeningEaseEnum.Shake;

    public override void Wake()
    {
        myTransform = UiRect.Of(this);
        base.Wake();
    }

    /// <summary>Nothing at both ends of a pass, so that a shake that is over leaves its target where it stands.</summary>
    protected Vector3 ShakeBy(float clampedValue) =>
        CurDuration <= 0f || CurDuration >= Duration
            ? Vector3.Zero
            : ShakePunchDirection * (ShakePunchAmount * clampedValue);
}
