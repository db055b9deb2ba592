namespace FleetEngine;

/// <summary>Global drawing functions and shader values.</summary>
public static class Graphics
{
    /// <summary>Values for all shaders. Used for properties that are not set in the material or property block.</summary>
    public static PropertyBlock Globals => DrawingSystem.Current.Globals;

    /// <summary>Number of draw calls in the last frame.</summary>
    public static int DrawCallCount => DrawingSystem.Current.LastDrawCallCount;

    /// <summary>
    /// Converts seconds to shader time, which restarts every 14,200 s, because a float would become too imprecise after a
    /// day. To avoid jumps at the restart, shaders must use speeds that are multiples of 0.05 radians or 0.005 turns per
    /// second.
    /// </summary>
    public static float ToShaderTime(double seconds) => (float)(seconds % 14_200);

    /// <summary>Registers a source that adds items to the draw lists of all cameras.</summary>
    public static void Add(IDrawSource source) => DrawingSystem.Current.Add(source);

    public static void Remove(IDrawSource source) => DrawingSystem.Current.Remove(source);

    /// <summary>
    /// Copies a texture to a whole target, optionally through a material pass. During a camera's effect, copies to the
    /// camera's image.
    /// </summary>
    /// <param name="target">Null for the window.</param>
    public static void Copy(Texture source, RenderTexture? target, Material? material = null, int pass = 0) =>
        DrawingSystem.Current.Copy(source, target, DrawingSystem.Current.GetTargetArea(target), material, pass);

    /// <summary>Reads the current content of the window. Complete only at the end of a frame.</summary>
    public static Picture ReadScreen()
    {
        var screenshot = new Picture(App.ScreenWidth, App.ScreenHeight);
        DrawingSystem.Current.ReadPixels(null, new PixelArea(0, 0, screenshot.Width, screenshot.Height), screenshot.Pixels);
        foreach (ref var pixel in screenshot.Pixels.AsSpan())
        {
            pixel.A = 255;
        }

        return screenshot;
    }
}
