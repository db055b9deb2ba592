/*
 * Carries out the commands of one CommandList on the image of one camera. Camera.RunHooks creates
 * an executor for each list, and the recorded commands call back into it in their order. Temporary
 * textures, held by name, and the latest copy of the camera's image live until they are replaced
 * or released, at the latest in Dispose.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Executes a command list for one image of a camera.</summary>
internal sealed class CommandListExecutor(DrawingSystem system, Camera camera) : IDisposable
{
    private readonly Dictionary<PropertyId, RenderTexture> temporaryTextures = [];
    private RenderTexture? cameraImageCopy;

    public void GetTemporary(PropertyId id, int width, int height, TextureFilter filter)
    {
        // A second request for the same name would otherwise overwrite the entry, and Dispose
        // could no longer release the first texture.
        ReleaseTexture(id);
        temporaryTextures[id] = RenderTexture.GetTemporary(width, height, filter: filter);
    }

    public void ReleaseTexture(PropertyId id)
    {
        if (temporaryTextures.Remove(id, out var texture))
        {
            RenderTexture.Release(texture);
        }
    }

    /// <summary>
    /// Returns the image as a texture. The camera's own image is copied, because it can't be read while it is drawn to.
    /// </summary>
    public Texture? Read(ImageSource source)
    {
        if (!source.IsCurrent)
        {
            // An unknown name gives null, which makes Copy do nothing.
            return source.Texture ?? temporaryTextures.GetValueOrDefault(source.Name!.Value);
        }

        // An earlier copy is given up here, so a texture returned for the current image is valid
        // until the next such read.
        RenderTexture.Release(cameraImageCopy);
        return cameraImageCopy = system.CopyImage(camera);
    }

    public void Copy(ImageSource source, ImageSource target, Material? material, int pass)
    {
        if (Read(source) is { } texture)
        {
            var (targetTexture, area) = GetTarget(target);
            system.Copy(texture, targetTexture, area, material, pass);
        }
    }

    public void Draw(Mesh mesh, in Matrix4x4 matrix, Material material, int pass, ImageSource target)
    {
        var (targetTexture, area) = GetTarget(target);
        system.DrawInClipSpace(targetTexture, area, mesh, matrix, material, pass, texture: null);
    }

    public void Dispose()
    {
        RenderTexture.Release(cameraImageCopy);
        foreach (var texture in temporaryTextures.Values)
        {
            RenderTexture.Release(texture);
        }
    }

    private (RenderTexture? Picture, PixelArea Area) GetTarget(ImageSource target)
    {
        if (target.IsCurrent)
        {
            return (camera.Target, camera.PixelArea);
        }

        // A target is stricter than a source: a texture must be a RenderTexture and a name must be
        // held at this moment, or this throws.
        var texture = target.Texture as RenderTexture ?? temporaryTextures[target.Name!.Value];
        return (texture, new PixelArea(0, 0, texture.Width, texture.Height));
    }
}
