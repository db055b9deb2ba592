using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Tests.Develop;

public sealed class ShapeTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly HeadlessGraphics graphics;
    private readonly Camera camera;
    private readonly Asker asker;
    private int drawn;

    public ShapeTests()
    {
        asker = new SceneObject("asker").AddComponent<Asker>();
        graphics = (HeadlessGraphics)host.Engine.Services.Graphics;
        graphics.Drawn += _ => drawn++;
        camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        host.RunFrames();
    }

    public void Dispose()
    {
        ShapeDrawer.isEnabled = true;
        host.Dispose();
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(0.09f, 6)]
    public void ShapesAreDrawnForTheirDuration(float seconds, int frames)
    {
        Assert.Equal(3 * frames, Draw(frames + 3, () =>
        {
            ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red, seconds);
            ShapeDrawer.Ray(Vector3.Zero, Vector3.One, Color.Red, seconds, depthTest: true);
            ShapeDrawer.Cube(Vector3.Zero, Quaternion.Identity, Vector3.One, Color.Red, seconds);
        }));
    }

    [Fact]
    public void DisabledShapeDrawerFreezesItsShapes()
    {
        ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red, 0.03f);
        ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red);
        ShapeDrawer.isEnabled = false;
        ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red, 1f);
        Assert.Equal(0, Draw(10));
        ShapeDrawer.isEnabled = true;
        Assert.Equal(2, Draw(10));
    }

    [Fact]
    public void OnlyMainCameraAndSceneViewsDrawShapes()
    {
        camera.Owner.Tag = "";
        ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red, 0.05f);
        DebugLines.Add(Vector3.Zero, Vector3.One);
        Assert.Equal(0, Draw(5));
        camera.IsSceneView = true;
        Assert.Equal(3, Draw(5));
    }

    [Fact]
    public void SuccessiveEqualShapesShareAPass()
    {
        CountPasses(Color.Red);
        Assert.Equal(1, CountPasses(Color.Red, Color.Red));
        Assert.Equal(2, CountPasses(Color.Red, Color.Blue));
        Assert.Equal(3, CountPasses(Color.Red, Color.Blue, Color.Red));

        int CountPasses(params Color[] colors)
        {
            var before = graphics.ProgramChanges;
            Assert.Equal(colors.Length, Draw(2, () => Array.ForEach(colors, static color =>
                ShapeDrawer.WireCube(Vector3.Zero, Quaternion.Identity, Vector3.One, color))));
            return graphics.ProgramChanges - before;
        }
    }

    [Fact]
    public void EveryKindOfShapeIsDrawn()
    {
        var (place, turn, size, color) = (Vector3.One, Quaternion.Identity, new Vector3(2), Color.Green);
        var kinds = new Action[]
        {
            () => ShapeDrawer.Lines(new[] { place, size }, color),
            () => ShapeDrawer.PolyLine(new List<Vector3> { place, size }, color),
            () => ShapeDrawer.Ray(new Ray(place, size), color),
            () => ShapeDrawer.Matrix(Matrix4x4.Identity),
            () => ShapeDrawer.Arc(place, turn, Vector3.UnitX, 90, 2, color),
            () => ShapeDrawer.WireArc(place, turn, Vector3.UnitX, 20, 1e9f, 1, 2, color),
            () => ShapeDrawer.Quad(place, turn, size, color),
            () => ShapeDrawer.WireQuad(place, turn, size, color),
            () => ShapeDrawer.WireArrow(place, turn, size, color),
            () => ShapeDrawer.Pyramid(place, turn, size, color),
            () => ShapeDrawer.WirePyramid(place, turn, size, color),
            () => ShapeDrawer.Sphere(place, turn, size, color),
            () => ShapeDrawer.WireSphere(place, turn, size, color),
            () => ShapeDrawer.Tube(place, turn, size, color),
            () => ShapeDrawer.WireTube(place, turn, size, color),
            () => ShapeDrawer.WireHemisphere(place, turn, size, color),
            () => ShapeDrawer.Disc(place, turn, 2, color),
            () => ShapeDrawer.WireDisc(place, turn, 2, color),
            () => ShapeDrawer.Plane(new Plane(Vector3.UnitY, -3), place, size, color),
        };
        foreach (var kind in kinds)
        {
            Assert.Equal(1, Draw(2, kind));
        }

        Assert.Equal(3, Draw(2, () => ShapeDrawer.WireCapsule(place, turn, 1, 5, color)));
        Assert.Equal(0, Draw(2, () => ShapeDrawer.Lines((Vector3[]?)null, color)));
        Assert.Equal(0, Draw(2, () => ShapeDrawer.PolyLine(new List<Vector3>(), color)));
    }

    [Fact]
    public void ShapeMeshesHaveTheExpectedVertexCounts()
    {
        var corners = new[]
        {
            ShapeDrawer.CreateDiscMesh(), ShapeDrawer.CreatePlaneMesh(), ShapeDrawer.CreatePyramidMesh(),
            ShapeDrawer.CreateTubeMesh(), ShapeDrawer.CreateWireCubeMesh(), ShapeDrawer.CreateWireDiscMesh(),
            ShapeDrawer.CreateWireHemisphereMesh(), ShapeDrawer.CreateWirePyramidMesh(),
            ShapeDrawer.CreateWireSphereMesh(), ShapeDrawer.CreateWireTubeMesh(),
        }.Select(static mesh => mesh.VertexCount);
        Assert.Equal([192, 12, 18, 384, 24, 128, 386, 16, 390, 278], corners);
    }

    [Fact]
    public void ShapeDrawerIsRecreatedAfterDestruction()
    {
        ShapeDrawer.Disc(Vector3.Zero, Quaternion.Identity, 1, Color.Red, 5);
        Assert.Equal(1, Draw(1));
        EngineObject.DestroyNow(SceneObject.Find("ShapeDrawer"));
        ShapeDrawer.Disc(Vector3.Zero, Quaternion.Identity, 1, Color.Red, 5);
        Assert.Equal(1, Draw(1));
    }

    /// <summary>Runs frames and returns the number of draw calls.</summary>
    /// <param name="frames">Number of frames.</param>
    /// <param name="ask">Action that draws shapes in the first frame.</param>
    private int Draw(int frames, Action? ask = null)
    {
        drawn = 0;
        asker.Next = ask;
        host.RunFrames(frames);
        return drawn;
    }

    /// <summary>Runs an action within a frame: shapes of a single frame must be drawn during it.</summary>
    private sealed class Asker : Component, IFrameUpdate
    {
        public Action? Next { get; set; }

        public void FrameUpdate()
        {
            Next?.Invoke();
            Next = null;
        }
    }
}
