using System.Numerics;

namespace FleetEngine;

public enum ClearMode
{
    /// <summary>Clears with the sky material, or the background colour if there is none.</summary>
    Sky,
    Color,

    /// <summary>Clears only the depth buffer, to draw in front of the image of earlier cameras.</summary>
    Depth,
    Nothing,
}

/// <summary>
/// Draws the scene to the window or a texture, looking along its object's forward axis. Screen positions start at the
/// lower left corner; their z is the distance in front of the camera. It is negative behind the camera, where x and y are
/// mirrored.
/// </summary>
[Authored]
public sealed partial class Camera : Component
{
    private static readonly List<Camera> active = [];

    /// <summary>All enabled cameras. Sorted in drawing order at the start of each frame.</summary>
    public static IReadOnlyList<Camera> All => active;

    /// <summary>The first enabled camera with the tag "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in active)
            {
                if (camera.Owner.Tag == "MainCamera" && Exists(camera))
                {
                    return camera;
                }
            }

            return null;
        }
    }

    public bool IsOrthographic { get; set; }

    /// <summary>Half the height of the visible area, in world units. Orthographic cameras only.</summary>
    public float OrthographicSize { get; set; } = 5f;

    /// <summary>Vertical field of view in degrees. Perspective cameras only.</summary>
    public float FieldOfView { get; set; } = 60f;

    /// <summary>
    /// Minimum aspect ratio. On narrower images, a perspective camera shows more at the top and bottom instead of less at
    /// the sides.
    /// </summary>
    public float LeastAspect { get; set; }

    /// <summary>Shifts the image of a perspective camera to the right and up, in halves of its height.</summary>
    public Vector2 Shift { get; set; }

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000f;

    /// <summary>Layers to draw, one bit each.</summary>
    [LayerMask]
    public int CullingMask { get; set; } = Layers.All;

    public ClearMode ClearMode { get; set; }

    public Color Background { get; set; } = new(0.02f, 0.04f, 0.09f, 0f);

    /// <summary>
    /// Drawing order: cameras with a lower value draw first, and those with a higher value on top of them.
    /// </summary>
    public float Depth { get; set; }

    /// <summary>Texture to draw to. Null for the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Area of the target to draw to, as fractions of its size.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    public int PixelWidth => PixelArea.Width;

    public int PixelHeight => PixelArea.Height;

    /// <summary>Width of the image divided by its height.</summary>
    public float Aspect => PixelWidth / (float)Math.Max(1, PixelHeight);

    internal PixelArea PixelArea
    {
        get
        {
            var (width, height) = Exists(Target)
                ? (Target.Width, Target.Height)
                : (App.ScreenWidth, App.ScreenHeight);
            int x = (int)MathF.Round(Viewport.X * width), y = (int)MathF.Round(Viewport.Y * height);
            return new PixelArea(x, y,
                (int)MathF.Round(Viewport.Max.X * width) - x, (int)MathF.Round(Viewport.Max.Y * height) - y);
        }
    }

    protected override void OnEnabled() => active.Add(this);

    protected override void OnDisabled() => active.Remove(this);

    /// <summary>
    /// Sorts the cameras in drawing order. Insertion sort is fastest here, because the list is nearly always sorted
    /// already.
    /// </summary>
    internal static void SortByDepth()
    {
        for (var i = 1; i < active.Count; i++)
        {
            var camera = active[i];
            var index = i;
            for (; index > 0 && active[index - 1].Depth > camera.Depth; index--)
            {
                active[index] = active[index - 1];
            }

            active[index] = camera;
        }
    }
}
