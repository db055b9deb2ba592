using System.Numerics;

namespace FleetEngine;

public enum ClearMode
{
    /// <summary>The sky's material, or the background colour while there is none.</summary>
    Sky,
    Color,

    /// <summary>Keeps the picture of the cameras before and draws in front of it.</summary>
    Depth,
    Nothing,
}

/// <summary>
/// Draws what it sees of the scene, to the window or into a texture. It looks along its object's forward axis. Places
/// on the screen count from the lower left corner, with the distance ahead of the camera as z: negative behind it,
/// where x and y are mirrored.
/// </summary>
[Authored]
public sealed partial class Camera : Component
{
    private static readonly List<Camera> Active = [];

    /// <summary>All that are switched on, those drawn first in front.</summary>
    public static IReadOnlyList<Camera> All => Active;

    /// <summary>The first active camera whose object has the tag "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Active)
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

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5f;

    /// <summary>The vertical angle in degrees that a perspective camera sees.</summary>
    public float FieldOfView { get; set; } = 60f;

    /// <summary>
    /// A perspective camera whose picture is narrower than this sees more above and below in place of less at the sides.
    /// </summary>
    public float LeastAspect { get; set; }

    /// <summary>
    /// How far right of the picture's middle and above it a perspective camera shows what lies straight ahead, in halves of
    /// the height.
    /// </summary>
    public Vector2 Shift { get; set; }

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000f;

    /// <summary>One bit for each layer that is drawn.</summary>
    [LayerMask]
    public int CullingMask { get; set; } = Layers.All;

    public ClearMode ClearMode { get; set; }

    public Color Background { get; set; } = new(0.02f, 0.04f, 0.09f, 0f);

    /// <summary>Cameras with a lower one draw first.</summary>
    public float Depth { get; set; }

    /// <summary>Where the picture goes; none for the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>The part of the target that is drawn on, as shares of its size.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    public int PixelWidth => PixelArea.Width;

    public int PixelHeight => PixelArea.Height;

    /// <summary>Width by height of the picture.</summary>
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

    protected override void OnEnabled() => Active.Add(this);

    protected override void OnDisabled() => Active.Remove(this);

    /// <summary>Keeps the list in the order of drawing; an insertion sort, as it is nearly always in order.</summary>
    internal static void Arrange()
    {
        for (var i = 1; i < Active.Count; i++)
        {
            var camera = Active[i];
            var place = i;
            for (; place > 0 && Active[place - 1].Depth > camera.Depth; place--)
            {
                Active[place] = Active[place - 1];
            }

            Active[place] = camera;
        }
    }
}
