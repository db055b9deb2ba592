using System.Numerics;
using System.Reflection;

namespace FleetEngine;

/// <summary>Property of an object that an animation track changes.</summary>
internal abstract class AnimatedMember(EngineObject target, AnimationTrack track)
{
    private delegate T Mixer<T>(AnimationTrack track, float time, T now);

    /// <summary>
    /// Resolves the object and property of a track. Logs a warning and returns null if they don't exist or can't be
    /// animated.
    /// </summary>
    public static AnimatedMember? Find(Transform root, AnimationTrack track)
    {
        var place = track.Path.Length == 0 ? root : root.Find(track.Path);
        var dot = track.Member.LastIndexOf('.');
        EngineObject? target = dot < 0 ? place?.Owner : place?.Owner.GetComponent(track.Member[..dot]);
        var property = target?.GetType().GetProperty(track.Member[(dot + 1)..]);
        var found = property is { CanRead: true, CanWrite: true } ? Bind(target!, property, track) : null;
        if (found is null)
        {
            EngineLog.Warning($"{root.Path}: the animated member {track.Member} of '{track.Path}' doesn't exist.");
        }

        return found;
    }

    /// <summary>Sets the property to its value at a time in seconds.</summary>
    public void Apply(float time)
    {
        if (EngineObject.Exists(target))
        {
            Write(track, time);
        }
    }

    protected abstract void Write(AnimationTrack track, float time);

    private static AnimatedMember? Bind(EngineObject target, PropertyInfo property, AnimationTrack track)
    {
        return property.PropertyType switch
        {
            var type when type == typeof(float) => With<float>(static (track, time, now) => At(track.X, time, now)),
            var type when type == typeof(int) => With<int>(
                static (track, time, now) => (int)MathF.Round(At(track.X, time, now))),
            var type when type == typeof(bool) => With<bool>(
                static (track, time, now) => At(track.X, time, now ? 1f : 0f) > 0.5f),
            var type when type == typeof(Vector2) => With<Vector2>(
                static (track, time, now) => new Vector2(At(track.X, time, now.X), At(track.Y, time, now.Y))),
            var type when type == typeof(Vector3) => With<Vector3>(static (track, time, now) =>
                new Vector3(At(track.X, time, now.X), At(track.Y, time, now.Y), At(track.Z, time, now.Z))),
            var type when type == typeof(Quaternion) => With<Quaternion>(static (track, time, _) =>
                Maths.Euler(At(track.X, time, 0f), At(track.Y, time, 0f), At(track.Z, time, 0f))),
            var type when type == typeof(Color) => With<Color>(static (track, time, now) =>
                track.Colors?.Evaluate(time / MathF.Max(track.ColorSeconds, 1e-3f))
                ?? new Color(At(track.X, time, now.R), At(track.Y, time, now.G), At(track.Z, time, now.B),
                    At(track.W, time, now.A))),
            _ => null,
        };

        AnimatedMember With<T>(Mixer<T> mix) => new Typed<T>(target, property, track, mix);
    }

    private static float At(Curve? curve, float time, float now) => curve?.Evaluate(time) ?? now;

    private sealed class Typed<T>(EngineObject target, PropertyInfo property, AnimationTrack track, Mixer<T> mix)
        : AnimatedMember(target, track)
    {
        private readonly Func<T> read = property.GetMethod!.CreateDelegate<Func<T>>(target);
        private readonly Action<T> write = property.SetMethod!.CreateDelegate<Action<T>>(target);

        protected override void Write(AnimationTrack track, float time) => write(mix(track, time, read()));
    }
}
