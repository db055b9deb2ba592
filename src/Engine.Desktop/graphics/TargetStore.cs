using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// Frame buffers, known by OpenGL's own numbers, each with the buffer for depth and masks that goes with it.
/// </summary>
internal sealed unsafe class TargetStore(TextureStore textures)
{
    private readonly Dictionary<int, int> depths = [];

    public int Create(int texture, int width, int height, bool hasDepth)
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
            EngineLog.Error($"A picture of {width} x {height} pixels can't be drawn into.");
        }

        return (int)target;
    }

    public void Delete(int target)
    {
        if (depths.Remove(target, out var depth))
        {
            textures.Delete(depth);
        }

        // Deletes an attached depth texture by itself, which is gone by now.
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
