namespace FleetEngine;

/// <summary>Drawing as a whole: who takes part in it, and what all shaders see.</summary>
public static class Graphics
{
    /// <summary>Values that every shader reads which has no value of its own for them.</summary>
    public static PropertyBlock Globals => DrawingSystem.Current.Globals;

    /// <summary>The calls that the last frame's drawing took.</summary>
    public static int DrawCalls => DrawingSystem.Current.LastDrawCalls;

    /// <summary>
    /// Seconds as shaders count them. After a day a float of them would move in jerks, so they begin anew before. By
    /// then all that moves by a multiple of 0.05 radians or 0.005 turns a second is where it was, which is why shaders
    /// keep to such speeds.
    /// </summary>
    public static float ToShaderTime(double seconds) => (float)(seconds % 14_200);

    /// <summary>From now on this source is asked by every camera.</summary>
    public static void Add(IDrawSource source) => DrawingSystem.Current.Add(source);

    public static void Remove(IDrawSource source) => DrawingSystem.Current.Remove(source);

    /// <summary>
    /// Copies a texture over a whole target, or in a camera's effect over its picture, through a pass of a material if
    /// there is one.
    /// </summary>
    /// <param name="target">None for the window.</param>
    public static void Copy(Texture source, RenderTexture? target, Material? material = null, int pass = 0) =>
        DrawingSystem.Current.Copy(source, target, DrawingSystem.Current.AreaOf(target), material, pass);

    /// <summary>The window's picture as it stands; whole only at the end of a frame.</summary>
    public static Picture ReadScreen()
    {
        var picture = new Picture(App.ScreenWidth, App.ScreenHeight);
        DrawingSystem.Current.ReadPixels(null, new PixelArea(0, 0, picture.Width, picture.Height), picture.Pixels);
        foreach (ref var pixel in picture.Pixels.AsSpan())
        {
            pixel.A = 255;
        }

        return picture;
    }
}
