namespace FleetEngine;

/// <summary>Pool of temporary render textures. Destroys textures that were not used for some time.</summary>
internal sealed class RenderTexturePool
{
    private const int FramesToKeep = 60;

    private readonly List<(RenderTexture Texture, int Since)> idle = [];

    public RenderTexture Borrow(
        int width, int height, bool hasDepth, TextureFormat format, TextureFilter filter, int samples)
    {
        for (var i = idle.Count - 1; i >= 0; i--)
        {
            var texture = idle[i].Texture;
            if (texture.Width == width && texture.Height == height && texture.HasDepth == hasDepth
                && texture.Format == format && texture.Samples == samples && EngineObject.Exists(texture))
            {
                idle.RemoveAt(i);
                Prepare(texture, filter);
                return texture;
            }
        }

        var made = new RenderTexture(width, height, hasDepth, format, "borrowed", samples);
        Prepare(made, filter);
        return made;
    }

    public void Return(RenderTexture texture)
    {
        for (var i = 0; i < idle.Count; i++)
        {
            if (idle[i].Texture == texture)
            {
                return;
            }
        }

        idle.Add((texture, Clock.Frame));
    }

    public void Tidy()
    {
        for (var i = idle.Count - 1; i >= 0; i--)
        {
            if (Clock.Frame - idle[i].Since > FramesToKeep)
            {
                EngineObject.DestroyNow(idle[i].Texture);
                idle.RemoveAt(i);
            }
        }
    }

    private static void Prepare(RenderTexture texture, TextureFilter filter)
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
