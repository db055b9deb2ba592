using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>
/// A frame buffer that draws each pixel at several points, for smooth edges, and then puts them together in a plain
/// one.
/// </summary>
internal sealed class SmoothTarget
{
    private readonly uint number = Rlgl.LoadFramebuffer();
    private readonly uint color;
    private readonly int width;
    private readonly int height;

    /// <param name="plain">The frame buffer of the texture that is to have the picture.</param>
    /// <param name="storage">How OpenGL stores the texture's pixels.</param>
    public SmoothTarget(int plain, int storage, int width, int height, bool hasDepth, int samples)
    {
        (Plain, this.width, this.height) = (plain, width, height);
        samples = Math.Min(samples, Gl.GetInteger(LaterGl.MostSamples));
        color = LaterGl.CreateBuffer(samples, storage, width, height);
        Attach(color, FramebufferAttachType.ColorChannel0);
        if (hasDepth)
        {
            // Goes with the frame buffer when the window library unloads that.
            var depth = LaterGl.CreateBuffer(samples, Gl.Depth24Stencil8, width, height);
            Attach(depth, FramebufferAttachType.Depth);
            Attach(depth, FramebufferAttachType.Stencil);
        }
    }

    public int Number => (int)number;

    public int Plain { get; }

    /// <summary>Brings what was drawn to the plain frame buffer. No scissor may be set.</summary>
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
