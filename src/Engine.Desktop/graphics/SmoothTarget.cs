using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Multisampled framebuffer (MSAA), which is resolved to a normal one.</summary>
internal sealed class SmoothTarget
{
    private readonly uint number = Rlgl.LoadFramebuffer();
    private readonly uint color;
    private readonly int width;
    private readonly int height;

    /// <param name="plain">Framebuffer of the texture that receives the result.</param>
    /// <param name="storage">Internal format of the texture.</param>
    public SmoothTarget(int plain, int storage, int width, int height, bool hasDepth, int samples)
    {
        (Plain, this.width, this.height) = (plain, width, height);
        samples = Math.Min(samples, Gl.GetInteger(LaterGl.MostSamples));
        color = LaterGl.CreateBuffer(samples, storage, width, height);
        Attach(color, FramebufferAttachType.ColorChannel0);
        if (hasDepth)
        {
            // Deleted by the window library together with the framebuffer.
            var depth = LaterGl.CreateBuffer(samples, Gl.Depth24Stencil8, width, height);
            Attach(depth, FramebufferAttachType.Depth);
            Attach(depth, FramebufferAttachType.Stencil);
        }
    }

    public int Number => (int)number;

    public int Plain { get; }

    /// <summary>Resolves the samples to the normal framebuffer. The scissor test must be off.</summary>
    public void PutTogether()
    {
        Rlgl.BindFramebuffer(LaterGl.ReadTarget, number);
        Rlgl.BindFramebuffer(LaterGl.DrawTarget, (uint)Plain);
        LaterGl.CopyColors(width, height);
    }

    public void Delete()
    {
        Rlgl.UnloadFramebuffer(number);
        LaterGl.DeleteBuffer(color);
    }

    private void Attach(uint buffer, FramebufferAttachType use) =>
        Rlgl.FramebufferAttach(number, buffer, use, FramebufferAttachTextureType.Renderbuffer, 0);
}
