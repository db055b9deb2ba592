/*
 * Creates, resolves and deletes the framebuffers behind render targets. A multisampled target
 * consists of two framebuffers: drawing goes to the multisampled one, whose number callers hold,
 * and Resolve copies the image to a plain one that owns the texture attachment. Other targets are
 * a single framebuffer, which Resolve returns as it is. The window has no entry here, so
 * ResolveWindow copies it to a framebuffer that is kept for later calls. Colour textures of render
 * targets belong to the caller, while depth textures are deleted with their target.
 */
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Framebuffers by their OpenGL id, with their depth and stencil buffers.</summary>
internal sealed unsafe class FramebufferStore(TextureStore textures)
{
    private readonly Dictionary<int, int> depthTextures = [];
    private readonly Dictionary<int, MultisampledFramebuffer> multisampledTargets = [];
    /// <summary>
    /// Target 0 means that none was created yet. The sizes are then 0 too, so the first area with
    /// any pixels creates one.
    /// </summary>
    private (int Target, int Texture, int Width, int Height) resolvedWindow;

    public int CreateTarget(int texture, int width, int height, bool hasDepth, int samples)
    {
        if (samples > 1)
        {
            // The plain framebuffer only receives the resolved colours, so it gets no depth
            // buffer. The depth setting goes to the multisampled one.
            var framebuffer = CreateFramebuffer(texture, width, height, hasDepth: false);
            var target =
                new MultisampledFramebuffer(framebuffer, Gl.GetInternalFormat(texture), width, height, hasDepth, samples);
            multisampledTargets.Add(target.Number, target);
            return target.Number;
        }

        return CreateFramebuffer(texture, width, height, hasDepth);
    }

    /// <summary>Copies the image to the target's texture if it is multisampled. The scissor test must be off.</summary>
    /// <returns>Framebuffer to read from.</returns>
    public int Resolve(int target)
    {
        if (!multisampledTargets.TryGetValue(target, out var multisampledTarget))
        {
            return target;
        }

        multisampledTarget.Resolve();
        return multisampledTarget.Plain;
    }

    /// <summary>
    /// Copies an area of a multisampled window to a normal framebuffer, because OpenGL can't scale multisampled images. The
    /// window must be bound.
    /// </summary>
    /// <returns>Framebuffer with the area at its lower left corner.</returns>
    public int ResolveWindow(PixelArea area)
    {
        // Smaller areas reuse the framebuffer: after 800 x 600, an area of 400 x 300 fills only
        // the lower left part, and the rest keeps old pixels. Callers must therefore read no more
        // than the area they asked for.
        if (area.Width > resolvedWindow.Width || area.Height > resolvedWindow.Height)
        {
            if (resolvedWindow.Target != 0)
            {
                Delete(resolvedWindow.Target);
                textures.Delete(resolvedWindow.Texture);
            }

            var texture = textures.CreateTexture(area.Width, area.Height, TextureFormat.Rgba32);
            resolvedWindow =
                (CreateFramebuffer(texture, area.Width, area.Height, hasDepth: false), texture, area.Width, area.Height);
            // The copy below reads from the bound framebuffer, so this makes sure that it is the
            // window after another one was set up.
            Rlgl.EnableFramebuffer(0);
        }

        Gl.BindTexture(Gl.Texture2D, (uint)resolvedWindow.Texture);
        Gl.CopyTexSubImage2D(Gl.Texture2D, 0, 0, 0, area.X, area.Y, area.Width, area.Height);
        return resolvedWindow.Target;
    }

    private int CreateFramebuffer(int texture, int width, int height, bool hasDepth)
    {
        var target = Rlgl.LoadFramebuffer();
        AttachTexture(target, texture, FramebufferAttachType.ColorChannel0);
        if (hasDepth)
        {
            var depthTexture = CreateDepthTexture(width, height);
            depthTextures[(int)target] = depthTexture;
            AttachTexture(target, depthTexture, FramebufferAttachType.Depth);
            // The same texture serves both attachments, because its format combines 24 bits of
            // depth with 8 bits of stencil.
            AttachTexture(target, depthTexture, FramebufferAttachType.Stencil);
        }

        if (!Rlgl.FramebufferComplete(target))
        {
            // Failure is only logged; the caller still gets the number.
            EngineLog.Error($"A render texture of {width} x {height} pixels can't be created.");
        }

        return (int)target;
    }

    public void Delete(int target)
    {
        if (depthTextures.Remove(target, out var depthTexture))
        {
            textures.Delete(depthTexture);
        }

        if (multisampledTargets.Remove(target, out var multisampledTarget))
        {
            multisampledTarget.Delete();
            // The caller's number stands for the multisampled framebuffer, so the plain one is
            // what remains to be unloaded below.
            target = multisampledTarget.Plain;
        }

        // This would also delete an attached depth texture, but that was deleted above.
        Rlgl.UnloadFramebuffer((uint)target);
    }

    private static void AttachTexture(uint target, int texture, FramebufferAttachType attachment) =>
        Rlgl.FramebufferAttach(target, (uint)texture, attachment, FramebufferAttachTextureType.Texture2D, 0);

    private int CreateDepthTexture(int width, int height)
    {
        uint texture;
        Gl.GenTextures(1, &texture);
        Gl.BindTexture(Gl.Texture2D, texture);
        // The null pointer allocates the texture without filling it. Its content is undefined
        // until the depth is cleared.
        Gl.TexImage2D(
            Gl.Texture2D, 0, Gl.Depth24Stencil8, width, height, 0, Gl.DepthStencil, Gl.UnsignedInt24And8, null);
        // Only level 0 exists, whereas OpenGL's default filter for shrinking expects mipmaps.
        textures.SetSampling((int)texture, TextureFilter.Point, TextureWrap.Clamp);
        return (int)texture;
    }
}
