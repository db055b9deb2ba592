using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// Functions newer than OpenGL 1.1 that the window library doesn't provide correctly. Looked up on first use, which
/// requires an open window, because on Windows only its driver provides them.
/// </summary>
internal static unsafe partial class GlExtensions
{
    public const int ReadFramebuffer = 0x8CA8;
    public const int DrawFramebuffer = 0x8CA9;
    public const int MaxSamples = 0x8D57;

    private const int RenderBuffer = 0x8D41;
    private const int NearestFilter = 0x2600;

    private static readonly delegate* unmanaged<int, int, int, int, void> blendFuncSeparate =
        (delegate* unmanaged<int, int, int, int, void>)LoadFunction("glBlendFuncSeparate");

    private static readonly delegate* unmanaged<int, uint*, void> genRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)LoadFunction("glGenRenderbuffers");

    private static readonly delegate* unmanaged<int, uint*, void> deleteRenderbuffers =
        (delegate* unmanaged<int, uint*, void>)LoadFunction("glDeleteRenderbuffers");

    private static readonly delegate* unmanaged<int, uint, void> bindRenderbuffer =
        (delegate* unmanaged<int, uint, void>)LoadFunction("glBindRenderbuffer");

    private static readonly delegate* unmanaged<int, int, int, int, int, void> allocateMultisampled =
        (delegate* unmanaged<int, int, int, int, int, void>)LoadFunction("glRenderbufferStorageMultisample");

    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> blitFramebuffer =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)LoadFunction("glBlitFramebuffer");

    private static readonly delegate* unmanaged<int, uint*, void> genSamplers =
        (delegate* unmanaged<int, uint*, void>)LoadFunction("glGenSamplers");

    private static readonly delegate* unmanaged<uint, int, int, void> samplerParameter =
        (delegate* unmanaged<uint, int, int, void>)LoadFunction("glSamplerParameteri");

    private static readonly delegate* unmanaged<int, uint, void> bindSampler =
        (delegate* unmanaged<int, uint, void>)LoadFunction("glBindSampler");

    public static void SetBlendFunctions(int sourceColor, int targetColor, int sourceAlpha, int targetAlpha) =>
        blendFuncSeparate(sourceColor, targetColor, sourceAlpha, targetAlpha);

    /// <summary>Creates a sampler with nearest-neighbour filtering, which overrides the settings of the texture.</summary>
    public static uint CreateNearestSampler()
    {
        uint sampler;
        genSamplers(1, &sampler);
        samplerParameter(sampler, Rlgl.TEXTURE_MIN_FILTER, NearestFilter);
        samplerParameter(sampler, Rlgl.TEXTURE_MAG_FILTER, NearestFilter);
        return sampler;
    }

    /// <summary>Binds a sampler to the first texture unit. 0 uses the settings of the texture.</summary>
    public static void UseSampler(uint sampler) => bindSampler(0, sampler);

    /// <summary>Creates a multisampled renderbuffer.</summary>
    public static uint CreateRenderbuffer(int samples, int internalFormat, int width, int height)
    {
        uint buffer;
        genRenderbuffers(1, &buffer);
        bindRenderbuffer(RenderBuffer, buffer);
        allocateMultisampled(RenderBuffer, samples, internalFormat, width, height);
        return buffer;
    }

    public static void DeleteRenderbuffer(uint buffer) => deleteRenderbuffers(1, &buffer);

    /// <summary>Copies the colours from the bound read framebuffer to the bound draw framebuffer.</summary>
    public static void CopyColors(int width, int height) =>
        blitFramebuffer(0, 0, width, height, 0, 0, width, height, Gl.ColorBit, NearestFilter);

    /// <summary>Copies an area of the read framebuffer to the whole draw framebuffer, with linear filtering.</summary>
    public static void CopyScaled(PixelArea area, int width, int height) =>
        blitFramebuffer(area.X, area.Y, area.X + area.Width, area.Y + area.Height, 0, 0, width, height, Gl.ColorBit,
            Rlgl.TEXTURE_FILTER_LINEAR);

    private static nint LoadFunction(string function) => OperatingSystem.IsWindows()
        ? Gl.GetProcAddress(function)
        : NativeLibrary.GetExport(Gl.Load(), function);
}
