/*
 * Scales an object: SetValue computes the next scale into Value, and PlayAnim applies it.
 */
using System.Numerics;
using FleetClient;

namespace UITweening;

/// <summary>Animates the local scale of the object between two values.</summary>
[Scripted]
public class UITweenScale : UITweenRect<Vector3>
{
    public Vector3 Value { get; set; }

    protected override Vector3 CurrentValue
    {
        get => Transform.LocalScale;
        set => Transform.LocalScale = value;
    }

    /// <summary>
    /// A shake builds on the scale shown now; otherwise, From 1 and To 2 give 1.25 at 0.25.
    /// </summary>
    public override void SetValue(float clampedValue) =>
        Value = IsShaking ? CurrentValue + GetShakeOffset(clampedValue) : From + (To - From) * clampedValue;

    public override void PlayAnim() => CurrentValue = Value;
}
