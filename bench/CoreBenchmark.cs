/*
 * Measures what the engine adds to trivial work, by running the same work in bare loops beside it.
 * The stages share one engine and run in order: ticking components, moving transforms, then a
 * frame with nothing to tick. The counters are destroyed before the second stage, because they
 * would otherwise tick in the later ones too.
 */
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
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var root = new SceneObject("counters").Transform;
        // Held by interface, so that the bare loop pays for interface calls as well and the ratio
        // shows the engine's share.
        var counters = new IFrameUpdate[Count];
        for (var i = 0; i < Count; i++)
        {
            counters[i] = new SceneObject("counter", root).AddComponent<Counter>();
        }

        // Each side makes 100 x 10,000 = 1,000,000 updates per run.
        table.MeasureRatio("10,000 components ticked, against a bare loop", 3, () => engine.RunFrames(100, 0), () =>
        {
            for (var frame = 0; frame < 100; frame++)
            {
                foreach (var counter in counters)
                {
                    counter.FrameUpdate();
                }
            }
        });
        table.MeasureAllocation("one steady frame of 10,000 components", () => engine.RunFrames(1));
        EngineObject.DestroyNow(root.Owner);

        MeasureTransforms(table);
        // An unmeasured frame first, so that work left over from the moved transforms doesn't
        // count as a steady cost.
        engine.RunFrames(1);
        table.MeasureAllocation("one steady frame of an empty scene", () => engine.RunFrames(1));
    }

    private static void MeasureTransforms(ResultTable table)
    {
        var leafTransforms = new List<Transform>();
        var rootTransforms = new List<Transform>();
        // 2,000 trees of five transforms make 10,000. Each starts with a null parent, which makes
        // its first transform a root, and each later one hangs below the one before.
        for (var tree = 0; tree < Count / 5; tree++)
        {
            Transform? transform = null;
            for (var depth = 0; depth < 5; depth++)
            {
                transform = new SceneObject("part", transform).Transform;
                transform.LocalPosition = Vector3.UnitX;
                if (depth == 0)
                {
                    rootTransforms.Add(transform);
                }
            }

            leafTransforms.Add(transform!);
        }

        // The baseline stores matrices in plain objects and multiplies them from the leaf to the root.
        var nodes = leafTransforms.Select(static _ => Node.CreateChain(5)).ToArray();
        var sum = Vector3.Zero;
        var positionX = 0f;
        table.MeasureRatio("10,000 transforms in trees five deep moved and read, against bare nodes", 2.5, () =>
        {
            // Both sides advance the same variable, so each run moves the roots to a new place and
            // no earlier result can be reused.
            positionX += 0.001f;
            for (var i = 0; i < rootTransforms.Count; i++)
            {
                rootTransforms[i].LocalPosition = new Vector3(positionX, 0, 0);
                // Reading the leaf right after moving its root needs the whole chain: with the
                // root at 0.5 and four steps of 1, the leaf is at 4.5.
                sum += leafTransforms[i].Position;
            }
        }, () =>
        {
            positionX += 0.001f;
            foreach (var (root, leaf) in nodes)
            {
                root.Local = Matrix4x4.CreateTranslation(positionX, 0, 0);
                sum += leaf.UpdateWorldMatrix().Translation;
            }
        }, rounds: 1000);
        // Uses the sum, so that the compiler can't drop the reads that feed it.
        GC.KeepAlive(sum);
    }

    private sealed class Node(Node? parent)
    {
        private Matrix4x4 worldMatrix;

        public Matrix4x4 Local { get; set; } = Matrix4x4.CreateTranslation(1, 0, 0);

        public static (Node Top, Node Leaf) CreateChain(int length)
        {
            var root = new Node(null);
            var leaf = root;
            // Counts down before testing, so a length of 5 adds four nodes below the root. A
            // length of 1 returns the same node as top and leaf.
            while (--length > 0)
            {
                leaf = new Node(leaf);
            }

            return (root, leaf);
        }

        /// <summary>
        /// Recurses up to the root and recomputes every matrix on the way, without checking for
        /// changes. Vectors are rows in System.Numerics, so the local matrix stands to the left of
        /// the parent's.
        /// </summary>
        public Matrix4x4 UpdateWorldMatrix() => worldMatrix = parent is null ? Local : Local * parent.UpdateWorldMatrix();
    }

    /// <summary>
    /// Does next to nothing per update, so that the cost of calling it dominates the measurement.
    /// </summary>
    private sealed class Counter : Component, IFrameUpdate
    {
        private int count;

        public void FrameUpdate() => count++;
    }
}
