/*
 * Draws the same lines and wire cubes in two ways and compares a frame of each. In a requested
 * frame ShapeSource asks ShapeDrawer for each shape; in a baseline frame it is disabled, and a
 * handler of Camera.Finished draws them itself. Both ways take positions and colors from the same
 * two functions, so the picture to draw is the same.
 */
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
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        var shapeSource = new SceneObject("asker").AddComponent<ShapeSource>();
        var cube = ShapeDrawer.CreateWireCubeMesh();
        var material = new Material(Shader.Find("Hidden/ShapeDrawer"));
        material.SetInt("_ZTest", 0);
        table.MeasureRatio(
            $"{Lines} lines and {Shapes} debug shapes, against drawing them at once", 2, DrawRequested, DrawBaseline, rounds: 60);
        table.MeasureAllocation("one steady frame of them", DrawRequested);

        void DrawRequested()
        {
            // Each of the two frame functions sets this itself, so neither depends on which one
            // ran before.
            shapeSource.Enabled = true;
            engine.RunFrames(1);
        }

        void DrawBaseline()
        {
            shapeSource.Enabled = false;
            // Attached for this one frame only. If it stayed, the requested frames would draw the
            // shapes a second time.
            Camera.Finished += DrawDirectly;
            engine.RunFrames(1);
            Camera.Finished -= DrawDirectly;
        }

        void DrawDirectly(Camera camera)
        {
            for (var i = 0; i < Lines; i++)
            {
                // Set before both end points, so that the whole line has one color. The points of
                // all lines collect here and go out in a single Draw.
                ImmediateDrawing.Color = GetColor(i);
                ImmediateDrawing.Add(GetPosition(i));
                ImmediateDrawing.Add(GetPosition(i + 1));
            }

            ImmediateDrawing.Draw(camera, ImmediatePrimitive.Lines, material);
            for (var i = 0; i < Shapes; i++)
            {
                material.Color = GetColor(i);
                ImmediateDrawing.Draw(camera, cube, Matrix4x4.CreateTranslation(GetPosition(i)), material);
            }

            // The lines use the same material, so without this the next frame would start with the
            // blue of the last cube.
            material.Color = Color.White;
        }
    }

    /// <summary>
    /// Winds through rows of 50: i = 123 gives (23, 2, 4). The line from i = 49 leads from the end
    /// of a row back to the start of the next.
    /// </summary>
    private static Vector3 GetPosition(int i) => new(i % 50, i / 50, i % 7);

    private static Color GetColor(int i) => i % 2 == 0 ? Color.Red : Color.Blue;

    private sealed class ShapeSource : Component, IFrameUpdate
    {
        public void FrameUpdate()
        {
            for (var i = 0; i < Lines; i++)
            {
                ShapeDrawer.Line(GetPosition(i), GetPosition(i + 1), GetColor(i));
            }

            for (var i = 0; i < Shapes; i++)
            {
                ShapeDrawer.WireCube(GetPosition(i), Quaternion.Identity, Vector3.One, GetColor(i));
            }
        }
    }
}
