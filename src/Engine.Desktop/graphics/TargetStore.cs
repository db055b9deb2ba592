using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Framebuffers by their OpenGL id, with their depth and stencil buffers.</summary>
internal sealed unsafe class TargetStore(TextureStore textures)
{
    private readonly Dictionary<int, int> depths = [];
    private readonly Dictionary<int, SmoothTarget> smooth = [];
    private (int Target, int Texture, int Width, int Height) flatWindow;

    public int Create(int texture, int width, int height, bool hasDepth, int samples)
    {
        if (samples > 1)
        {
            var plain = Create(texture, width, height, hasDepth: false);
            var target = new SmoothTarget(plain, Gl.GetStorage(texture), width, height, hasDepth, samples);
            smooth.Add(target.Number, target);
            return target.Number;
        }

        return Create(texture, width, height, hasDepth);
    }

    /// <summary>Copies the image to the target's texture if it is multisampled. The scissor test must be off.</summary>
    /// <returns>Framebuffer to read from.</returns>
    public int Finish(int target)
    {
        if (!smooth.TryGetValue(target, out var found))
        {
            return target;
        }

        found.PutTogether();
        return found.Plain;
    }

    /// <summary>
    /// Copies an area of a multisampled window to a normal framebuffer, because OpenGL can't scale multisampled images. The
    /// window must be bound.
    /// </summary>
    /// <returns>Framebuffer with the area at its lower left corner.</returns>
    public int FlattenWindow(PixelArea area)
    {
        if (area.Width > flatWindow.Width || area.Height > flatWindow.Height)
        {
            if (flatWindow.Target != 0)
            {
                Delete(flatWindow.Target);
                textures.Delete(flatWindow.Texture);
            }

            var texture = textures.Create(area.Width, area.Height, TextureFormat.Rgba32);
            flatWindow = (Create(texture, area.Width, area.Height, hasDepth: false), texture, area.Width, area.Height);
            Rlgl.EnableFramebuffer(0);
        }

        Gl.BindTexture(Gl.Texture2D, (uint)flatWindow.Texture);
        Gl.CopyTexSubImage2D(Gl.Texture2D, 0, 0, 0, area.X, area.Y, area.Width, area.Height);
        return flatWindow.Target;
    }

    private int Create(int texture, int width, int height, bool hasDepth)
    {
        var target = Rlgl.LoadFramebuffer();
        Attach(target, texture, FramebufferAttachType.ColorChannel0);
        if (hasDepth)
        {
            var depth = CreateDepth(width, height);
            depths[(int)target] = depth;
            Attach(target, depth, FramebufferAttachType.Depth);
            Attach(target, depth, FramebufferAttachType.Stencil);
        }

        if (!Rlgl.FramebufferComplete(target))
        {
            EngineLog.Error($"A render texture of {width} x {height} pixels can't be created.");
        }

        return (int)target;
    }

    public void Delete(int target)
    {
        if (depths.Remove(target, out var depth))
        {
            textures.Delete(depth);
        }

        if (smooth.Remove(target, out var found))
        {
            found.Delete();
            target = found.Plain;
        }

        // This would also delete an attached depth texture, but that was deleted above.
        Rlgl.UnloadFramebuffer((uint)target);
    }

    private static void Attach(uint target, int texture, FramebufferAttachType use) =>
        Rlgl.FramebufferAttach(target, (uint)texture, use, FramebufferAttachTextureType.Texture2D, 0);

    private int CreateDepth(int width, int height)
    {
        uint texture;
        Gl.GenTextures(1, &texture);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(
            Gl.Texture2D, 0, Gl.Depth24Stencil8, width, height, 0, Gl.DepthStencil, Gl.UnsignedInt24And8, null);
        textures.SetSampling((int)texture, TextureFilter.Point, TextureWrap.Clamp);
        return (int)texture;
    }
}
