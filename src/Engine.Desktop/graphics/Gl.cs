/*
 * Binds functions of the system's OpenGL library and names the constants that they take. The
 * imports use a made-up library name, which the resolver registered by the static constructor
 * turns into the real library of the platform. GlExtensions builds on this class: it gets newer
 * functions through GetProcAddress on Windows and from the library returned by Load elsewhere. The
 * calls act on the current OpenGL context of the calling thread, so a window must be open first.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// OpenGL 1.1 functions that the window library doesn't provide: stencil masks, combined depth and stencil buffers, 32-bit
/// indices and copies between framebuffers.
/// </summary>
internal static unsafe partial class Gl
{
    /// <summary>
    /// The values go to the driver unchanged, so they must equal those of the OpenGL headers.
    /// </summary>
    public const int Points = 0;
    public const int Lines = 1;
    public const int Triangles = 4;
    public const int UnsignedByte = 0x1401;
    public const int UnsignedShort = 0x1403;
    public const int UnsignedInt = 0x1405;
    public const int Float = 0x1406;
    public const int One = 1;
    public const int Red = 0x1903;
    public const int Rgb = 0x1907;
    public const int Rgba = 0x1908;
    public const int Rgba8 = 0x8058;
    public const int R8 = 0x8229;
    public const int R11G11B10 = 0x8C3A;
    public const int Depth24Stencil8 = 0x88F0;
    public const int DepthStencil = 0x84F9;
    public const int UnsignedInt24And8 = 0x84FA;

    public const int Texture2D = 0x0DE1;
    public const int SwizzleRed = 0x8E42;
    public const int SwizzleGreen = 0x8E43;
    public const int SwizzleBlue = 0x8E44;
    public const int SwizzleAlpha = 0x8E45;
    public const int StencilTest = 0x0B90;
    public const int DepthTest = 0x0B71;
    public const int CullFace = 0x0B44;
    public const int Blend = 0x0BE2;
    /// <summary>
    /// Lets the vertex shader set the size of points.
    /// </summary>
    public const int ProgramPointSize = 0x8642;
    public const int ScissorTest = 0x0C11;
    /// <summary>
    /// For GetInteger: the sample count of the bound framebuffer.
    /// </summary>
    public const int Samples = 0x80A9;

    /// <summary>
    /// The bits can be combined for Clear: colour, depth and stencil together are 0x4500.
    /// </summary>
    public const int ColorBit = 0x4000;
    public const int DepthBit = 0x0100;
    public const int StencilBit = 0x0400;

    public const int Clockwise = 0x0900;
    public const int Front = 0x0404;
    public const int Back = 0x0405;
    public const int LessOrEqual = 0x0203;
    public const int Always = 0x0207;
    public const int Equal = 0x0202;
    public const int GreaterOrEqual = 0x0206;
    public const int Keep = 0x1E00;
    public const int Replace = 0x1E01;
    /// <summary>
    /// Increase stops at the highest stencil value and Decrease at 0; neither wraps around.
    /// </summary>
    public const int Increase = 0x1E02;
    public const int Decrease = 0x1E03;

    public const int Renderer = 0x1F01;

    private const int InternalFormat = 0x1003;
    /// <summary>
    /// Not a file name. It must be the same in each import and in ResolveLibrary, or the runtime
    /// would search for a library of this name.
    /// </summary>
    private const string Library = "system OpenGL";

    /// <summary>
    /// Runs before the first import is called. An assembly can have only one resolver; registering
    /// a second one throws.
    /// </summary>
    static Gl() => NativeLibrary.SetDllImportResolver(typeof(Gl).Assembly, ResolveLibrary);

    /// <summary>
    /// Returning 0 leaves other libraries of the assembly to the normal search of the runtime.
    /// </summary>
    private static nint ResolveLibrary(string name, Assembly assembly, DllImportSearchPath? path) =>
        name == Library ? Load() : 0;

    /// <summary>
    /// Throws if the library is missing. Loading it again returns the library that is already in
    /// the process.
    /// </summary>
    internal static nint Load() =>
        OperatingSystem.IsWindows() ? NativeLibrary.Load("opengl32.dll")
        : OperatingSystem.IsMacOS() ? NativeLibrary.Load("/System/Library/Frameworks/OpenGL.framework/OpenGL")
        : NativeLibrary.Load("libGL.so.1");

    /// <summary>
    /// Only for names with a single value. OpenGL writes as many integers as the name has, and
    /// there is room for one here.
    /// </summary>
    public static int GetInteger(int name)
    {
        int value;
        GetIntegers(name, &value);
        return value;
    }

    /// <summary>Internal format of a texture, as an OpenGL constant.</summary>
    public static int GetInternalFormat(int texture)
    {
        int value;
        // The query reads the bound texture, so this replaces the 2D texture binding of the active
        // unit and doesn't restore it.
        BindTexture(Texture2D, (uint)texture);
        GetTextureValues(Texture2D, 0, InternalFormat, &value);
        return value;
    }

    /// <summary>Finds a function newer than OpenGL 1.1 in the driver. Windows only; needs an open window.</summary>
    [LibraryImport(Library, EntryPoint = "wglGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint GetProcAddress(string function);

    [LibraryImport(Library, EntryPoint = "glGetIntegerv")]
    private static partial void GetIntegers(int name, int* values);

    [LibraryImport(Library, EntryPoint = "glGetTexLevelParameteriv")]
    private static partial void GetTextureValues(int target, int level, int name, int* values);

    [LibraryImport(Library, EntryPoint = "glEnable")]
    public static partial void Enable(int capability);

    [LibraryImport(Library, EntryPoint = "glDisable")]
    public static partial void Disable(int capability);

    [LibraryImport(Library, EntryPoint = "glFrontFace")]
    public static partial void FrontFace(int winding);

    [LibraryImport(Library, EntryPoint = "glCullFace")]
    public static partial void SetCullFace(int face);

    [LibraryImport(Library, EntryPoint = "glDepthFunc")]
    public static partial void DepthFunction(int function);

    /// <summary>
    /// The flag is a byte because an OpenGL boolean has 8 bits. It also decides whether Clear
    /// changes the depth buffer.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glDepthMask")]
    public static partial void DepthMask(byte writes);

    [LibraryImport(Library, EntryPoint = "glColorMask")]
    public static partial void ColorMask(byte red, byte green, byte blue, byte alpha);

    /// <summary>
    /// Compares the given value with the stored one, in this order: GreaterOrEqual passes if value
    /// &gt;= stored, both after applying the mask.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glStencilFunc")]
    public static partial void StencilFunction(int function, int value, uint mask);

    [LibraryImport(Library, EntryPoint = "glStencilOp")]
    public static partial void StencilOperation(int stencilFails, int depthFails, int passes);

    [LibraryImport(Library, EntryPoint = "glClearColor")]
    public static partial void ClearColor(float red, float green, float blue, float alpha);

    /// <summary>
    /// Respects the colour, depth and stencil masks and the scissor area, so these must be set to
    /// match before clearing.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glClear")]
    public static partial void Clear(int buffers);

    [LibraryImport(Library, EntryPoint = "glViewport")]
    public static partial void Viewport(int x, int y, int width, int height);

    /// <summary>
    /// Has an effect only while ScissorTest is enabled. The origin is the lower left corner.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glScissor")]
    public static partial void Scissor(int x, int y, int width, int height);

    [LibraryImport(Library, EntryPoint = "glGenTextures")]
    public static partial void GenTextures(int count, uint* textures);

    [LibraryImport(Library, EntryPoint = "glDeleteTextures")]
    public static partial void DeleteTextures(int count, uint* textures);

    [LibraryImport(Library, EntryPoint = "glBindTexture")]
    public static partial void BindTexture(int target, uint texture);

    /// <summary>
    /// Null pixels allocate the texture without filling it, if no unpack buffer is bound.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glTexImage2D")]
    public static partial void TexImage2D(int target, int level, int internalFormat, int width, int height, int border,
        int format, int type, void* pixels);

    [LibraryImport(Library, EntryPoint = "glTexSubImage2D")]
    public static partial void TexSubImage2D(int target, int level, int x, int y, int width, int height,
        int format, int type, void* pixels);

    [LibraryImport(Library, EntryPoint = "glTexParameteri")]
    public static partial void TexParameter(int target, int parameter, int value);

    /// <summary>
    /// Copies from the bound read framebuffer to the bound texture, whose storage must already
    /// exist.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glCopyTexSubImage2D")]
    public static partial void CopyTexSubImage2D(int target, int level, int toX, int toY, int x, int y, int width,
        int height);

    /// <summary>
    /// Rows start at the bottom. By default each one is padded to a multiple of 4 bytes, which the
    /// size of the target memory must allow for.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glReadPixels")]
    public static partial void ReadPixels(int x, int y, int width, int height, int format, int type, void* pixels);

    /// <summary>
    /// With an index buffer bound, the pointer is an offset in bytes into that buffer, not an
    /// address.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glDrawElements")]
    public static partial void DrawElements(int mode, int count, int type, void* offset);

    /// <summary>
    /// Hands the commands to the driver, but doesn't wait until they are finished.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glFlush")]
    public static partial void Flush();

    /// <summary>
    /// The text is zero-terminated and belongs to the driver, so it must not be freed.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "glGetString")]
    public static partial sbyte* GetString(int name);
}
