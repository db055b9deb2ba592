/*
 * Turns an object by blending orientations as quaternions, while From, To and CurrentValue stay in
 * Euler degrees.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>Animates the rotation of the object between two angles in degrees. Never overshoots.</summary>
[Scripted]
public class UITweenRotation : UITweenRect<Vector3>
{
    public Quaternion Value { get; set; } = Quaternion.Identity;

    protected override Vector3 CurrentValue
    {
        get => Transform.LocalEuler;
        set => Transform.LocalEuler = value;
    }

    /// <summary>
    /// A shake adds its offset in degrees to the current angles before the conversion, and ignores
    /// From and To.
    /// </summary>
    public override void SetValue(float clampedValue) =>
        Value = IsShaking
            ? Maths.Euler(CurrentValue + GetShakeOffset(clampedValue))
            : Maths.Nlerp(Maths.Euler(From), Maths.Euler(To), clampedValue);

    public override void PlayAnim() => Transform.LocalRotation = Value;
}
