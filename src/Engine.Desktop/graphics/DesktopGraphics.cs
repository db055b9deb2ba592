/*
 * Carries out the engine's drawing commands with OpenGL, using the desktop window's context.
 * Textures, geometry and render targets are kept in three stores, and callers only hold their
 * integer ids; target 0 is the window. A frame selects a target with SetTarget, optionally clears
 * it, then sets state, program, uniforms and textures before Draw. Leaving a target, or reading
 * from it, goes through Finish, which resolves multisampled images first. Render state and program
 * are compared with the last values set, so code that changes them elsewhere must be followed by
 * InvalidateState.
 */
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
    private const int VerticesPerFlush = 15000;

    /// <summary>
    /// Matched as case-sensitive parts of the renderer name, so "llvmpipe" also matches a longer
    /// name that contains it.
    /// </summary>
    private static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"];

    private readonly VertexArrayStore geometries = new();
    private readonly TextureStore textures = new();
    private readonly FramebufferStore targets;
    /// <summary>
    /// Null means unknown: at the start, after Clear and after InvalidateState. The next SetState
    /// then applies everything.
    /// </summary>
    private RenderState? state;
    private PixelArea viewport;
    private int program;
    private int currentTarget;
    private bool? isSoftwareRenderer;
    private int unflushedVertices;
    private uint nearestSampler;

    /// <summary>
    /// The framebuffer store shares the texture store, and a field initializer can't refer to
    /// another instance field, so it is created here.
    /// </summary>
    public DesktopGraphics() => targets = new FramebufferStore(textures);

    public string Name => field ??= ReadRendererName();

    public bool IsSoftwareRenderer => isSoftwareRenderer ??= DetectSoftwareRenderer();

    /// <summary>
    /// True if the processor does the rendering because there is no graphics card. Requires an open window.
    /// </summary>
    internal static bool DetectSoftwareRenderer() => softwareRenderers.Any(ReadRendererName().Contains);

    /// <summary>
    /// OpenGL returns a null pointer if it can't tell the name. The result is then "unknown", which
    /// matches none of the software renderers.
    /// </summary>
    private static string ReadRendererName() => Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.Renderer)) ?? "unknown";

    public int CreateTexture(int width, int height, TextureFormat format) =>
        textures.CreateTexture(width, height, format);

    public void WriteTexture(int texture, PixelArea area, TextureFormat format, ReadOnlySpan<byte> pixels) =>
        textures.WritePixels(texture, area, format, pixels);

    public void SetSampling(int texture, TextureFilter filter, TextureWrap wrap) =>
        textures.SetSampling(texture, filter, wrap);

    public int CreateTarget(int texture, int width, int height, bool hasDepth, int samples) =>
        targets.CreateTarget(texture, width, height, hasDepth, samples);

    /// <summary>
    /// The span needs room for area.Width * area.Height pixels, because OpenGL only gets its start
    /// address. Leaves the framebuffer that was read bound, so call SetTarget before drawing again.
    /// </summary>
    public void ReadPixels(int target, PixelArea area, Span<Color32> pixels)
    {
        Finish(target);
        fixed (Color32* start = pixels)
        {
            Gl.ReadPixels(area.X, area.Y, area.Width, area.Height, Gl.Rgba, Gl.UnsignedByte, start);
        }
    }

    /// <summary>
    /// Copies the area to the lower left corner of the texture, which must be at least as large as
    /// the area. The texture stays bound to the active unit, replacing the one set there for
    /// drawing.
    /// </summary>
    public void CopyToTexture(int target, PixelArea area, int texture)
    {
        Finish(target);
        Gl.BindTexture(Gl.Texture2D, (uint)texture);
        Gl.CopyTexSubImage2D(Gl.Texture2D, 0, 0, 0, area.X, area.Y, area.Width, area.Height);
    }

    public void CopyDownscaled(int target, PixelArea area, int destination, int width, int height)
    {
        var framebuffer = Finish(target);
        // Only the window needs this step, as Finish has already resolved multisampled render
        // targets. The resolved copy holds the area at its lower left corner, so the area moves to
        // 0, 0 and keeps its size.
        if (target == 0 && Gl.GetInteger(Gl.Samples) > 0)
        {
            (framebuffer, area) = (targets.ResolveWindow(area), area with { X = 0, Y = 0 });
        }

        Rlgl.BindFramebuffer(GlExtensions.ReadFramebuffer, (uint)framebuffer);
        Rlgl.BindFramebuffer(GlExtensions.DrawFramebuffer, (uint)destination);
        GlExtensions.CopyScaled(area, width, height);
    }

    public int CreateGeometry(VertexLayout layout) => geometries.CreateGeometry(layout);

    public void WriteGeometry(int geometry, ReadOnlySpan<byte> vertices, ReadOnlySpan<int> indices, MeshTopology topology) =>
        geometries.WriteGeometry(geometry, vertices, indices, topology);

    public void WriteVertices(int geometry, int firstVertex, ReadOnlySpan<byte> vertices) =>
        geometries.WriteVertices(geometry, firstVertex, vertices);

    public int CreateProgram(ShaderCode code) => ProgramCompiler.CompileProgram(code);

    public int FindUniform(int program, string name)
    {
        // The buffer has to live until the call returns, because OpenGL reads the name from its
        // pointer. The result is -1 if the program has no such active uniform.
        using var text = name.ToUtf8Buffer();
        return Rlgl.GetLocationUniform((uint)program, text.AsPointer());
    }

    public void Delete(DeviceResourceKind kind, int id)
    {
        switch (kind)
        {
            case DeviceResourceKind.Texture:
                textures.Delete(id);
                break;
            case DeviceResourceKind.Target:
                targets.Delete(id);
                break;
            case DeviceResourceKind.Geometry:
                geometries.Delete(id);
                break;
            case DeviceResourceKind.Program:
                Rlgl.UnloadShaderProgram((uint)id);
                break;
        }
    }

    public void SetTarget(int target, PixelArea area)
    {
        // Resolves the previous target when it is left, so that its texture holds the finished
        // image before a later draw call samples it.
        if (target != currentTarget)
        {
            Finish(currentTarget);
            currentTarget = target;
        }

        // Bound even if the target is the same, because reading and copying bind other
        // framebuffers without changing currentTarget.
        Rlgl.EnableFramebuffer((uint)target);
        Gl.Viewport(area.X, area.Y, area.Width, area.Height);
        viewport = area;
    }

    public void Clear(Color? color, bool clearsDepth)
    {
        // OpenGL's clear ignores the viewport, so the scissor area limits it to the viewport. The
        // test is switched off again at the end, because resolving a multisampled target requires
        // that.
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(viewport.X, viewport.Y, viewport.Width, viewport.Height);
        if (color is { } clearColor)
        {
            Gl.ClearColor(clearColor.R, clearColor.G, clearColor.B, clearColor.A);
        }

        // Clearing is affected by the write masks of the last draw call, and masks disable writing colour and depth.
        Gl.ColorMask(1, 1, 1, 1);
        Gl.DepthMask(1);
        // The masks no longer match the remembered state. Forgetting it makes the next SetState
        // apply its own masks, even if it gets the same state as before.
        state = null;
        Gl.Clear((color is null ? 0 : Gl.ColorBit) | (clearsDepth ? Gl.DepthBit | Gl.StencilBit : 0));
        Gl.Disable(Gl.ScissorTest);
    }

    public void SetState(in RenderState newState)
    {
        if (state != newState)
        {
            RenderStateApplier.ApplyState(newState, state);
            // An unknown state gives null here, which differs from both true and false, so the
            // sampler is then set in either case.
            if (state?.UsesNearestFilter != newState.UsesNearestFilter)
            {
                // Created on first use and kept. While bound, a sampler overrides the texture's
                // own filter; 0 returns to the texture's settings.
                nearestSampler = nearestSampler == 0 ? GlExtensions.CreateNearestSampler() : nearestSampler;
                GlExtensions.UseSampler(newState.UsesNearestFilter ? nearestSampler : 0);
            }

            state = newState;
        }
    }

    public void SetProgram(int newProgram)
    {
        if (program != newProgram)
        {
            program = newProgram;
            Rlgl.EnableShader((uint)newProgram);
        }
    }

    public void SetUniform(int uniform, UniformKind kind, in Vector4 value)
    {
        if (kind == UniformKind.Int)
        {
            // Integers arrive in the X component, and the cast drops any fraction.
            var integer = (int)value.X;
            Rlgl.SetUniform(uniform, &integer, (int)ShaderUniformDataType.Int, 1);
            return;
        }

        var type = kind switch
        {
            UniformKind.Float => ShaderUniformDataType.Float,
            UniformKind.Vector2 => ShaderUniformDataType.Vec2,
            UniformKind.Vector3 => ShaderUniformDataType.Vec3,
            _ => ShaderUniformDataType.Vec4,
        };
        // The type decides how many floats are read from the start of the vector: Vector2 reads X
        // and Y and ignores the rest.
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

    public void WriteInstances(ReadOnlySpan<Matrix4x4> matrices) => geometries.WriteInstances(matrices);

    public void Draw(int geometry, int firstIndex, int indexCount, int firstInstance, int instanceCount)
    {
        geometries.Draw(geometry, firstIndex, indexCount, firstInstance, instanceCount);
        // Counts vertices over several draw calls. With 6 indices and 1000 instances, each call
        // adds 6000: the third reaches 18000, which exceeds the limit, so it flushes and the count
        // restarts at 0.
        if (IsSoftwareRenderer && (unflushedVertices += indexCount * instanceCount) > VerticesPerFlush)
        {
            unflushedVertices = 0;
            Gl.Flush();
        }
    }

    /// <summary>
    /// Forgets the remembered state. Call after other code has used OpenGL, because the state is then unknown.
    /// </summary>
    public void InvalidateState() => (state, program) = (null, 0);

    /// <summary>Does nothing: all resources are freed with the window.</summary>
    public void Dispose()
    {
    }

    /// <summary>Prepares a render target for reading.</summary>
    /// <returns>The framebuffer to read from, already bound.</returns>
    private int Finish(int target)
    {
        // A target without multisampling comes back unchanged, so this then only binds it.
        var framebuffer = targets.Resolve(target);
        Rlgl.EnableFramebuffer((uint)framebuffer);
        return framebuffer;
    }
}
