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
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        var tweeners = Enumerable.Range(0, Count).Select(Make).ToArray();
        table.Allocation("a frame with 2,000 tweeners", () => engine.RunFrames(1));

        var rects = Enumerable.Range(0, Count).Select(i => UiRect.Of(new SceneObject($"bare {i}"))).ToArray();
        var times = new float[Count];
        var ways = new float[Count];
        Array.Fill(ways, 1f);
        table.Ratio(
            "a frame with 2,000 tweeners, against a bare loop",
            3,
            () => engine.RunFrames(1),
            () => MoveBare(rects, times, ways));
        GC.KeepAlive(tweeners);
    }

    private static UITweener Make(int number)
    {
        var thing = new SceneObject($"tweened {number}");
        UITweener tweener = number % 2 == 0
            ? Between(thing.AddComponent<UITweenPosition>())
            : Between(thing.AddComponent<UITweenScale>());
        (tweener.Duration, tweener.Ease) = (Duration, UITweeningEaseEnum.InOutCubic);
        tweener.LoopType = UITweeningLoopTypeEnum.PingPong;
        tweener.PlayForward();
        return tweener;
    }

    private static UITweenBetween<Vector3> Between(UITweenBetween<Vector3> tweener)
    {
        (tweener.From, tweener.To) = (Vector3.One, new Vector3(2f));
        return tweener;
    }

    private static void MoveBare(UiRect[] rects, float[] times, float[] ways)
    {
        for (var i = 0; i < rects.Length; i++)
        {
            var u = 2f * times[i] / Duration;
            var share = u < 1f ? u * u * u / 2f : ((u - 2f) * (u - 2f) * (u - 2f) + 2f) / 2f;
            var value = Vector3.One + (new Vector3(2f) - Vector3.One) * share;
            if (i % 2 == 0)
            {
                rects[i].AnchoredPosition = new Vector2(value.X, value.Y);
            }
            else
            {
                rects[i].Transform.LocalScale = value;
            }

            times[i] = Math.Clamp(times[i] + ways[i] / 60f, 0f, Duration);
            ways[i] = times[i] == Duration ? -1f : times[i] == 0f ? 1f : ways[i];
        }
    }
}
