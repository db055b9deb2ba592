/*
 * Covers three visual components: the blurred screen capture, the colour gradient and the text
 * with fixed spaces. The capture test needs a camera with a target of known size and frames that
 * run between its steps, while the other two call their component directly and read the result at
 * once.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ScreenEffectTests : IDisposable
{
    private readonly ClientServicesFixture shell = new();

    public void Dispose() => shell.Dispose();

    [Fact]
    public void ScreenIsCapturedOnceAtReducedSize()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Target = new RenderTexture(1920, 1080);
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
        var blurredScreen = new SceneObject("screen", canvas.Transform).AddComponent<StaticBluredScreen>();
        blurredScreen.m_DesamplingRate = StaticBluredScreen.DesamplingRate.x2;
        (blurredScreen.m_EffectMaterial, blurredScreen.m_Iterations, blurredScreen.blur) =
            (new Material(Shader.Find("Hidden/StaticBlur")), 3, 7f);
        // The setter limits the blur, so 7 becomes 4.
        Assert.Equal(4f, blurredScreen.blur);

        shell.RunFrames();
        blurredScreen.Capture();
        // Capture only requests the picture, which becomes available in the frames that follow.
        Assert.Null(blurredScreen.Picture);
        shell.RunFrames(2);
        // Halving 1920 x 1080 gives 960 x 540, and each side then goes to the nearest power of
        // two: 1024 and 512.
        Assert.Equal((1024, 512), (blurredScreen.Picture!.Width, blurredScreen.Picture.Height));
        Assert.Equal(canvas.UiRect.Size, blurredScreen.UiRect.Size);

        // The picture is cropped to its centre, not squeezed, if its area has become square.
        var edgeWatcher = blurredScreen.Owner.AddComponent<EdgeWatcher>();
        blurredScreen.UiRect.SetSize(new Vector2(1000f));
        shell.RunFrames();
        // The crop follows the screen's proportions, not those of the 1024 x 512 picture. A square
        // area shows 1080 / 1920 = 0.5625 of the width, which leaves 0.21875 on each side.
        Assert.Equal((1f - 1080f / 1920f) / 2f, edgeWatcher.Left, 0.001f);
        blurredScreen.Release();
        Assert.Null(blurredScreen.Picture);
    }

    /// <summary>
    /// The offset shifts the gradient to the right. At 0.5, the left edge stays at the start value
    /// 0 and the right edge reaches only 1 - 0.5 = 0.5.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 1f)]
    [InlineData(0.5f, 0f, 0.5f)]
    public void GradientSpansTheWholeGraphic(float offset, float expectedLeft, float expectedRight)
    {
        var gradient = new SceneObject("graphic").AddComponent<Gradient>();
        (gradient.Offset, gradient.BlendMode) = (offset, Gradient.Blend.Override);
        var mesh = new UiMesh();
        mesh.AddQuad(new Rect(-50f, 0f, 100f, 10f), default, Color32.White);
        gradient.ModifyMesh(mesh);
        // Vertices 0 and 2 are opposite corners of the quad, so they give the colours at its left
        // and right edges.
        Color firstColor = mesh.Vertices[0].Color, lastColor = mesh.Vertices[2].Color;
        Assert.Equal(expectedLeft, firstColor.R, 0.01f);
        Assert.Equal(expectedRight, lastColor.R, 0.01f);
    }

    [Fact]
    public void SpaceTextUsesNoBreakSpaces()
    {
        var text = new SceneObject("text").AddComponent<TextCus>();
        text.Owner.AddComponent<SpaceTextComponent>();
        text.text = "A B";
        Assert.Equal("A\u00A0B", text.text);
    }

    /// <summary>Records the left texture coordinate of a graphic.</summary>
    private sealed class EdgeWatcher : Component, IMeshModifier
    {
        public float Left { get; private set; }

        public void ModifyMesh(UiMesh mesh) => Left = mesh.Vertices[0].Uv0.X;
    }
}
