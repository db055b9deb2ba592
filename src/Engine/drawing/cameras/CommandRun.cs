/*
 * Runs copies and draws for one camera, between textures, borrowed textures known by name, and the
 * camera's own picture. Sources are resolved by Read and targets by TargetOf, and the drawing
 * itself is left to the drawing system. The run owns what it borrows and its copy of the picture,
 * so it must be disposed when the commands are done.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Executes a command list for one image of a camera.</summary>
internal sealed class CommandRun(DrawingSystem system, Camera camera) : IDisposable
{
    private readonly Dictionary<PropertyId, RenderTexture> borrowed = [];
    private RenderTexture? copyOfCurrent;

    public void Borrow(PropertyId id, int width, int height, TextureFilter filter, TextureFormat format)
    {
        Return(id);
        borrowed[id] = RenderTexture.Borrow(width, height, hasDepth: false, format, filter);
    }

    public void Return(PropertyId id)
    {
        // Taking the entry out keeps Dispose from releasing the texture a second time; a name that
        // isn't borrowed is ignored.
        if (borrowed.Remove(id, out var texture))
        {
            RenderTexture.Release(texture);
        }
    }

    /// <summary>
    /// Returns the image as a texture. The camera's own image is copied, because it can't be read while it is drawn to.
    /// </summary>
    public Texture? Read(PictureSource source)
    {
        if (!source.IsCurrent)
        {
            return source.Texture ?? borrowed.GetValueOrDefault(source.Name!.Value);
        }

        // Commands may have drawn since the last copy, so a new one is made for each read and
        // replaces the old.
        RenderTexture.Release(copyOfCurrent);
        return copyOfCurrent = system.CopyPicture(camera);
    }

    public void Copy(PictureSource source, PictureSource target, Material? material, int pass)
    {
        // Reading comes first, so source and target can both be the current picture: the copy is
        // then drawn back over it.
        if (Read(source) is { } texture)
        {
            var (picture, area) = TargetOf(target);
            system.Copy(texture, picture, area, material, pass);
        }
    }

    public void Draw(Mesh mesh, in Matrix4x4 place, Material material, int pass, PictureSource target)
    {
        var (picture, area) = TargetOf(target);
        system.DrawOver(picture, area, mesh, place, material, pass, texture: null);
    }

    public void Dispose()
    {
        RenderTexture.Release(copyOfCurrent);
        foreach (var texture in borrowed.Values)
        {
            RenderTexture.Release(texture);
        }
    }

    private (RenderTexture? Picture, PixelArea Area) TargetOf(PictureSource target)
    {
        if (target.IsCurrent)
        {
            return (camera.Target, camera.PixelArea);
        }

        // Borrow must have run for a name used as a target; the lookup throws if it is missing,
        // while Read returns null.
        var picture = target.Texture as RenderTexture ?? borrowed[target.Name!.Value];
        return (picture, new PixelArea(0, 0, picture.Width, picture.Height));
    }
}
