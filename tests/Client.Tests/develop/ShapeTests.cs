/*
 * Tests ShapeDrawer by counting the draw calls that HeadlessGraphics reports. The constructor sets
 * up a main camera, a FrameActionRunner and a handler that raises drawCallCount. CountDrawCalls
 * resets the counter, hands an action to the runner and runs frames; the runner calls the action
 * inside the first of them, where shapes without a duration have to be added.
 * ShapeDrawer.isEnabled is static and therefore restored in Dispose.
 */
using System.Numerics;
using FleetEngine;
using XPlay;

namespace FleetClient.Tests.Develop;

public sealed class ShapeTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly HeadlessGraphics graphics;
    private readonly Camera camera;
    private readonly FrameActionRunner frameRunner;
    private int drawCallCount;

    public ShapeTests()
    {
        frameRunner = new SceneObject("asker").AddComponent<FrameActionRunner>();
        graphics = (HeadlessGraphics)host.Engine.Services.Graphics;
        graphics.Drawn += _ => drawCallCount++;
        // The tag matters: a camera without it draws no shapes unless it is a scene view.
        camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        // This frame passes before any test starts to count.
        host.RunFrames();
    }

    public void Dispose()
    {
        // A test that fails while the drawer is disabled would otherwise affect the tests after
        // it.
        ShapeDrawer.isEnabled = true;
        host.Dispose();
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(0.09f, 6)]
    public void ShapesAreDrawnForTheirDuration(float seconds, int expectedFrames)
    {
        // Three shapes are drawn once per frame. The three additional frames would raise the count
        // if a shape outlived its duration; a duration of 0 still gives one frame.
        Assert.Equal(3 * expectedFrames, CountDrawCalls(expectedFrames + 3, () =>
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
        // A shape added while the drawer is disabled is dropped; with its one second it would
        // otherwise add draws after the drawer is enabled again.
        ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red, 1f);
        Assert.Equal(0, CountDrawCalls(10));
        ShapeDrawer.isEnabled = true;
        // The earlier shapes are still there after ten disabled frames, although these last longer
        // than the 0.03 seconds suggest.
        Assert.Equal(2, CountDrawCalls(10));
    }

    [Fact]
    public void OnlyMainCameraAndSceneViewsDrawShapes()
    {
        camera.Owner.Tag = "";
        ShapeDrawer.Line(Vector3.Zero, Vector3.One, Color.Red, 0.05f);
        DebugLines.Add(Vector3.Zero, Vector3.One);
        // No camera qualifies, so nothing is drawn; the three draws after the switch show that
        // waiting shapes are not lost meanwhile.
        Assert.Equal(0, CountDrawCalls(5));
        camera.IsSceneView = true;
        Assert.Equal(3, CountDrawCalls(5));
    }

    [Fact]
    public void SuccessiveEqualShapesShareAPass()
    {
        // The result of this first run is ignored, so that program changes of the first use don't
        // count in the comparisons.
        CountPasses(Color.Red);
        Assert.Equal(1, CountPasses(Color.Red, Color.Red));
        Assert.Equal(2, CountPasses(Color.Red, Color.Blue));
        // Only neighbours share a pass. The two red shapes are separated by the blue one, and the
        // drawing order is kept.
        Assert.Equal(3, CountPasses(Color.Red, Color.Blue, Color.Red));

        int CountPasses(params Color[] colors)
        {
            var previousChanges = graphics.ProgramChanges;
            // Sharing a pass saves program changes, not draw calls: there is still one draw per
            // colour. The second frame adds none, as the shapes last a single frame.
            Assert.Equal(colors.Length, CountDrawCalls(2, () => Array.ForEach(colors, static color =>
                ShapeDrawer.WireCube(Vector3.Zero, Quaternion.Identity, Vector3.One, color))));
            return graphics.ProgramChanges - previousChanges;
        }
    }

    [Fact]
    public void EveryKindOfShapeIsDrawn()
    {
        var (position, rotation, size, color) = (Vector3.One, Quaternion.Identity, new Vector3(2), Color.Green);
        // The actions run one at a time, so a wrong count points at one kind of shape. The huge
        // value 1e9 given to WireArc must also end in a single draw.
        var drawActions = new Action[]
        {
            () => ShapeDrawer.Lines(new[] { position, size }, color),
            () => ShapeDrawer.PolyLine(new List<Vector3> { position, size }, color),
            () => ShapeDrawer.Ray(new Ray(position, size), color),
            () => ShapeDrawer.Matrix(Matrix4x4.Identity),
            () => ShapeDrawer.Arc(position, rotation, Vector3.UnitX, 90, 2, color),
            () => ShapeDrawer.WireArc(position, rotation, Vector3.UnitX, 20, 1e9f, 1, 2, color),
            () => ShapeDrawer.Quad(position, rotation, size, color),
            () => ShapeDrawer.WireQuad(position, rotation, size, color),
            () => ShapeDrawer.WireArrow(position, rotation, size, color),
            () => ShapeDrawer.Pyramid(position, rotation, size, color),
            () => ShapeDrawer.WirePyramid(position, rotation, size, color),
            () => ShapeDrawer.Sphere(position, rotation, size, color),
            () => ShapeDrawer.WireSphere(position, rotation, size, color),
            () => ShapeDrawer.Tube(position, rotation, size, color),
            () => ShapeDrawer.WireTube(position, rotation, size, color),
            () => ShapeDrawer.WireHemisphere(position, rotation, size, color),
            () => ShapeDrawer.Disc(position, rotation, 2, color),
            () => ShapeDrawer.WireDisc(position, rotation, 2, color),
            () => ShapeDrawer.Plane(new Plane(Vector3.UnitY, -3), position, size, color),
        };
        foreach (var drawShape in drawActions)
        {
            Assert.Equal(1, CountDrawCalls(2, drawShape));
        }

        // A wire capsule is put together from three draws, unlike the shapes above.
        Assert.Equal(3, CountDrawCalls(2, () => ShapeDrawer.WireCapsule(position, rotation, 1, 5, color)));
        // Null and empty point lists are accepted and draw nothing.
        Assert.Equal(0, CountDrawCalls(2, () => ShapeDrawer.Lines((Vector3[]?)null, color)));
        Assert.Equal(0, CountDrawCalls(2, () => ShapeDrawer.PolyLine(new List<Vector3>(), color)));
    }

    [Fact]
    public void ShapeMeshesHaveTheExpectedVertexCounts()
    {
        var vertexCounts = new[]
        {
            ShapeDrawer.CreateDiscMesh(), ShapeDrawer.CreatePlaneMesh(), ShapeDrawer.CreatePyramidMesh(),
            ShapeDrawer.CreateTubeMesh(), ShapeDrawer.CreateWireCubeMesh(), ShapeDrawer.CreateWireDiscMesh(),
            ShapeDrawer.CreateWireHemisphereMesh(), ShapeDrawer.CreateWirePyramidMesh(),
            ShapeDrawer.CreateWireSphereMesh(), ShapeDrawer.CreateWireTubeMesh(),
        }.Select(static mesh => mesh.VertexCount);
        // The order follows the array above. Wire meshes use two vertices per edge, so a cube has
        // 12 * 2 = 24 and a pyramid 8 * 2 = 16; the solid pyramid has 6 triangles, 18 vertices.
        Assert.Equal([192, 12, 18, 384, 24, 128, 386, 16, 390, 278], vertexCounts);
    }

    [Fact]
    public void ShapeDrawerIsRecreatedAfterDestruction()
    {
        ShapeDrawer.Disc(Vector3.Zero, Quaternion.Identity, 1, Color.Red, 5);
        Assert.Equal(1, CountDrawCalls(1));
        // The drawer lives on a scene object, so destroying that removes the first disc too,
        // although its five seconds aren't over.
        EngineObject.DestroyNow(SceneObject.Find("ShapeDrawer"));
        ShapeDrawer.Disc(Vector3.Zero, Quaternion.Identity, 1, Color.Red, 5);
        // One draw, not two: the new drawer knows only the second disc.
        Assert.Equal(1, CountDrawCalls(1));
    }

    /// <summary>Runs frames and returns the number of draw calls.</summary>
    /// <param name="frames">Number of frames.</param>
    /// <param name="drawShapes">Action that draws shapes in the first frame.</param>
    private int CountDrawCalls(int frames, Action? drawShapes = null)
    {
        drawCallCount = 0;
        // Without an action the runner does nothing, and the frames only draw what was added
        // earlier.
        frameRunner.Next = drawShapes;
        host.RunFrames(frames);
        return drawCallCount;
    }

    /// <summary>Runs an action within a frame: shapes of a single frame must be drawn during it.</summary>
    private sealed class FrameActionRunner : Component, IFrameUpdate
    {
        public Action? Next { get; set; }

        public void FrameUpdate()
        {
            Next?.Invoke();
            // Cleared after the call, or the action would add its shapes again in each following
            // frame.
            Next = null;
        }
    }
}
