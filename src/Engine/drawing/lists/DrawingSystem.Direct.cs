using System.Numerics;

namespace FleetEngine;

/// <summary>Immediate drawing without a draw list: image copies and single meshes.</summary>
internal sealed partial class DrawingSystem
{
    /// <summary>The camera whose <see cref="IImageEffect"/> is running. Null if none is.</summary>
    public Camera? EffectCamera { get; set; }

    /// <summary>
    /// Area that a copy to a target fills: the image of the camera whose effect is running, otherwise the whole target.
    /// </summary>
    public PixelArea GetTargetArea(RenderTexture? target) =>
        EffectCamera is { } camera && camera.Target == target ? camera.PixelArea
        : EngineObject.Exists(target) ? new PixelArea(0, 0, target.Width, target.Height)
        : new PixelArea(0, 0, App.ScreenWidth, App.ScreenHeight);

    /// <summary>Copies the current image of a camera. The caller must release the texture.</summary>
    /// <param name="downsampleFactor">Factor by which width and height are reduced.</param>
    public RenderTexture CopyImage(Camera camera, int downsampleFactor = 1)
    {
        var area = camera.PixelArea;
        var copy =
            RenderTexture.GetTemporary(Math.Max(area.Width / downsampleFactor, 1), Math.Max(area.Height / downsampleFactor, 1));
        var target = Content.GetTargetId(camera.Target);
        if (downsampleFactor == 1)
        {
            Device.CopyToTexture(target, area, Content.GetDeviceId(copy));
        }
        else
        {
            Device.CopyDownscaled(target, area, Content.GetTargetId(copy), copy.Width, copy.Height);
        }

        Content.ClearBoundTextures();
        return copy;
    }

    /// <summary>Copies a texture to an area of a target.</summary>
    public void Copy(Texture source, RenderTexture? target, PixelArea area, Material? material, int pass) =>
        DrawInClipSpace(target, area, BuiltInMeshes.FullScreen, Matrix4x4.Identity, material ?? BuiltInMaterials.Copy, pass,
            source);

    /// <summary>Draws a mesh in clip space (from -1 to 1) to an area of a target.</summary>
    public void DrawInClipSpace(RenderTexture? target, PixelArea area, Mesh mesh, in Matrix4x4 matrix, Material material,
        int pass, Texture? texture) =>
        DrawNow(target, area, Matrix4x4.Identity, mesh, matrix, material, pass, texture);

    /// <summary>Draws a mesh immediately, independent of the draw lists.</summary>
    public void DrawNow(RenderTexture? target, PixelArea area, in Matrix4x4 worldToClip, Mesh mesh, in Matrix4x4 matrix,
        Material material, int pass, Texture? texture)
    {
        SelectPass(target, area, worldToClip, material, pass, texture);
        DrawNow(mesh, matrix);
    }

    /// <summary>
    /// Selects target, material pass and matrix for the following <see cref="DrawNow(Mesh, in Matrix4x4)"/> calls.
    /// </summary>
    public void SelectPass(RenderTexture? target, PixelArea area, in Matrix4x4 worldToClip, Material material, int pass,
        Texture? texture)
    {
        Device.SetTarget(Content.GetTargetId(target), area);
        BeginView(area.Width, area.Height);
        var passes = material.Shader.Passes;
        var selectedPass = passes[Math.Clamp(pass, 0, passes.Length - 1)];
        selectedPass.GetProgram(this, material.KeywordArray).Bind(material.Properties, null, texture, worldToClip);
        Device.SetState(selectedPass.GetRenderState(material));
    }

    /// <summary>Draws a mesh with the settings of the last <see cref="SelectPass"/> call.</summary>
    public void DrawNow(Mesh mesh, in Matrix4x4 matrix)
    {
        Device.WriteInstances([matrix]);
        Draw(Content.GetDeviceId(mesh), 0, mesh.IndexCount, 0, 1);
    }

    public void Clear(RenderTexture texture)
    {
        Device.SetTarget(Content.GetTargetId(texture), new PixelArea(0, 0, texture.Width, texture.Height));
        Device.Clear(Color.Clear, texture.HasDepth);
    }

    public void ReadPixels(RenderTexture? texture, PixelArea area, Span<Color32> pixels) =>
        Device.ReadPixels(Content.GetTargetId(texture), area, pixels);
}
