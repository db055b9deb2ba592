using System.Numerics;

namespace FleetEngine;

/// <summary>Tweens for position, rotation and scale. They are killed when the object is destroyed.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform transform, Vector3 position, float duration) =>
        Tweens.To(() => transform.Position, value => transform.Position = value, position, duration).SetOwner(transform);

    public static Tween LocalMoveTo(this Transform transform, Vector3 position, float duration) =>
        Tweens.To(() => transform.LocalPosition, value => transform.LocalPosition = value, position, duration).SetOwner(
            transform);

    /// <summary>
    /// Moves the object vertically in local space. Changes only y, so x and z can be animated separately.
    /// </summary>
    public static Tween LocalMoveYTo(this Transform transform, float y, float duration) =>
        Tweens.To(
            () => transform.LocalPosition.Y,
            value => transform.LocalPosition = transform.LocalPosition with { Y = value }, y, duration)
            .SetOwner(transform);

    /// <summary>Rotates to a world rotation along the shortest way.</summary>
    public static Tween RotateTo(this Transform transform, Quaternion rotation, float duration) =>
        Tweens.To(() => transform.Rotation, value => transform.Rotation = value, rotation, duration).SetOwner(transform);

    public static Tween ScaleTo(this Transform transform, Vector3 scale, float duration) =>
        Tweens.To(() => transform.LocalScale, value => transform.LocalScale = value, scale, duration).SetOwner(transform);

    public static Tween ScaleTo(this Transform transform, float scale, float duration) =>
        transform.ScaleTo(new Vector3(scale), duration);

    /// <summary>Shakes the local position and returns to where it started.</summary>
    /// <param name="strength">Maximum offset per axis.</param>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="randomness">Maximum random deviation of a swing's direction, in degrees.</param>
    /// <param name="snapping">True to round offsets to whole units.</param>
    /// <param name="fadeOut">True to weaken the shake towards the end.</param>
    public static Tween Shake(
        this Transform transform, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool snapping = false, bool fadeOut = true)
    {
        var offsets = TweenOffsets.CreateShake(duration, strength, vibrato, randomness, fadeOut);
        return new OffsetTween(
            () => transform.LocalPosition, value => transform.LocalPosition = value, offsets, duration, snapping)
            .SetOwner(transform);
    }

    /// <summary>Shakes the local Euler angles and returns to where they started.</summary>
    /// <inheritdoc cref="Shake"/>
    public static Tween ShakeRotation(
        this Transform transform, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool fadeOut = true) =>
        new OffsetTween(
            () => transform.LocalEuler, value => transform.LocalEuler = value,
            TweenOffsets.CreateShake(duration, strength, vibrato, randomness, fadeOut), duration).SetOwner(transform);

    /// <summary>Shakes the local scale and returns to where it started.</summary>
    /// <inheritdoc cref="Shake"/>
    public static Tween ShakeScale(
        this Transform transform, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool fadeOut = true) =>
        new OffsetTween(
            () => transform.LocalScale, value => transform.LocalScale = value,
            TweenOffsets.CreateShake(duration, strength, vibrato, randomness, fadeOut), duration).SetOwner(transform);

    /// <summary>Changes the scale by an amount and lets it swing back to where it started.</summary>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="elasticity">Strength of the swings in the opposite direction, 0 to 1.</param>
    public static Tween PunchScale(
        this Transform transform, Vector3 amount, float duration, int vibrato = 10, float elasticity = 1f) =>
        new OffsetTween(
            () => transform.LocalScale, value => transform.LocalScale = value,
            TweenOffsets.CreatePunch(duration, amount, vibrato, elasticity), duration).SetOwner(transform);
}
