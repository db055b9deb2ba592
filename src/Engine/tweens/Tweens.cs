using System.Numerics;

namespace FleetEngine;

/// <summary>Creates, finds and updates tweens.</summary>
public static class Tweens
{
    /// <summary>
    /// Maximum step in seconds. Keeps animations visible after a long frame, such as a panel that slides in after loading.
    /// </summary>
    private const float LongestStep = 0.1f;

    private static readonly List<Tween> all = [];
    private static int depth;

    public static int Count => all.Count;

    /// <summary>Animates a value. The start value is read when the tween begins.</summary>
    public static Tween To(Func<float> read, Action<float> write, float to, float duration) =>
        new ValueTween<float>(read, 0f, to, duration, write, Mix);

    /// <summary>Animates an integer, rounded to the nearest value.</summary>
    public static Tween To(Func<int> read, Action<int> write, int to, float duration) =>
        new ValueTween<int>(read, 0, to, duration, write, Mix);

    public static Tween To(Func<Vector2> read, Action<Vector2> write, Vector2 to, float duration) =>
        new ValueTween<Vector2>(read, default, to, duration, write, Vector2.Lerp);

    public static Tween To(Func<Vector3> read, Action<Vector3> write, Vector3 to, float duration) =>
        new ValueTween<Vector3>(read, default, to, duration, write, Vector3.Lerp);

    public static Tween To(Func<Color> read, Action<Color> write, Color to, float duration) =>
        new ValueTween<Color>(read, default, to, duration, write, Color.Lerp);

    /// <summary>Animates a rotation along the shortest way.</summary>
    public static Tween To(Func<Quaternion> read, Action<Quaternion> write, Quaternion to, float duration) =>
        new ValueTween<Quaternion>(read, default, to, duration, write, Maths.Slerp);

    public static Tween FromTo(float from, float to, float duration, Action<float> write) =>
        new ValueTween<float>(null, from, to, duration, write, Mix);

    public static Tween FromTo(int from, int to, float duration, Action<int> write) =>
        new ValueTween<int>(null, from, to, duration, write, Mix);

    public static Tween FromTo(Vector3 from, Vector3 to, float duration, Action<Vector3> write) =>
        new ValueTween<Vector3>(null, from, to, duration, write, Vector3.Lerp);

    /// <summary>Kills all tweens with this id, without completing them.</summary>
    /// <returns>Number of tweens killed.</returns>
    public static int Kill(object id)
    {
        var killed = 0;
        foreach (var tween in all)
        {
            if (tween.IsAlive && id.Equals(tween.Id))
            {
                tween.Kill();
                killed++;
            }
        }

        return killed;
    }

    /// <summary>
    /// Advances the tweens on the manual clocks. Called by the owner of that time, such as a battle, while it isn't paused.
    /// </summary>
    /// <param name="scaledSeconds">Length of the step, affected by the owner's speed.</param>
    /// <param name="realSeconds">Length of the step in real time.</param>
    public static void AdvanceManual(float scaledSeconds, float realSeconds)
    {
        Advance(TweenClock.Manual, scaledSeconds);
        Advance(TweenClock.ManualReal, realSeconds);
    }

    internal static void Add(Tween tween) => all.Add(tween);

    internal static void Reset()
    {
        all.Clear();
        depth = 0;
    }

    internal static void Step()
    {
        var share = Clock.IsRealTime && Clock.UnscaledDelta > LongestStep ? LongestStep / Clock.UnscaledDelta : 1f;
        Advance(TweenClock.Scaled, Clock.Delta * share);
        Advance(TweenClock.Real, Clock.UnscaledDelta * share);
    }

    private static void Advance(TweenClock clock, double seconds)
    {
        depth++;
        for (int i = 0, count = all.Count; i < count; i++)
        {
            var tween = all[i];
            if (tween.UsedClock != clock || tween.Parent is not null)
            {
                continue;
            }

            try
            {
                tween.Advance(seconds);
            }
            catch (Exception error)
            {
                // The tween would throw again in every frame.
                tween.Kill();
                EngineLog.Exception(error, tween.Id as string);
            }
        }

        if (--depth == 0)
        {
            all.RemoveAll(static tween => !tween.IsAlive || tween.Parent is not null);
        }
    }

    private static float Mix(float from, float to, float share) => from + (to - from) * share;

    private static int Mix(int from, int to, float share) => (int)Math.Round(from + ((double)to - from) * share);
}
