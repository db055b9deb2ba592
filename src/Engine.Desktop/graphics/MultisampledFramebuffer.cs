using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Multisampled framebuffer (MSAA), which is resolved to a normal one.</summary>
internal sealed class MultisampledFramebuffer
{
    private readonly uint framebufferId = Rlgl.LoadFramebuffer();
    private readonly uint colorBuffer;
    private readonly int width;
    private readonly int height;

    /// <param name="framebuffer">Framebuffer of the texture that receives the result.</param>
    /// <param name="internalFormat">Internal format of the texture.</param>
    public MultisampledFramebuffer(int framebuffer, int internalFormat, int width, int height, bool hasDepth, int samples)
    {
        (Plain, this.width, this.height) = (framebuffer, width, height);
        samples = Math.Min(samples, Gl.GetInteger(GlExtensions.MaxSamples));
        colorBuffer = GlExtensions.CreateRenderbuffer(samples, internalFormat, width, height);
        AttachBuffer(colorBuffer, FramebufferAttachType.ColorChannel0);
        if (hasDepth)
        {
            // Deleted by the window library together with the framebuffer.
            var depthBuffer = GlExtensions.CreateRenderbuffer(samples, Gl.Depth24Stencil8, width, height);
            AttachBuffer(depthBuffer, FramebufferAttachType.Depth);
            AttachBuffer(depthBuffer, FramebufferAttachType.Stencil);
        }
    }

    public int Number => (int)framebufferId;

    public int Plain { get; }

    /// <summary>Resolves the samples to the normal framebuffer. The scissor test must be off.</summary>
    public void Resolve()
    {
        Rlgl.BindFramebuffer(GlExtensions.ReadFramebuffer, framebufferId);
        Rlgl.BindFramebuffer(GlExtensions.DrawFramebuffer, (uint)Plain);
        GlExtensions.CopyColors(width, height);
    }

    public void Delete()
    {
        Rlgl.UnloadFramebuffer(framebufferId);
        GlExtensions.DeleteRenderbuffer(colorBuffer);
    }

    private void AttachBuffer(uint buffer, FramebufferAttachType attachment) =>
        Rlgl.FramebufferAttach(framebufferId, buffer, attachment, FramebufferAttachTextureType.Renderbuffer, 0);
}
