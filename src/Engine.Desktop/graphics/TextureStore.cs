/*
 * Creates OpenGL textures, uploads pixels to them and sets their filter and wrap mode, with the
 * OpenGL id as the only handle. Trilinear sampling puts a texture in the set of mipmapped ones,
 * from then on WritePixels rebuilds its mipmaps after each upload, and Delete takes it out again.
 * The methods bind the texture they work on and don't restore the previous binding.
 */
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Textures by their OpenGL id.</summary>
internal sealed unsafe class TextureStore
{
    /// <summary>Ids of the textures with mipmaps, which must be updated after every change.</summary>
    private readonly HashSet<int> mipmappedTextures = [];

    /// <summary>
    /// Allocates the storage without defined contents. OpenGL's default minifying filter expects
    /// mipmaps, so call SetSampling before drawing with the texture.
    /// </summary>
    public int CreateTexture(int width, int height, TextureFormat format)
    {
        uint texture;
        Gl.GenTextures(1, &texture);
        Gl.BindTexture(Gl.Texture2D, texture);
        if (format == TextureFormat.R11G11B10Float)
        {
            Gl.TexImage2D(Gl.Texture2D, 0, Gl.R11G11B10, width, height, 0, Gl.Rgb, Gl.Float, null);
        }
        else if (format == TextureFormat.Coverage)
        {
            // Stores one byte per pixel. The swizzle makes shaders read white with that byte as
            // alpha, so 128 becomes about (1, 1, 1, 0.5).
            Gl.TexImage2D(Gl.Texture2D, 0, Gl.R8, width, height, 0, Gl.Red, Gl.UnsignedByte, null);
            Gl.TexParameter(Gl.Texture2D, Gl.SwizzleRed, Gl.One);
            Gl.TexParameter(Gl.Texture2D, Gl.SwizzleGreen, Gl.One);
            Gl.TexParameter(Gl.Texture2D, Gl.SwizzleBlue, Gl.One);
            Gl.TexParameter(Gl.Texture2D, Gl.SwizzleAlpha, Gl.Red);
        }
        else
        {
            Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        }

        return (int)texture;
    }

    public void WritePixels(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels)
    {
        Gl.BindTexture(Gl.Texture2D, (uint)texture);
        var pixelFormat = format == TextureFormat.Coverage ? Gl.Red : Gl.Rgba;
        fixed (byte* start = pixels)
        {
            // OpenGL only gets a pointer, so the span must cover the whole area.
            Gl.TexSubImage2D(Gl.Texture2D, 0, area.X, area.Y, area.Width, area.Height, pixelFormat, Gl.UnsignedByte, start);
        }

        if (mipmappedTextures.Contains(texture))
        {
            GenerateMipmaps(texture);
        }
    }

    public void SetSampling(int texture, TextureFilter filter, TextureWrap wrap)
    {
        Gl.BindTexture(Gl.Texture2D, (uint)texture);
        var baseFilter = filter == TextureFilter.Point ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        // Only the minifying filter can use mipmaps, so trilinear textures are magnified with the
        // linear filter.
        Gl.TexParameter(Gl.Texture2D, Rlgl.TEXTURE_MIN_FILTER,
            filter == TextureFilter.Trilinear ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : baseFilter);
        Gl.TexParameter(Gl.Texture2D, Rlgl.TEXTURE_MAG_FILTER, baseFilter);
        var wrapMode = wrap switch
        {
            TextureWrap.Repeat => Rlgl.TEXTURE_WRAP_REPEAT,
            TextureWrap.Mirror => Rlgl.TEXTURE_WRAP_MIRROR_REPEAT,
            _ => Rlgl.TEXTURE_WRAP_CLAMP,
        };
        Gl.TexParameter(Gl.Texture2D, Rlgl.TEXTURE_WRAP_S, wrapMode);
        Gl.TexParameter(Gl.Texture2D, Rlgl.TEXTURE_WRAP_T, wrapMode);
        // Add returns false for a known texture, whose mipmaps are already up to date.
        if (filter == TextureFilter.Trilinear && mipmappedTextures.Add(texture))
        {
            GenerateMipmaps(texture);
        }
    }

    public void Delete(int texture)
    {
        var textureId = (uint)texture;
        Gl.DeleteTextures(1, &textureId);
        // OpenGL may reuse the id, and a new texture must not inherit the entry.
        mipmappedTextures.Remove(texture);
    }

    /// <summary>
    /// Creates the mipmaps. The library uses size and format only to count them, so the real ones aren't needed.
    /// </summary>
    private static void GenerateMipmaps(int texture)
    {
        var mipmapCount = 0;
        Rlgl.GenTextureMipmaps((uint)texture, 1, 1, PixelFormat.UncompressedR8G8B8A8, &mipmapCount);
    }
}
