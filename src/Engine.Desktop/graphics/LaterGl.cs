using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// Functions newer than OpenGL 1.1 that the window library doesn't provide correctly. Looked up on first use, which
/// requires an open window, because on Windows only its driver provides them.
/// </summary>
internal static unsafe partial class LaterGl
{
    public const int ReadTarget = 0x8CA8;
    public const int DrawTarget = 0x8CA9;
    public const int MostSamples = 0x8D57;

    private const int RenderBuffer = 0x8D41;
    private const int Nearest = 0x2600;

    private static readonly delegate* unmanaged<int, int, int, int, void> blendSeparate =
        (delegate* unmanaged<int, int, int, int, void>)Find("glBlendFuncSeparate");

    private static readonly delegate* unmanaged<int, uint*, void> genBuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");

    private static readonly delegate* unmanaged<int, uint*, void> deleteBuffers =
        (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");

    private static readonly delegate* unmanaged<int, uint, void> bindBuffer =
        (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");

    private static readonly delegate* unmanaged<int, int, int, int, int, void> storeSamples =
        (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");

    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> blit =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");

    private static readonly delegate* unmanaged<int, uint*, void> genSamplers =
        (delegate* unmanaged<int, uint*, void>)Find("glGenSamplers");

    private static readonly delegate* unmanaged<uint, int, int, void> samplerParameter =
        (delegate* unmanaged<uint, int, int, void>)Find("glSamplerParameteri");

    private static readonly delegate* unmanaged<int, uint, void> bindSampler =
        (delegate* unmanaged<int, uint, void>)Find("glBindSampler");

    public static void BlendFunctions(int sourceColor, int targetColor, int sourceAlpha, int targetAlpha) =>
        blendSeparate(sourceColor, targetColor, sourceAlpha, targetAlpha);

    /// <summary>Creates a sampler with nearest-neighbour filtering, which overrides the settings of the texture.</summary>
    public static uint CreateSharpSampler()
    {
        uint sampler;
        genSamplers(1, &sampler);
        samplerParameter(sampler, Rlgl.TEXTURE_MIN_FILTER, Nearest);
        samplerParameter(sampler, Rlgl.TEXTURE_MAG_FILTER, Nearest);
        return sampler;
    }

    /// <summary>Binds a sampler to the first texture unit. 0 uses the settings of the texture.</summary>
    public static void UseSampler(uint sampler) => bindSampler(0, sampler);

    /// <summary>Creates a multisampled renderbuffer.</summary>
    public static uint CreateBuffer(int samples, int storage, int width, int height)
    {
        uint buffer;
        genBuffers(1, &buffer);
        bindBuffer(RenderBuffer, buffer);
        storeSamples(RenderBuffer, samples, storage, width, height);
        return buffer;
    }

    public static void DeleteBuffer(uint buffer) => deleteBuffers(1, &buffer);

    /// <summary>Copies the colours from the bound read framebuffer to the bound draw framebuffer.</summary>
    public static void CopyColors(int width, int height) =>
        blit(0, 0, width, height, 0, 0, width, height, Gl.ColorBit, Nearest);

    /// <summary>Copies an area of the read framebuffer to the whole draw framebuffer, with linear filtering.</summary>
    public static void CopyScaled(PixelArea area, int width, int height) =>
        blit(area.X, area.Y, area.X + area.Width, area.Y + area.Height, 0, 0, width, height, Gl.ColorBit,
            Rlgl.TEXTURE_FILTER_LINEAR);

    private static nint Find(string function) => OperatingSystem.IsWindows()
        ? Gl.FindInDriver(function)
        : NativeLibrary.GetExport(Gl.Load(), function);
}
