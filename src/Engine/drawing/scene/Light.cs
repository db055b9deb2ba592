namespace FleetEngine;

public enum LightKind
{
    /// <summary>Shines everywhere, along its object's forward axis.</summary>
    Directional,

    /// <summary>Shines in all directions, up to its range.</summary>
    Point,
}

/// <summary>A light source. Only the strongest lights are used for each camera.</summary>
[Authored]
public sealed class Light : Component
{
    private static readonly List<Light> active = [];

    public LightKind Kind { get; set; }

    public Color Color { get; set; } = Color.White;

    public float Intensity { get; set; } = 1f;

    public float Range { get; set; } = 10f;

    /// <summary>Layers that the light affects, one bit each.</summary>
    [LayerMask]
    public int CullingMask { get; set; } = Layers.All;

    /// <summary>
    /// Strength of reflected light. Not used for drawing, like the next two properties: only stored for code that reads
    /// it.
    /// </summary>
    public float BounceIntensity { get; set; } = 1f;

    public float CookieSize { get; set; } = 10f;

    public ShadowMode Shadows { get; set; } = ShadowMode.Off;

    internal static List<Light> All => active;

    protected override void OnEnabled() => active.Add(this);

    protected override void OnDisabled() => active.Remove(this);
}
