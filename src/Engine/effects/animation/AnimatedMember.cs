/*
 * Binds an animation track to one property of a live object, so that the lookup by name happens
 * once and not in every frame. TryCreate finds the object and property, and CreateTyped chooses an
 * evaluator by the property's type. TypedMember holds that evaluator with delegates for the getter
 * and setter. Apply then reads the current value, lets the evaluator replace the components that
 * have a curve, and writes the result back.
 */
using System.Numerics;
using System.Reflection;

namespace FleetEngine;

/// <summary>Property of an object that an animation track changes.</summary>
internal abstract class AnimatedMember(EngineObject target, AnimationTrack track)
{
    private delegate T ValueEvaluator<T>(AnimationTrack track, float time, T currentValue);

    /// <summary>
    /// Resolves the object and property of a track. Logs a warning and returns null if they don't exist or can't be
    /// animated.
    /// </summary>
    public static AnimatedMember? TryCreate(Transform root, AnimationTrack track)
    {
        var transform = track.Path.Length == 0 ? root : root.Find(track.Path);
        // "Transform.LocalPosition" is split at the last dot into a component name and a property
        // name. "Active" has no dot, so the index is -1: the target is the scene object itself,
        // and the slice from dot + 1 is the whole name.
        var dot = track.Member.LastIndexOf('.');
        EngineObject? target = dot < 0 ? transform?.Owner : transform?.Owner.GetComponent(track.Member[..dot]);
        var property = target?.GetType().GetProperty(track.Member[(dot + 1)..]);
        // Both accessors are required because the evaluator gets the current value before the new
        // one is set. An unsupported property type also ends up as null here, and so causes the
        // same warning.
        var member = property is { CanRead: true, CanWrite: true } ? CreateTyped(target!, property, track) : null;
        if (member is null)
        {
            EngineLog.Warning($"{root.Path}: the animated member {track.Member} of '{track.Path}' doesn't exist.");
        }

        return member;
    }

    /// <summary>Sets the property to its value at a time in seconds.</summary>
    public void Apply(float time)
    {
        // The target may have been destroyed since it was resolved, as bound members are kept and
        // applied again in later frames.
        if (EngineObject.Exists(target))
        {
            Write(track, time);
        }
    }

    protected abstract void Write(AnimationTrack track, float time);

    private static AnimatedMember? CreateTyped(EngineObject target, PropertyInfo property, AnimationTrack track)
    {
        // Types must match exactly, because the accessor delegates are created for that type.
        // Integers are rounded, so 1.7 becomes 2. Booleans are true above 0.5, and their current
        // value counts as 1 or 0, so it survives a missing curve. Rotations ignore the current
        // value and use 0 for missing angles.
        return property.PropertyType switch
        {
            var type when type == typeof(float) =>
                Create<float>(static (track, time, current) => EvaluateCurve(track.X, time, current)),
            var type when type == typeof(int) => Create<int>(
                static (track, time, current) => (int)MathF.Round(EvaluateCurve(track.X, time, current))),
            var type when type == typeof(bool) => Create<bool>(
                static (track, time, current) => EvaluateCurve(track.X, time, current ? 1f : 0f) > 0.5f),
            var type when type == typeof(Vector2) => Create<Vector2>(
                static (track, time, current) =>
                    new Vector2(EvaluateCurve(track.X, time, current.X), EvaluateCurve(track.Y, time, current.Y))),
            var type when type == typeof(Vector3) => Create<Vector3>(static (track, time, current) =>
                new Vector3(
                    EvaluateCurve(track.X, time, current.X), EvaluateCurve(track.Y, time, current.Y),
                    EvaluateCurve(track.Z, time, current.Z))),
            var type when type == typeof(Quaternion) => Create<Quaternion>(static (track, time, _) =>
                Maths.Euler(
                    EvaluateCurve(track.X, time, 0f), EvaluateCurve(track.Y, time, 0f), EvaluateCurve(track.Z, time, 0f))),
            var type when type == typeof(Color) => Create<Color>(static (track, time, current) =>
                new Color(
                    EvaluateCurve(track.X, time, current.R), EvaluateCurve(track.Y, time, current.G),
                    EvaluateCurve(track.Z, time, current.B), EvaluateCurve(track.W, time, current.A))),
            _ => null,
        };

        AnimatedMember Create<T>(ValueEvaluator<T> evaluate) => new TypedMember<T>(target, property, track, evaluate);
    }

    private static float EvaluateCurve(Curve? curve, float time, float currentValue) => curve?.Evaluate(time) ?? currentValue;

    private sealed class TypedMember<T>(
        EngineObject target, PropertyInfo property, AnimationTrack track, ValueEvaluator<T> evaluate)
        : AnimatedMember(target, track)
    {
        /// <summary>
        /// Delegates bound to the target avoid a reflection call and boxing on each frame.
        /// </summary>
        private readonly Func<T> getValue = property.GetMethod!.CreateDelegate<Func<T>>(target);
        private readonly Action<T> setValue = property.SetMethod!.CreateDelegate<Action<T>>(target);

        protected override void Write(AnimationTrack track, float time) => setValue(evaluate(track, time, getValue()));
    }
}
