/*
 * Checks the arithmetic between anchors, offsets, sizes and world positions, and the conversion
 * between canvas units and screen pixels. Changes to a rect or its transform must show in the
 * other values at once, so the first two tests measure without running a frame after a change. The
 * tests with a scaler or a camera do run one, because the canvas takes its size and place from the
 * window or the view then.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class UiRectTests : IDisposable
{
    private readonly UiFixture ui = new();

    public void Dispose() => ui.Dispose();

    [Fact]
    public void AnchorsPivotAndSizeSetThePositionAtOnce()
    {
        var panel = UiRect.Of(new SceneObject("panel", ui.Canvas.Transform));
        panel.Fill(left: 100f, bottom: 50f, right: 200f);
        var child = UiRect.Of(new SceneObject("corner", panel.Transform));
        child.PlaceAt(Vector2.One, new Vector2(-10f, -20f), new Vector2(40f, 30f));

        // The canvas measures 1000 by 500, so the panel keeps 1000 - 100 - 200 by 500 - 50. Its
        // top right corner is at 800, 500, and the child's offset of -10, -20 leads to 790, 480.
        Assert.Equal(new Vector2(700f, 450f), panel.Size);
        Assert.Equal(new Vector3(790f, 480f, 0f), child.Transform.Position);

        panel.OffsetMax = new Vector2(-300f, 0f);
        Assert.Equal(new Vector3(690f, 480f, 0f), child.Transform.Position);

        child.SetAnchors(Vector2.Zero, Vector2.One);
        child.SetSize(new Vector2(50f, 50f));
        Assert.Equal(new Vector2(50f, 50f), child.Size);
        // With anchors stretched over the parent, SizeDelta is the difference from the parent's
        // size. The panel is now 600 by 450, so 50 by 50 needs -550, -400.
        Assert.Equal(new Vector2(-550f, -400f), child.SizeDelta);
    }

    [Fact]
    public void WritingTheTransformMovesTheAnchoredPosition()
    {
        var rect = ui.Add<Image>("a", new Rect(10f, 20f, 30f, 40f)).UiRect;
        rect.Transform.Position += new Vector3(5f, 0f, 7f);
        Assert.Equal(new Vector3(15f, 20f, 7f), rect.AnchoredPosition3D);

        var otherImage = ui.Add<Image>("b", new Rect(100f, 100f, 200f, 200f));
        rect.Transform.SetParent(otherImage.Transform);
        Assert.Equal(new Vector3(15f, 20f, 7f), rect.Transform.Position);
        // Changing the parent keeps the world position by default, so the anchored one becomes 15
        // - 100, 20 - 100.
        Assert.Equal(new Vector2(-85f, -80f), rect.AnchoredPosition);

        // With keepWorld false it is the other way round: the anchored position stays and the
        // object moves in the world.
        rect.Transform.SetParent(ui.Canvas.Transform, keepWorld: false);
        Assert.Equal(new Vector2(-85f, -80f), rect.AnchoredPosition);
    }

    [Theory]
    [InlineData(0f, 2000, 1000, 2532f, 1266f)]
    [InlineData(1f, 2000, 1000, 2340f, 1170f)]
    [InlineData(1f, 800, 600, 2080f, 1560f)]
    public void CanvasScalerKeepsTheWidthOrHeightOfTheDesign(float match, int width, int height, float x, float y)
    {
        ui.Canvas.Owner.AddComponent<CanvasScaler>().MatchWidthOrHeight = match;
        ui.Host.Engine.Window.Resize(width, height);
        ui.Host.RunFrames();
        Assert.Equal(x, ui.Canvas.UiRect.Width, 1);
        Assert.Equal(y, ui.Canvas.UiRect.Height, 1);

        var topRight = ui.Canvas.UiRect.ToScreen(ui.Canvas.UiRect.Rect.Max, null);
        Assert.Equal(new Vector2(width, height), new Vector2(MathF.Round(topRight.X), MathF.Round(topRight.Y)));
        Assert.Equal(y, ui.Canvas.ScreenToUnits(new Vector2(0f, height)).Y, 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CameraCanvasFillsTheView(bool isOrthographic)
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.IsOrthographic = isOrthographic;
        // Moved and turned, so the test passes only if the canvas follows the camera's position
        // and rotation.
        camera.Transform.SetPositionAndRotation(new Vector3(3f, 4f, 5f), Maths.Euler(10f, 20f, 0f));
        ui.Canvas.Mode = CanvasMode.Camera;
        ui.Canvas.Camera = camera;
        var rect = ui.Add<Image>("a", new Rect(100f, 50f, 30f, 40f)).UiRect;
        ui.Host.RunFrames();

        var screenPoint = rect.ToScreen(Vector2.Zero, camera);
        // Without a scaler one unit is one pixel, so the rect's origin at 100, 50 appears at that
        // pixel with either projection. Back from the screen, 110, 70 is 10, 20 inside the rect.
        Assert.Equal(100f, screenPoint.X, 0.05f);
        Assert.Equal(50f, screenPoint.Y, 0.05f);
        Assert.True(rect.TryGetLocalPoint(new Vector2(110f, 70f), camera, out var localPoint));
        Assert.Equal(10f, localPoint.X, 0.05f);
        Assert.Equal(20f, localPoint.Y, 0.05f);
    }
}
