using System.Numerics;

namespace FleetEngine;

/// <summary>Tweens of where an object is, how it is turned and how large it is. They end with the object.</summary>
public static class TransformTweens
{
    public static Tween MoveTo(this Transform thing, Vector3 position, float duration) =>
        Tweens.To(() => thing.Position, value => thing.Position = value, position, duration).SetOwner(thing);

    public static Tween LocalMoveTo(this Transform thing, Vector3 position, float duration) =>
        Tweens.To(() => thing.LocalPosition, value => thing.LocalPosition = value, position, duration).SetOwner(thing);

    /// <summary>Leaves x and z to others.</summary>
    public static Tween LocalMoveYTo(this Transform thing, float y, float duration) =>
        Tweens.To(
            () => thing.LocalPosition.Y,
            value => thing.LocalPosition = thing.LocalPosition with { Y = value }, y, duration)
            .SetOwner(thing);

    /// <summary>Turns the shortest way to a rotation in the world.</summary>
    public static Tween RotateTo(this Transform thing, Quaternion rotation, float duration) =>
        Tweens.To(() => thing.Rotation, value => thing.Rotation = value, rotation, duration).SetOwner(thing);

    /// <summary>
    /// Turns the shortest way to face a point, as seen from where the object stands when the tween begins.
    /// </summary>
    /// <param name="axes">The angles that may change; the others stay as they are.</param>
    public static Tween LookAtTo(this Transform thing, Vector3 point, float duration, Axes axes = Axes.All) =>
        new LookTween(thing, point, duration, axes).SetOwner(thing);

    public static Tween ScaleTo(this Transform thing, Vector3 scale, float duration) =>
        Tweens.To(() => thing.LocalScale, value => thing.LocalScale = value, scale, duration).SetOwner(thing);

    public static Tween ScaleTo(this Transform thing, float scale, float duration) =>
        thing.ScaleTo(new Vector3(scale), duration);

    /// <summary>Shakes the local position about where it stands, and ends there.</summary>
    /// <param name="strength">The farthest way on each axis.</param>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="randomness">Degrees by which a swing may leave the line of the one before.</param>
    /// <param name="snapping">Keeps to whole units.</param>
    /// <param name="fadeOut">Grows weaker towards the end.</param>
    public static Tween Shake(
        this Transform thing, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool snapping = false, bool fadeOut = true)
    {
        var offsets = Offsets.Shake(duration, strength, vibrato, randomness, fadeOut);
        return new OffsetTween(
            () => thing.LocalPosition, value => thing.LocalPosition = value, offsets, duration, snapping)
            .SetOwner(thing);
    }

    /// <summary>Shakes the local angles, and ends where they were.</summary>
    /// <inheritdoc cref="Shake"/>
    public static Tween ShakeRotation(
        this Transform thing, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool fadeOut = true) =>
        new OffsetTween(
            () => thing.LocalEuler, value => thing.LocalEuler = value,
            Offsets.Shake(duration, strength, vibrato, randomness, fadeOut), duration).SetOwner(thing);

    /// <summary>Shakes the scale, and ends where it was.</summary>
    /// <inheritdoc cref="Shake"/>
    public static Tween ShakeScale(
        this Transform thing, float duration, Vector3 strength, int vibrato = 10, float randomness = 90f,
        bool fadeOut = true) =>
        new OffsetTween(
            () => thing.LocalScale, value => thing.LocalScale = value,
            Offsets.Shake(duration, strength, vibrato, randomness, fadeOut), duration).SetOwner(thing);

    /// <summary>Bumps the scale by an amount, from which it swings back to where it stood.</summary>
    /// <param name="vibrato">Swings per second.</param>
    /// <param name="elasticity">How far it swings to the other side, 0 to 1.</param>
    public static Tween PunchScale(
        this Transform thing, Vector3 amount, float duration, int vibrato = 10, float elasticity = 1f) =>
        new OffsetTween(
            () => thing.LocalScale, value => thing.LocalScale = value,
            Offsets.Punch(duration, amount, vibrato, elasticity), duration).SetOwner(thing);
}
