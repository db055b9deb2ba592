namespace FleetEngine;

public enum LightKind
{
    /// <summary>Shines everywhere along its object's forward axis.</summary>
    Directional,

    /// <summary>Shines around its object as far as its range.</summary>
    Point,
}

/// <summary>Light on the things in a scene. Of many, the strongest for each picture count.</summary>
[Authored]
public sealed class Light : Component
{
    private static readonly List<Light> Active = [];

    public LightKind Kind { get; set; }

    public Color Color { get; set; } = Color.White;

    public float Intensity { get; set; } = 1f;

    public float Range { get; set; } = 10f;

    /// <summary>One bit for each layer whose objects it falls on.</summary>
    [LayerMask]
    public int CullingMask { get; set; } = Layers.All;

    /// <summary>Kept for those who ask; light is not thrown back and casts no shadows or patterns here.</summary>
    public float BounceIntensity { get; set; } = 1f;

    public float CookieSize { get; set; } = 10f;

    public ShadowMode Shadows { get; set; } = ShadowMode.Off;

    internal static List<Light> All => Active;

    protected override void OnEnabled() => Active.Add(this);

    protected override void OnDisabled() => Active.Remove(this);
}
