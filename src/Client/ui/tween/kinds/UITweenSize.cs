/*
 * Resizes an object's rectangle: SetValue computes the size into Value, and PlayAnim applies it.
 */
using System.Numerics;
using FleetClient;

namespace UITweening;

/// <summary>Animates the size of the object's rectangle relative to its anchors.</summary>
[Scripted]
public class UITweenSize : UITweenRect<Vector2>
{
    public Vector2 Value { get; set; }

    protected override Vector2 CurrentValue
    {
        // Without a rectangle, reads give zero and writes do nothing.
        get => myTransform?.SizeDelta ?? default;
        set => myTransform?.SizeDelta = value;
    }

    public override void SetValue(float clampedValue)
    {
        // Shake offsets are three-dimensional; a size uses only X and Y.
        var shake = GetShakeOffset(clampedValue);
        Value = IsShaking ? CurrentValue + new Vector2(shake.X, shake.Y) : From + (To - From) * clampedValue;
    }

    public override void PlayAnim() => CurrentValue = Value;
}
