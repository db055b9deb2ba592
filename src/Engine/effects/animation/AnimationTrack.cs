namespace FleetEngine;

/// <summary>
/// Animates one property of an object, such as "Transform.LocalPosition", "Image.Color" or "CanvasGroup.Alpha". "Active"
/// is the object's own active state. Supported types are numbers, booleans, vectors, colours, and rotations as Euler
/// angles in degrees.
/// </summary>
public sealed class AnimationTrack
{
    /// <summary>Path of the object, relative to the one that plays the clip. Empty for that object itself.</summary>
    public string Path { get; set; } = "";

    public string Member { get; set; } = "Transform.LocalPosition";

    /// <summary>
    /// First component of the value, or the whole value of numbers and booleans. Components without a curve are not
    /// changed, but missing angles of a rotation are 0.
    /// </summary>
    public Curve? X { get; set; }

    public Curve? Y { get; set; }

    public Curve? Z { get; set; }

    /// <summary>Fourth component of the value: the alpha of colours.</summary>
    public Curve? W { get; set; }

    internal float Duration
    {
        get
        {
            var seconds = 0f;
            foreach (var curve in (ReadOnlySpan<Curve?>)[X, Y, Z, W])
            {
                seconds = MathF.Max(seconds, curve?.Duration ?? 0f);
            }

            return seconds;
        }
    }
}
