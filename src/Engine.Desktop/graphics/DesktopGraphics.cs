using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>OpenGL renderer. Remembers the current state to avoid redundant calls.</summary>
public sealed unsafe class DesktopGraphics : IGraphicsDevice
{
    /// <summary>
    /// Number of vertices after which software renderers are told to start drawing. They run on other threads, but only
    /// start when the commands are flushed; too frequent flushes are slow.
    /// </summary>
    private const int CornersWorthFilling = 15000;

    private static readonly string[] emulators = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"];

    private readonly GeometryStore geometries = new();
    private readonly TextureStore textures = new();
    private readonly TargetStore targets;
    private RenderState? state;
    private PixelArea viewport;
    private PixelArea? scissor = default(PixelArea);
    private int program;
    private int current;
    private bool? isEmulated;
    private int waitingCorners;
    private uint sharpSampler;

    public DesktopGraphics() => targets = new TargetStore(textures);

    public string Name => field ??= ReadName();

    public bool IsEmulated => isEmulated ??= IsEmulator();

    /// <summary>
    /// True if the processor does the rendering because there is no graphics card. Requires an open window.
    /// </summary>
    internal static bool IsEmulator() => emulators.Any(ReadName().Contains);

    private static string ReadName() => Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.Renderer)) ?? "unknown";

    public int CreateTexture(int width, int height, TextureFormat format) =>
        textures.Create(width, height, format);

    public void WriteTexture(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels) =>
        textures.Write(texture, area, format, pixels);

    public void SetSampling(int texture, TextureFilter filter, TextureWrap wrap) =>
        textures.SetSampling(texture, filter, wrap);

    public int CreateTarget(int texture, int width, int height, bool hasDepth, int samples) =>
        targets.Create(texture, width, height, hasDepth, samples);

    public void ReadPixels(int target, PixelArea area, Span<Color32> pixels)
    {
        Finish(target);
        fixed (Color32* start = pixels)
        {
            Gl.ReadPixels(area.X, area.Y, area.Width, area.Height, Gl.Rgba, Gl.UnsignedByte, start);
        }
    }

    public void CopyToTexture(int target, PixelArea area, int texture)
    {
        Finish(target);
        Gl.BindTexture(Gl.Texture2D, (uint)texture);
        Gl.CopyTexSubImage2D(Gl.Texture2D, 0, 0, 0, area.X, area.Y, area.Width, area.Height);
    }

    public void CopySmaller(int target, PixelArea area, int smaller, int width, int height)
    {
        var plain = Finish(target);
        if (target == 0 && Gl.GetInteger(Gl.Samples) > 0)
        {
            (plain, area) = (targets.FlattenWindow(area), area with { X = 0, Y = 0 });
        }

        Rlgl.BindFramebuffer(LaterGl.ReadTarget, (uint)plain);
        Rlgl.BindFramebuffer(LaterGl.DrawTarget, (uint)smaller);
        LaterGl.CopyScaled(area, width, height);
    }

    public int CreateGeometry(VertexLayout layout) => geometries.Create(layout);

    public void WriteGeometry(int geometry, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshKind kind) =>
        geometries.Write(geometry, vertices, indices, kind);

    public void WriteVertices(int geometry, int first, ReadOnlySpan<byte> vertices) =>
        geometries.WriteVertices(geometry, first, vertices);

    public int CreateProgram(ShaderCode code) => ProgramCompiler.Compile(code);

    public int FindUniform(int program, string name)
    {
        using var text = name.ToUtf8Buffer();
        return Rlgl.GetLocationUniform((uint)program, text.AsPointer());
    }

    public void Delete(DeviceResourceKind kind, int number)
    {
        switch (kind)
        {
            case DeviceResourceKind.Texture:
                textures.Delete(number);
                break;
            case DeviceResourceKind.Target:
                targets.Delete(number);
                break;
            case DeviceResourceKind.Geometry:
                geometries.Delete(number);
                break;
            case DeviceResourceKind.Program:
                Rlgl.UnloadShaderProgram((uint)number);
                break;
        }
    }

    public void SetTarget(int target, PixelArea area)
    {
        if (target != current)
        {
            Finish(current);
            current = target;
        }

        Rlgl.EnableFramebuffer((uint)target);
        Gl.Viewport(area.X, area.Y, area.Width, area.Height);
        viewport = area;
        SetScissor(null);
    }

    public void Clear(Color? color, bool depth)
    {
        Limit(viewport);
        scissor = viewport;
        if (color is { } wanted)
        {
            Gl.ClearColor(wanted.R, wanted.G, wanted.B, wanted.A);
        }

        // Clearing is affected by the write masks of the last draw call, and masks disable writing colour and depth.
        Gl.ColorMask(1, 1, 1, 1);
        Gl.DepthMask(1);
        state = null;
        Gl.Clear((color is null ? 0 : Gl.ColorBit) | (depth ? Gl.DepthBit | Gl.StencilBit : 0));
        SetScissor(null);
    }

    public void SetScissor(PixelArea? area)
    {
        if (scissor == area)
        {
            return;
        }

        scissor = area;
        if (area is { } inner)
        {
            Limit(inner with { X = inner.X + viewport.X, Y = inner.Y + viewport.Y });
        }
        else
        {
            Gl.Disable(Gl.ScissorTest);
        }
    }

    public void SetState(in RenderState wanted)
    {
        if (state != wanted)
        {
            StateCalls.Apply(wanted, state);
            if (state?.IsSharp != wanted.IsSharp)
            {
                sharpSampler = sharpSampler == 0 ? LaterGl.CreateSharpSampler() : sharpSampler;
                LaterGl.UseSampler(wanted.IsSharp ? sharpSampler : 0);
            }

            state = wanted;
        }
    }

    public void SetProgram(int wanted)
    {
        if (program != wanted)
        {
            program = wanted;
            Rlgl.EnableShader((uint)wanted);
        }
    }

    public void SetUniform(int uniform, UniformKind kind, in Vector4 value)
    {
        if (kind == UniformKind.Int)
        {
            var whole = (int)value.X;
            Rlgl.SetUniform(uniform, &whole, (int)ShaderUniformDataType.Int, 1);
            return;
        }

        var type = kind switch
        {
            UniformKind.Float => ShaderUniformDataType.Float,
            UniformKind.Vector2 => ShaderUniformDataType.Vec2,
            UniformKind.Vector3 => ShaderUniformDataType.Vec3,
            _ => ShaderUniformDataType.Vec4,
        };
        fixed (Vector4* start = &value)
        {
            Rlgl.SetUniform(uniform, start, (int)type, 1);
        }
    }

    public void SetUniform(int uniform, in Matrix4x4 value)
    {
        fixed (Matrix4x4* start = &value)
        {
            Rlgl.SetUniformMatrices(uniform, start, 1);
        }
    }

    public void SetTexture(int unit, int texture)
    {
        Rlgl.ActiveTextureSlot(unit);
        Gl.BindTexture(Gl.Texture2D, (uint)texture);
    }

    public void WritePlaces(ReadOnlySpan<Matrix4x4> places) => geometries.WritePlaces(places);

    public void Draw(int geometry, int firstIndex, int indexCount, int firstPlace, int placeCount)
    {
        geometries.Draw(geometry, firstIndex, indexCount, firstPlace, placeCount);
        if (IsEmulated && (waitingCorners += indexCount * placeCount) > CornersWorthFilling)
        {
            waitingCorners = 0;
            Gl.Flush();
        }
    }

    /// <summary>
    /// Forgets the remembered state. Call after other code has used OpenGL, because the state is then unknown.
    /// </summary>
    public void ForgetState() => (state, program, scissor) = (null, 0, default(PixelArea));

    /// <summary>Does nothing: all resources are freed with the window.</summary>
    public void Dispose()
    {
    }

    /// <summary>Prepares a render target for reading.</summary>
    /// <returns>The framebuffer to read from, already bound.</returns>
    private int Finish(int target)
    {
        SetScissor(null);
        var plain = targets.Finish(target);
        Rlgl.EnableFramebuffer((uint)plain);
        return plain;
    }

    private static void Limit(PixelArea area)
    {
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(area.X, area.Y, area.Width, area.Height);
    }
}
