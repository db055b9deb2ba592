using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ScreenEffectTests : IDisposable
{
    private readonly ShellFixture shell = new();

    public void Dispose() => shell.Dispose();

    [Fact]
    public void ScreenIsCapturedOnceAtReducedSize()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Target = new RenderTexture(1920, 1080);
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
        var screen = new SceneObject("screen", canvas.Transform).AddComponent<StaticBluredScreen>();
        screen.m_DesamplingRate = StaticBluredScreen.DesamplingRate.x2;
        (screen.m_EffectMaterial, screen.m_Iterations, screen.blur) = (new Material(Shader.Find("Hidden/StaticBlur")), 3, 7f);
        Assert.Equal(4f, screen.blur);

        shell.RunFrames();
        screen.Capture();
        Assert.Null(screen.Picture);
        shell.RunFrames(2);
        Assert.Equal((1024, 512), (screen.Picture!.Width, screen.Picture.Height));
        Assert.Equal(canvas.UiRect.Size, screen.UiRect.Size);

        // The picture is cropped to its centre, not squeezed, if its area has become square.
        var edge = screen.Owner.AddComponent<EdgeWatcher>();
        screen.UiRect.SetSize(new Vector2(1000f));
        shell.RunFrames();
        Assert.Equal((1f - 1080f / 1920f) / 2f, edge.Left, 0.001f);
        screen.Release();
        Assert.Null(screen.Picture);
    }

    [Theory]
    [InlineData(0f, 0f, 1f)]
    [InlineData(0.5f, 0f, 0.5f)]
    public void GradientSpansTheWholeGraphic(float offset, float left, float right)
    {
        var gradient = new SceneObject("graphic").AddComponent<Gradient>();
        (gradient.Offset, gradient.BlendMode) = (offset, Gradient.Blend.Override);
        var mesh = new UiMesh();
        mesh.AddQuad(new Rect(-50f, 0f, 100f, 10f), default, Color32.White);
        gradient.ModifyMesh(mesh);
        Color first = mesh.Vertices[0].Color, last = mesh.Vertices[2].Color;
        Assert.Equal(left, first.R, 0.01f);
        Assert.Equal(right, last.R, 0.01f);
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
