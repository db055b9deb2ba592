/*
 * Compares copies made by SceneObject.Instantiate with panels built step by step. BuildPanel
 * serves both sides: called once without a parent it makes the template, and called with one it is
 * the baseline. Each round adds 1,000 panels below a common parent, which the cleanup then
 * replaces.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Bench;

/// <summary>Instantiates a template. Baseline: code that creates the same objects.</summary>
public sealed class TemplateBenchmark : IBenchmark
{
    private const int Rows = 7;
    private const int Parts = 6;
    private const int Copies = 1000;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var parent = new SceneObject("copies").Transform;
        var template = BuildPanel(null);
        // One root, 7 rows and 7 * 6 = 42 parts make 50 objects per panel, so a round creates
        // 50,000.
        table.MeasureRatio(
            $"{Copies:N0} copies of a template of {1 + Rows * (1 + Parts)} objects, against building them in code", 1.5,
            () => Repeat(() => SceneObject.Instantiate(template, parent)), () => Repeat(() => BuildPanel(parent)),
            cleanUp: () =>
            {
                // Removes the copies through their parent, so that they don't burden the next
                // round. Both lambdas read the captured variable at each call and so use the new
                // parent. The frame and the collection come here so that leftover work and garbage
                // are not timed.
                EngineObject.DestroyNow(parent.Owner);
                parent = new SceneObject("copies").Transform;
                engine.RunFrames(1);
                GC.Collect();
            });
    }

    private static void Repeat(Action action)
    {
        for (var i = 0; i < Copies; i++)
        {
            action();
        }
    }

    /// <summary>A panel with rows. Each part has a reference to its row.</summary>
    private static SceneObject BuildPanel(Transform? parent)
    {
        var root = new SceneObject("panel", parent);
        for (var i = 0; i < Rows; i++)
        {
            var row = new SceneObject("row", root.Transform);
            // Rows are 40 apart and parts 100 apart. With a size of 90 by 30, a gap of 10 remains
            // in both directions.
            row.Transform.LocalPosition = new Vector3(0, i * 40, 0);
            for (var j = 0; j < Parts; j++)
            {
                var part = new SceneObject("part", row.Transform);
                part.Transform.LocalPosition = new Vector3(j * 100, 0, 0);
                var component = part.AddComponent<Part>();
                // A reference within the panel, not a plain value: each panel built here has parts
                // that point to their own row and not to that of another panel.
                component.Row = row;
                component.Size = new Vector2(90, 30);
                component.Color = Color.White;
                component.Text = "text";
                component.Value = j;
            }
        }

        return root;
    }

    private sealed class Part : Component
    {
        [Authored]
        public SceneObject? Row { get; set; }

        [Authored]
        public Vector2 Size { get; set; }

        [Authored]
        public Color Color { get; set; }

        [Authored]
        public string Text { get; set; } = "";

        [Authored]
        public float Value { get; set; }
    }
}
