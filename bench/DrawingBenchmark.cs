/*
 * Times the engine against DrawingBaseline on one scene of ships and beams, then measures what a
 * steady engine frame allocates once sky and post-processing are added. Run opens a real window
 * first and reports a skipped row if there is no display. BuildScene creates the engine's objects
 * from the same hull, positions and beam ends that the baseline receives, and the baseline copies
 * the scene's camera, so both sides show the same view.
 */
using System.Numerics;
using FleetEngine;
using FleetEngine.Desktop;

namespace FleetClient.Bench;

/// <summary>
/// Renders a typical battle scene with the engine. Baseline: the window library alone, with the same meshes and the same
/// simple shading. Both include presenting the frame.
/// </summary>
public sealed class DrawingBenchmark : IBenchmark
{
    private const int Ships = 200;
    private const int Beams = 500;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        EngineServices services;
        try
        {
            services = new EngineServices
            {
                Folders = Folders.CreateSubfolders(folder.Path),
                Window = new DesktopWindow("bench", usesMultisampling: false),
                Graphics = new DesktopGraphics(),
            };
            services.Window.Open();
        }
        catch (NoDisplayException)
        {
            table.Add("drawing", "skipped: there is no display");
            return;
        }

        using var engine = new EngineHost(services);
        var hull = new HullRecipe().BuildMesh("hull");
        // The fixed seed gives the same beams in each run, which keeps results comparable.
        var random = new Random(1);
        // The ships form a grid of 20 columns and 10 rows: ship 0 stands at x = -665, z = -200,
        // and ship 199 at x = 665, z = 610.
        var positions = Enumerable.Range(0, Ships)
            .Select(static i => new Vector3(i % 20 * 70 - 665, 0, i / 20 * 90 - 200)).ToArray();
        // Both ends can pick the same ship. The added unit in y keeps such a beam from having zero
        // length, which the baseline could not turn into a direction.
        var beams = Enumerable.Range(0, Beams)
            .Select(_ => (From: positions[random.Next(Ships)], To: positions[random.Next(Ships)] + Vector3.UnitY)).ToArray();

        var scene = BuildScene(hull, positions, beams);
        // The camera exists only once BuildScene has run, and the baseline needs its final
        // position and lens.
        var camera = Camera.All[0];
        var baseline = new DrawingBaseline(hull, positions, beams, camera);
        table.MeasureRatio(
            $"{Ships} ships and {Beams} beams, against a bare loop", 1.3, DrawWithEngine, DrawBaseline, rounds: 60);
        // Sky and post-processing come after the comparison because the baseline draws neither.
        camera.Owner.AddComponent<Skybox>().Material = new Material(Shader.Find("Scene/Space"));
        camera.Owner.AddComponent<PostProcessing>();
        table.MeasureAllocation("one steady frame of them, with sky and bloom", DrawWithEngine, warmUpCount: 60);
        EngineObject.DestroyNow(scene);

        void DrawWithEngine() => engine.RunFrames(1);

        void DrawBaseline()
        {
            // The baseline changes graphics state without the engine's knowledge, so the engine
            // must drop what it remembers before it draws again.
            baseline.DrawFrame();
            ((DesktopGraphics)services.Graphics).InvalidateState();
        }
    }

    private static SceneObject BuildScene(Mesh hull, Vector3[] positions, (Vector3 From, Vector3 To)[] beams)
    {
        var root = new SceneObject("scene");
        var camera = new SceneObject("camera", root.Transform).AddComponent<Camera>();
        (camera.FieldOfView, camera.Near, camera.Far) = (45, 1, 5000);
        camera.Transform.Position = new Vector3(0, 700, -900);
        camera.Transform.LookAt(new Vector3(0, 0, 150));

        var shipMaterial = new Material(Shader.Find("Scene/Plain"));
        foreach (var position in positions)
        {
            var ship = new SceneObject("ship", root.Transform);
            ship.Transform.Position = position;
            ship.AddComponent<MeshFilter>().SharedMesh = hull;
            ship.AddComponent<MeshRenderer>().SharedMaterial = shipMaterial;
        }

        var beamMaterial = new Material(Shader.Find("Effect/Additive"));
        foreach (var (from, to) in beams)
        {
            // The width of 3 set below matches the factor of 3 in DrawingBaseline.DrawFrame;
            // change both together.
            var beam = new SceneObject("beam", root.Transform).AddComponent<LineRenderer>();
            beam.SharedMaterial = beamMaterial;
            beam.PointCount = 2;
            beam.SetPoints([from, to]);
            (beam.StartWidth, beam.EndWidth) = (3, 3);
        }

        return root;
    }
}
