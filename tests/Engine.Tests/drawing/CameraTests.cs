/*
 * Checks the camera's projections with points whose place on the screen can be worked out by hand,
 * and also the culling frustum and the choice of the main camera. Each test first creates a host
 * and then adds cameras to new scene objects. The projection tests resize the window, because the
 * camera takes its aspect ratio from there. Viewport positions run from 0 to 1 across the view,
 * with the distance along the view direction as the third value.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class CameraTests
{
    /// <summary>The camera is at (0, 0, -10), looks along z and has an aspect ratio of 1.</summary>
    [Theory]
    [InlineData(false, 0, 0, 0, 0.5f, 0.5f, 10)]
    [InlineData(false, 10, -10, 0, 1, 0, 10)]
    [InlineData(false, 10, 5, 10, 0.75f, 0.625f, 20)]
    [InlineData(false, 10, 5, 10, 0.85f, 0.525f, 20, 0.2f, -0.2f)]
    [InlineData(false, 10, 5, -20, 0, 0.25f, -10)] // behind: mirrored, with a negative distance
    [InlineData(true, 5, -5, 30, 1, 0, 40)]
    [InlineData(true, 2.5f, 0, -20, 0.75f, 0.5f, -10)]
    public void WorldAndScreenConversionsAreInverse(
        bool isOrthographic, float x, float y, float z, float u, float v, float depth, float shiftX = 0, float shiftY = 0)
    {
        using var host = TestHost.Create();
        ((HeadlessWindow)host.Engine.Window).Resize(400, 400);
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.IsOrthographic, camera.FieldOfView, camera.Shift) = (isOrthographic, 90, new Vector2(shiftX, shiftY));
        // At 90 degrees, half the view's height equals the depth. The point (10, 5, 10) has depth
        // 20, so u = 0.5 + 10 / 40 = 0.75 and v = 0.5 + 5 / 40 = 0.625. A shift of 0.2 adds half
        // of itself, 0.1.
        camera.Transform.Position = new Vector3(0, 0, -10);
        var worldPosition = new Vector3(x, y, z);

        AssertNear(new Vector3(u, v, depth), camera.WorldToViewport(worldPosition));
        AssertNear(new Vector3(u * 400, v * 400, depth), camera.WorldToScreen(worldPosition));
        AssertNear(worldPosition, camera.ScreenToWorld(camera.WorldToScreen(worldPosition)));
        // A ray runs forward from the camera, so it cannot reach a point with a negative depth.
        if (depth > 0)
        {
            var ray = camera.ScreenToRay(new Vector2(u, v) * 400);
            AssertNear(worldPosition, ray.GetPoint(Vector3.Distance(ray.Origin, worldPosition)));
        }
    }

    [Theory]
    [InlineData(800, 400, 0.75f, 1f)] // wide enough: the vertical field of view is unchanged
    [InlineData(400, 400, 1f, 0.75f)]
    public void NarrowScreenKeepsTheHorizontalFieldOfView(int width, int height, float u, float v)
    {
        using var host = TestHost.Create();
        ((HeadlessWindow)host.Engine.Window).Resize(width, height);
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.FieldOfView, camera.LeastAspect) = (90, 2);

        // At aspect 2, x = 10 at depth 10 gives 0.5 + 10 / 40 = 0.75. At aspect 1 the width is
        // kept and the height doubles instead, so x = 20 is on the edge and y = 10 drops from 1 to
        // 0.75.
        Assert.Equal(u, camera.WorldToViewport(new Vector3(width == height ? 20 : 10, 0, 10)).X, 1e-4f);
        Assert.Equal(v, camera.WorldToViewport(new Vector3(0, 10, 10)).Y, 1e-4f);
    }

    [Fact]
    public void FrustumRejectsBoxesOutsideTheView()
    {
        using var host = TestHost.Create();
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.Near, camera.Far) = (1, 100);
        // Turned this way the camera looks along positive x, so the x values below are depths.
        camera.Transform.Euler = new Vector3(0, 90, 0);
        var frustum = new Frustum(camera.WorldToClip);

        Assert.True(frustum.Intersects(new Bounds(new Vector3(50, 0, 0), Vector3.One)));
        // This box and the next have their centres outside the range from 1 to 100 but reach its
        // ends, which counts as visible.
        Assert.True(frustum.Intersects(new Bounds(new Vector3(0, 0, 0), new Vector3(2))));
        Assert.True(frustum.Intersects(new Bounds(new Vector3(101, 0, 0), new Vector3(2))));
        Assert.False(frustum.Intersects(new Bounds(new Vector3(104, 0, 0), new Vector3(2))));
        Assert.False(frustum.Intersects(new Bounds(new Vector3(-5, 0, 0), new Vector3(2))));
        Assert.False(frustum.Intersects(new Bounds(new Vector3(10, 40, 0), new Vector3(2))));
    }

    [Fact]
    public void MainCameraIsTheActiveTaggedOne()
    {
        using var host = TestHost.Create();
        new SceneObject("other").AddComponent<Camera>().Depth = -1;
        var mainCamera = new SceneObject("main") { Tag = "MainCamera" }.AddComponent<Camera>();
        Assert.Same(mainCamera, Camera.Main);

        mainCamera.Owner.Active = false;
        Assert.Null(Camera.Main);
        // Active again, so that the last null can come only from the destruction, which takes
        // effect without another frame.
        mainCamera.Owner.Active = true;
        EngineObject.Destroy(mainCamera.Owner);
        Assert.Null(Camera.Main);
    }

    /// <summary>
    /// The tolerance grows with the expected length, because float errors do: 0.001 at the origin,
    /// about 0.28 for (200, 200, 10).
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(
            Vector3.Distance(expected, actual) < 1e-3f * (1 + expected.Length()), $"{actual} is not {expected}.");
}
