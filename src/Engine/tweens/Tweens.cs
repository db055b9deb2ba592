using System.Numerics;

namespace FleetEngine;

/// <summary>Creates, finds and updates tweens.</summary>
public static class Tweens
{
    /// <summary>
    /// Maximum step in seconds. Keeps animations visible after a long frame, such as a panel that slides in after loading.
    /// </summary>
    private const float MaxStepSeconds = 0.1f;

    private static readonly List<Tween> all = [];
    private static int updateDepth;

    public static int Count => all.Count;

    /// <summary>Animates a value. The start value is read when the tween begins.</summary>
    public static Tween To(Func<float> getValue, Action<float> setValue, float endValue, float duration) =>
        new ValueTween<float>(getValue, 0f, endValue, duration, setValue, Lerp);

    /// <summary>Animates an integer, rounded to the nearest value.</summary>
    public static Tween To(Func<int> getValue, Action<int> setValue, int endValue, float duration) =>
        new ValueTween<int>(getValue, 0, endValue, duration, setValue, Lerp);

    public static Tween To(Func<Vector2> getValue, Action<Vector2> setValue, Vector2 endValue, float duration) =>
        new ValueTween<Vector2>(getValue, default, endValue, duration, setValue, Vector2.Lerp);

    public static Tween To(Func<Vector3> getValue, Action<Vector3> setValue, Vector3 endValue, float duration) =>
        new ValueTween<Vector3>(getValue, default, endValue, duration, setValue, Vector3.Lerp);

    public static Tween To(Func<Color> getValue, Action<Color> setValue, Color endValue, float duration) =>
        new ValueTween<Color>(getValue, default, endValue, duration, setValue, Color.Lerp);

    /// <summary>Animates a rotation along the shortest way.</summary>
    public static Tween To(Func<Quaternion> getValue, Action<Quaternion> setValue, Quaternion endValue, float duration) =>
        new ValueTween<Quaternion>(getValue, default, endValue, duration, setValue, Maths.Slerp);

    public static Tween FromTo(float startValue, float endValue, float duration, Action<float> setValue) =>
        new ValueTween<float>(null, startValue, endValue, duration, setValue, Lerp);

    public static Tween FromTo(int startValue, int endValue, float duration, Action<int> setValue) =>
        new ValueTween<int>(null, startValue, endValue, duration, setValue, Lerp);

    public static Tween FromTo(Vector3 startValue, Vector3 endValue, float duration, Action<Vector3> setValue) =>
        new ValueTween<Vector3>(null, startValue, endValue, duration, setValue, Vector3.Lerp);

    /// <summary>Kills all tweens with this id, without completing them.</summary>
    /// <returns>Number of tweens killed.</returns>
    public static int Kill(object id)
    {
        var killedCount = 0;
        foreach (var tween in all)
        {
            if (tween.IsAlive && id.Equals(tween.Id))
            {
                tween.Kill();
                killedCount++;
            }
        }

        return killedCount;
    }

    /// <summary>
    /// Advances the tweens on the manual clocks. Called by the owner of that time, such as a battle, while it isn't paused.
    /// </summary>
    /// <param name="scaledSeconds">Length of the step, affected by the owner's speed.</param>
    /// <param name="realSeconds">Length of the step in real time.</param>
    public static void AdvanceManual(float scaledSeconds, float realSeconds)
    {
        AdvanceTweens(TweenClock.Manual, scaledSeconds);
        AdvanceTweens(TweenClock.ManualReal, realSeconds);
    }

    internal static void Add(Tween tween) => all.Add(tween);

    internal static void Reset()
    {
        all.Clear();
        updateDepth = 0;
    }

    internal static void Update()
    {
        var timeScale = Clock.IsRealTime && Clock.UnscaledDelta > MaxStepSeconds ? MaxStepSeconds / Clock.UnscaledDelta : 1f;
        AdvanceTweens(TweenClock.Scaled, Clock.Delta * timeScale);
        AdvanceTweens(TweenClock.Real, Clock.UnscaledDelta * timeScale);
    }

    private static void AdvanceTweens(TweenClock clock, double seconds)
    {
        updateDepth++;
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

        if (--updateDepth == 0)
        {
            all.RemoveAll(static tween => !tween.IsAlive || tween.Parent is not null);
        }
    }

    private static float Lerp(float from, float to, float fraction) => from + (to - from) * fraction;

    private static int Lerp(int from, int to, float fraction) => (int)Math.Round(from + ((double)to - from) * fraction);
}
