/*
 * Creates 2,000 playing tweeners, half moving and half scaling, and measures the allocations and
 * time of an engine frame. UpdateBaseline does the same arithmetic on bare rects, with time and
 * direction kept in plain arrays. The ratio compares like with like only as long as range,
 * duration, easing and looping agree in CreateTweener and UpdateBaseline.
 */
using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient.Bench;

/// <summary>Frame time with 2,000 running tweeners. Baseline: a loop that computes and writes the same values.</summary>
public sealed class TweenerBenchmark : IBenchmark
{
    private const int Count = 2000;
    private const float Duration = 3f;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        // ToArray creates the tweeners now; the lazy query alone would leave the frames empty.
        var tweeners = Enumerable.Range(0, Count).Select(CreateTweener).ToArray();
        table.MeasureAllocation("a frame with 2,000 tweeners", () => engine.RunFrames(1));

        var rects = Enumerable.Range(0, Count).Select(i => UiRect.Of(new SceneObject($"bare {i}"))).ToArray();
        var times = new float[Count];
        var directions = new float[Count];
        Array.Fill(directions, 1f);
        table.MeasureRatio(
            "a frame with 2,000 tweeners, against a bare loop",
            3,
            () => engine.RunFrames(1),
            () => UpdateBaseline(rects, times, directions));
        // Keeps the array reachable until the last measurement is over.
        GC.KeepAlive(tweeners);
    }

    private static UITweener CreateTweener(int index)
    {
        var sceneObject = new SceneObject($"tweened {index}");
        UITweener tweener = index % 2 == 0
            ? SetRange(sceneObject.AddComponent<UITweenPosition>())
            : SetRange(sceneObject.AddComponent<UITweenScale>());
        (tweener.Duration, tweener.Ease) = (Duration, UITweeningEaseEnum.InOutCubic);
        tweener.LoopType = UITweeningLoopTypeEnum.PingPong;
        tweener.PlayForward();
        return tweener;
    }

    /// <summary>
    /// Goes from 1 to 2 on each axis, the range that UpdateBaseline repeats in its own formula.
    /// </summary>
    private static UITweenFromTo<Vector3> SetRange(UITweenFromTo<Vector3> tweener)
    {
        (tweener.From, tweener.To) = (Vector3.One, new Vector3(2f));
        return tweener;
    }

    private static void UpdateBaseline(UiRect[] rects, float[] times, float[] directions)
    {
        for (var i = 0; i < rects.Length; i++)
        {
            // Cubic ease in and out, with u from 0 to 2. At 0.75 s, u is 0.5, the fraction 0.0625
            // and the value 1.0625; at 1.5 s the fraction is 0.5, and at 3 s it is 1.
            var u = 2f * times[i] / Duration;
            var fraction = u < 1f ? u * u * u / 2f : ((u - 2f) * (u - 2f) * (u - 2f) + 2f) / 2f;
            var value = Vector3.One + (new Vector3(2f) - Vector3.One) * fraction;
            if (i % 2 == 0)
            {
                rects[i].AnchoredPosition = new Vector2(value.X, value.Y);
            }
            else
            {
                rects[i].Transform.LocalScale = value;
            }

            // Advances by a sixtieth of a second, so one way takes about 180 calls.
            times[i] = Math.Clamp(times[i] + directions[i] / 60f, 0f, Duration);
            // Comparing floats exactly works here because Clamp returns the bound itself once the
            // time reaches or passes it.
            directions[i] = times[i] == Duration ? -1f : times[i] == 0f ? 1f : directions[i];
        }
    }
}
