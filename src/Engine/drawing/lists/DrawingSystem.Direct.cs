using System.Numerics;

namespace FleetEngine;

/// <summary>What is drawn at once instead of through a list: copies between pictures, and single meshes.</summary>
internal sealed partial class DrawingSystem
{
    /// <summary>The camera whose effect is running.</summary>
    public Camera? EffectCamera { get; set; }

    /// <summary>
    /// What a copy to a target covers: all of it, or the picture of the camera whose effect is running.
    /// </summary>
    public PixelArea AreaOf(RenderTexture? target) =>
        EffectCamera is { } camera && camera.Target == target ? camera.PixelArea
        : EngineObject.Exists(target) ? new PixelArea(0, 0, target.Width, target.Height)
        : new PixelArea(0, 0, App.ScreenWidth, App.ScreenHeight);

    /// <summary>A copy of what a camera's target shows; to be released.</summary>
    /// <param name="shrinking">So many pixels go into each of the copy, along both sides.</param>
    public RenderTexture CopyPicture(Camera camera, int shrinking = 1)
    {
        var area = camera.PixelArea;
        var copy = RenderTexture.Borrow(Math.Max(area.Width / shrinking, 1), Math.Max(area.Height / shrinking, 1));
        var target = Content.TargetOf(camera.Target);
        if (shrinking == 1)
        {
            Device.CopyToTexture(target, area, Content.NumberOf(copy));
        }
        else
        {
            Device.CopySmaller(target, area, Content.TargetOf(copy), copy.Width, copy.Height);
        }

        Content.ForgetUnits();
        return copy;
    }

    /// <summary>Copies a texture over a part of a target.</summary>
    public void Copy(Texture source, RenderTexture? target, PixelArea area, Material? material, int pass) =>
        DrawOver(target, area, BuiltInMeshes.FullScreen, Matrix4x4.Identity, material ?? BuiltInMaterials.Copy, pass,
            source);

    /// <summary>Draws a mesh whose vertices run from -1 to 1 over a part of a target.</summary>
    public void DrawOver(RenderTexture? target, PixelArea area, Mesh mesh, in Matrix4x4 place, Material material,
        int pass, Texture? texture) =>
        DrawNow(target, area, Matrix4x4.Identity, mesh, place, material, pass, texture);

    /// <summary>Draws a mesh at once, whatever else is still to come.</summary>
    public void DrawNow(RenderTexture? target, PixelArea area, in Matrix4x4 toClip, Mesh mesh, in Matrix4x4 place,
        Material material, int pass, Texture? texture)
    {
        Use(target, area, toClip, material, pass, texture);
        DrawNow(mesh, place);
    }

    /// <summary>Makes all ready for meshes that are drawn at once.</summary>
    public void Use(RenderTexture? target, PixelArea area, in Matrix4x4 toClip, Material material, int pass,
        Texture? texture)
    {
        Device.SetTarget(Content.TargetOf(target), area);
        BeginView(area.Width, area.Height);
        var passes = material.Shader.Passes;
        var chosen = passes[Math.Clamp(pass, 0, passes.Length - 1)];
        chosen.GetProgram(this, material.KeywordArray).Use(material.Properties, null, texture, toClip);
        Device.SetState(chosen.StateFor(material));
    }

    /// <summary>Draws a mesh as the last <see cref="Use"/> has it.</summary>
    public void DrawNow(Mesh mesh, in Matrix4x4 place)
    {
        Device.WritePlaces([place]);
        Draw(Content.NumberOf(mesh), 0, mesh.IndexCount, 0, 1);
    }

    public void Clear(RenderTexture texture)
    {
        Device.SetTarget(Content.TargetOf(texture), new PixelArea(0, 0, texture.Width, texture.Height));
        Device.Clear(Color.Clear, texture.HasDepth);
    }

    public void ReadPixels(RenderTexture? texture, PixelArea area, Span<Color32> pixels) =>
        Device.ReadPixels(Content.TargetOf(texture), area, pixels);
}
