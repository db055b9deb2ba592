using System.Numerics;

namespace FleetEngine;

/// <summary>Post-processing of the camera on the same object. Disabled effects cost no time.</summary>
public sealed class PostProcessing : Component, IPictureEffect
{
    private const int Levels = 3;

    private enum Pass
    {
        TakeBright,
        Shrink,
        Grow,
    }

    private readonly RenderTexture?[] levels = new RenderTexture?[Levels];
    private Material? material;
    private Material? adding;

    /// <summary>True to let bright areas glow beyond their edges.</summary>
    public bool HasBloom { get; set; } = true;

    int IPictureEffect.Shrinking => HasBloom ? 2 : 0;

    public void OnPicture(RenderTexture source, RenderTexture? destination)
    {
        material ??= new Material(Shader.Find("Hidden/Bloom"));
        Texture from = source;
        for (var i = 0; i < Levels; i++)
        {
            levels[i] = RenderTexture.Borrow(source.Width >> i + 1, source.Height >> i + 1);
            Graphics.Copy(from, levels[i], material, (int)(i == 0 ? Pass.TakeBright : Pass.Shrink));
            from = levels[i]!;
        }

        for (var i = Levels - 1; i > 0; i--)
        {
            Graphics.Copy(levels[i]!, levels[i - 1], material, (int)Pass.Grow);
            RenderTexture.Release(levels[i]);
        }

        adding ??= new Material(Shader.Find("Hidden/BloomAdd"));
        var drawing = DrawingSystem.Current;
        drawing.DrawOver(destination, drawing.AreaOf(destination), BuiltInMeshes.ScreenCells, Matrix4x4.Identity, adding, 0,
            levels[0]);
        RenderTexture.Release(levels[0]);
    }

    protected override void OnDestroyed()
    {
        Destroy(material);
        Destroy(adding);
    }
}
