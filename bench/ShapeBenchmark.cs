using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Bench;

/// <summary>
/// Debug shapes that are requested every frame. Baseline: draw the same shapes directly. Runs without a window.
/// </summary>
public sealed class ShapeBenchmark : IBenchmark
{
    private const int Lines = 5000;
    private const int Shapes = 500;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.Below(folder.Path) });
        new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        var asker = new SceneObject("asker").AddComponent<Asker>();
        var cube = ShapeDrawer.CreateWireCubeMesh();
        var paint = new Material(Shader.Find("Hidden/ShapeDrawer"));
        paint.SetInt("_ZTest", 0);
        table.Ratio($"{Lines} lines and {Shapes} debug shapes, against drawing them at once", 2, DrawOurs, DrawBare, rounds: 60);
        table.Allocation("one steady frame of them", DrawOurs);

        void DrawOurs()
        {
            asker.Enabled = true;
            engine.RunFrames(1);
        }

        void DrawBare()
        {
            asker.Enabled = false;
            Camera.Finished += DrawAtOnce;
            engine.RunFrames(1);
            Camera.Finished -= DrawAtOnce;
        }

        void DrawAtOnce(Camera camera)
        {
            for (var i = 0; i < Lines; i++)
            {
                ImmediateDrawing.Color = ColorOf(i);
                ImmediateDrawing.Add(PlaceOf(i));
                ImmediateDrawing.Add(PlaceOf(i + 1));
            }

            ImmediateDrawing.Draw(camera, ImmediatePrimitive.Lines, paint);
            for (var i = 0; i < Shapes; i++)
            {
                paint.Color = ColorOf(i);
                ImmediateDrawing.Draw(camera, cube, Matrix4x4.CreateTranslation(PlaceOf(i)), paint);
            }

            paint.Color = Color.White;
        }
    }

    private static Vector3 PlaceOf(int i) => new(i % 50, i / 50, i % 7);

    private static Color ColorOf(int i) => i % 2 == 0 ? Color.Red : Color.Blue;

    private sealed class Asker : Component, IFrameUpdate
    {
        public void FrameUpdate()
        {
            for (var i = 0; i < Lines; i++)
            {
                ShapeDrawer.Line(PlaceOf(i), PlaceOf(i + 1), ColorOf(i));
            }

            for (var i = 0; i < Shapes; i++)
            {
                ShapeDrawer.WireCube(PlaceOf(i), Quaternion.Identity, Vector3.One, ColorOf(i));
            }
        }
    }
}
