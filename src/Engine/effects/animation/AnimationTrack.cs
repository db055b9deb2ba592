namespace FleetEngine;

/// <summary>
/// One member of one object over time, such as "Transform.LocalPosition", "Image.Color" or "CanvasGroup.Alpha".
/// "Active" is the object's own switch. The member is a number, a switch, a vector, a colour or a rotation in degrees.
/// </summary>
public sealed class AnimationTrack
{
    /// <summary>From the object that plays the clip, "" for itself.</summary>
    public string Path { get; set; } = "";

    public string Member { get; set; } = "Transform.LocalPosition";

    /// <summary>The member's first part or, for numbers and switches, all of it. Parts without a curve stay.</summary>
    public Curve? X { get; set; }

    public Curve? Y { get; set; }

    public Curve? Z { get; set; }

    /// <summary>The alpha of colours.</summary>
    public Curve? W { get; set; }

    /// <summary>For colours, over <see cref="ColorSeconds"/>. Takes the place of the curves.</summary>
    public Gradient? Colors { get; set; }

    public float ColorSeconds { get; set; } = 1f;

    internal float Duration
    {
        get
        {
            var seconds = Colors is null ? 0f : ColorSeconds;
            foreach (var curve in (ReadOnlySpan<Curve?>)[X, Y, Z, W])
            {
                seconds = MathF.Max(seconds, curve?.Duration ?? 0f);
            }

            return seconds;
        }
    }
}
