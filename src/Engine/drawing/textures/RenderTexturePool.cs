/*
 * Keeps returned render textures so that later requests with the same size and format can reuse
 * them. GetTexture takes a match out of the list or creates a new texture, and Return puts it back
 * with the current frame number. Borrowed textures are not in the list, so DestroyUnused can't
 * destroy them.
 */
namespace FleetEngine;

/// <summary>Pool of temporary render textures. Destroys textures that were not used for some time.</summary>
internal sealed class RenderTexturePool
{
    private const int FramesToKeep = 60;

    private readonly List<(RenderTexture Texture, int Since)> unusedTextures = [];

    public RenderTexture GetTexture(
        int width, int height, bool hasDepth, TextureFormat format, TextureFilter filter, int samples)
    {
        // Searches from the most recently returned, so surplus textures at the front grow old
        // enough to be destroyed.
        for (var i = unusedTextures.Count - 1; i >= 0; i--)
        {
            var texture = unusedTextures[i].Texture;
            if (texture.Width == width && texture.Height == height && texture.HasDepth == hasDepth
                && texture.Format == format && texture.Samples == samples && EngineObject.Exists(texture))
            {
                unusedTextures.RemoveAt(i);
                ApplySettings(texture, filter);
                return texture;
            }
        }

        var newTexture = new RenderTexture(width, height, hasDepth, format, "borrowed", samples);
        ApplySettings(newTexture, filter);
        return newTexture;
    }

    public void Return(RenderTexture texture)
    {
        // A second return of the same texture is ignored. Listed twice, it could go to two
        // borrowers at once.
        for (var i = 0; i < unusedTextures.Count; i++)
        {
            if (unusedTextures[i].Texture == texture)
            {
                return;
            }
        }

        unusedTextures.Add((texture, Clock.Frame));
    }

    public void DestroyUnused()
    {
        // Runs backwards so that removing an entry doesn't shift those still to be checked.
        for (var i = unusedTextures.Count - 1; i >= 0; i--)
        {
            // A texture returned in frame 100 survives through frame 160 and can be destroyed from
            // 161.
            if (Clock.Frame - unusedTextures[i].Since > FramesToKeep)
            {
                EngineObject.DestroyNow(unusedTextures[i].Texture);
                unusedTextures.RemoveAt(i);
            }
        }
    }

    private static void ApplySettings(RenderTexture texture, TextureFilter filter)
    {
        if (texture.Filter != filter)
        {
            texture.Filter = filter;
        }

        if (texture.Wrap != TextureWrap.Clamp)
        {
            texture.Wrap = TextureWrap.Clamp;
        }
    }
}
