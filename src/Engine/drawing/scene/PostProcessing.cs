/*
 * Adds a glow to the camera image by way of a chain of ever smaller temporary textures.
 * OnRenderImage extracts the bright parts of the source, shrinks them level by level, then draws
 * each level back into the next larger one and finally draws the largest over the destination.
 * Borrowed textures go back to the pool within the same call, while the two materials are kept
 * until the component is destroyed.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Post-processing of the camera on the same object. Disabled effects cost no time.</summary>
public sealed class PostProcessing : Component, IImageEffect
{
    private const int Levels = 3;

    private enum Pass
    {
        ExtractBright,
        Downsample,
        Upsample,
    }

    private readonly RenderTexture?[] levels = new RenderTexture?[Levels];
    private Material? bloomMaterial;
    private Material? addMaterial;

    /// <summary>True to let bright areas glow beyond their edges.</summary>
    public bool HasBloom { get; set; } = true;

    int IImageEffect.DownsampleFactor => HasBloom ? 2 : 0;

    public void OnRenderImage(RenderTexture source, RenderTexture? destination)
    {
        bloomMaterial ??= new Material(Shader.Find("Hidden/Bloom"));
        Texture previousLevel = source;
        for (var i = 0; i < Levels; i++)
        {
            // Addition binds tighter than the shift, so a width of 1920 gives 960, 480 and 240.
            levels[i] = RenderTexture.GetTemporary(source.Width >> i + 1, source.Height >> i + 1);
            Graphics.Copy(previousLevel, levels[i], bloomMaterial, (int)(i == 0 ? Pass.ExtractBright : Pass.Downsample));
            previousLevel = levels[i]!;
        }

        // Runs from the smallest level up, and stops before level 0, which the last draw still
        // needs.
        for (var i = Levels - 1; i > 0; i--)
        {
            Graphics.Copy(levels[i]!, levels[i - 1], bloomMaterial, (int)Pass.Upsample);
            RenderTexture.Release(levels[i]);
        }

        addMaterial ??= new Material(Shader.Find("Hidden/BloomAdd"));
        var drawing = DrawingSystem.Current;
        drawing.DrawInClipSpace(
            destination, drawing.GetTargetArea(destination), BuiltInMeshes.ScreenCells, Matrix4x4.Identity, addMaterial, 0,
            levels[0]);
        RenderTexture.Release(levels[0]);
    }

    protected override void OnDestroyed()
    {
        Destroy(bloomMaterial);
        Destroy(addMaterial);
    }
}
