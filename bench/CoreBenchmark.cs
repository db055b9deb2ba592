using System.Numerics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Engine overhead per frame: with many components, with many moving transforms, and with an empty scene.</summary>
public sealed class CoreBenchmark : IBenchmark
{
    private const int Count = 10_000;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        var root = new SceneObject("counters").Transform;
        var counters = new IFrameUpdate[Count];
        for (var i = 0; i < Count; i++)
        {
            counters[i] = new SceneObject("counter", root).AddComponent<Counter>();
        }

        table.Ratio("10,000 components ticked, against a bare loop", 3, () => engine.RunFrames(100, 0), () =>
        {
            for (var frame = 0; frame < 100; frame++)
            {
                foreach (var counter in counters)
                {
                    counter.FrameUpdate();
                }
            }
        });
        table.Allocation("one steady frame of 10,000 components", () => engine.RunFrames(1));
        EngineObject.DestroyNow(root.Owner);

        MeasureTransforms(table);
        engine.RunFrames(1);
        table.Allocation("one steady frame of an empty scene", () => engine.RunFrames(1));
    }

    private static void MeasureTransforms(ResultTable table)
    {
        var leaves = new List<Transform>();
        var tops = new List<Transform>();
        for (var tree = 0; tree < Count / 5; tree++)
        {
            Transform? place = null;
            for (var depth = 0; depth < 5; depth++)
            {
                place = new SceneObject("part", place).Transform;
                place.LocalPosition = Vector3.UnitX;
                if (depth == 0)
                {
                    tops.Add(place);
                }
            }

            leaves.Add(place!);
        }

        // The baseline stores matrices in plain objects and multiplies them from the leaf to the root.
        var nodes = leaves.Select(static _ => Node.Chain(5)).ToArray();
        var sum = Vector3.Zero;
        var step = 0f;
        table.Ratio("10,000 transforms in trees five deep moved and read, against bare nodes", 2.5, () =>
        {
            step += 0.001f;
            for (var i = 0; i < tops.Count; i++)
            {
                tops[i].LocalPosition = new Vector3(step, 0, 0);
                sum += leaves[i].Position;
            }
        }, () =>
        {
            step += 0.001f;
            foreach (var (top, leaf) in nodes)
            {
                top.Local = Matrix4x4.CreateTranslation(step, 0, 0);
                sum += leaf.Compose().Translation;
            }
        }, rounds: 1000);
        GC.KeepAlive(sum);
    }

    private sealed class Node(Node? parent)
    {
        private Matrix4x4 world;

        public Matrix4x4 Local { get; set; } = Matrix4x4.CreateTranslation(1, 0, 0);

        public static (Node Top, Node Leaf) Chain(int length)
        {
            var top = new Node(null);
            var leaf = top;
            while (--length > 0)
            {
                leaf = new Node(leaf);
            }

            return (top, leaf);
        }

        public Matrix4x4 Compose() => world = parent is null ? Local : Local * parent.Compose();
    }

    private sealed class Counter : Component, IFrameUpdate
    {
        private int count;

        public void FrameUpdate() => count++;
    }
}
