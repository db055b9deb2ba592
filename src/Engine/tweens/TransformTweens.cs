using System.Numerics;

namespace FleetEngine;

/// <summary>Tweens for position, rotation and scale. They are killed when the object is destroyed.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform thing, Vector3 position, float duration) =>
        Tweens.To(() => thing.Position, value => thing.Position = value, position, duration).SetOwner(thing);

    public static Tween LocalMoveTo(this Transform thing, Vector3 position, float duration) =>
        Tweens.To(() => thing.LocalPosition, value => thing.LocalPosition = value, position, duration).SetOwner(thing);

    /// <summary>
    /// Moves the object vertically in local space. Changes only y, so x and z can be animated separately.
    /// </summary>
    public static Tween LocalMoveYTo(this Transform thing, float y, float duration) =>
        Tweens.To(
            () => thing.LocalPosition.Y,
            value => thing.LocalPosition = thing.LocalPosition with { Y = value }, y, duration)
            .SetOwner(thing);

    /// <summary>Rotates to a world rotation along the shortest way.</summary>
    public static Tween RotateTo(this Transform thing, Quaternion rotation, float duration) =>
        Tweens.To(() => thing.Rotation, value => thing.Rotation = value, rotation, duration).SetOwner(thing);

    /// <summary>Rotates to face a point, along the shortest way. The direction is calculated when the tween starts.</summary>
    /// <param name="axes">Euler angles that may change. The others stay as they are.</param>
    public static Tween LookAtTo(this Transform thing, Vector3 point, float duration, Axes axes = Axes.All) =>
        new LookTween(thing, point, duration, axes).SetOwner(thing);

    public static Tween ScaleTo(this Transform thing, Vector3 scale, float duration) =>
        Tweens.To(() => thing.LocalScale, value => thing.LocalScale = value, scale, duration).SetOwner(thing);

    public static Tween ScaleTo(this Transform thing, float scale, float duration) =>
        thing.ScaleTo(new Vector3(scale), duration);

    /// <summary>Shakes the local position and returns to where it started.</summary>
    /// <param name="strength">Maximum offset per axis.</param>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="randomness">Maximum random deviation of a swing's direction, in degrees.</param>
    /// <param name="snapping">True to round offsets to whole units.</param>
    /// <param name="fadeOut">True to weaken the shake towards the end.</param>
    public static Tween Shake(
        this Transform thing, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool snapping = false, bool fadeOut = true)
    {
        var offsets = Offsets.Shake(duration, strength, vibrato, randomness, fadeOut);
        return new OffsetTween(
            () => thing.LocalPosition, value => thing.LocalPosition = value, offsets, duration, snapping)
            .SetOwner(thing);
    }

    /// <summary>Shakes the local Euler angles and returns to where they started.</summary>
    /// <inheritdoc cref="Shake"/>
    public static Tween ShakeRotation(
        this Transform thing, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool fadeOut = true) =>
        new OffsetTween(
            () => thing.LocalEuler, value => thing.LocalEuler = value,
            Offsets.Shake(duration, strength, vibrato, randomness, fadeOut), duration).SetOwner(thing);

    /// <summary>Shakes the local scale and returns to where it started.</summary>
    /// <inheritdoc cref="Shake"/>
    public static Tween ShakeScale(
        this Transform thing, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool fadeOut = true) =>
        new OffsetTween(
            () => thing.LocalScale, value => thing.LocalScale = value,
            Offsets.Shake(duration, strength, vibrato, randomness, fadeOut), duration).SetOwner(thing);

    /// <summary>Changes the scale by an amount and lets it swing back to where it started.</summary>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="elasticity">Strength of the swings in the opposite direction, 0 to 1.</param>
    public static Tween PunchScale(
        this Transform thing, Vector3 amount, float duration, int vibrato = 10, float elasticity = 1f) =>
        new OffsetTween(
            () => thing.LocalScale, value => thing.LocalScale = value,
            Offsets.Punch(duration, amount, vibrato, elasticity), duration).SetOwner(thing);
}
