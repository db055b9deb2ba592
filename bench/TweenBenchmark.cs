/*
 * Starts 1,000 tweens, a quarter of each kind, and then measures a single frame of the engine that
 * runs them. The tweens are not kept here; the engine has to advance them by itself.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Time and allocations per frame with 1,000 running tweens of all common kinds.</summary>
public sealed class TweenBenchmark : IBenchmark
{
    private const int Count = 1000;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var values = new float[Count];
        for (var i = 0; i < Count; i++)
        {
            // The lambdas need a copy of their own: they would share i, which ends at 1000,
            // outside the array.
            var index = i;
            var transform = new SceneObject("ship").Transform;
            var tween = (i % 4) switch
            {
                0 => Tweens.To(() => values[index], value => values[index] = value, 100f, 2f),
                1 => transform.MoveTo(Vector3.One, 2f),
                2 => transform.ScaleTo(2f, 2f),
                _ => new Sequence().Append(transform.LocalMoveYTo(5f, 1f)).Append(transform.LocalMoveYTo(0f, 1f)),
            };
            // One pass takes 2 seconds, in the sequence as 1 + 1, so without loops the tweens
            // could end while being measured.
            tween.SetLoops(-1, LoopKind.BackAndForth);
        }

        table.MeasureAllocation("one steady frame of 1,000 tweens", () => engine.RunFrames(1));
    }
}
