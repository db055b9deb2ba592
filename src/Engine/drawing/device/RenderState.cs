namespace FleetEngine;

public enum BlendFactor
{
    Zero,
    One,
    TargetColor,
    SourceColor,
    OneMinusTargetColor,
    SourceAlpha,
    OneMinusSourceColor,
    TargetAlpha,
    OneMinusTargetAlpha,
    OneMinusSourceAlpha = 10,
}

public enum CullMode
{
    Off,
    Front,
    Back,
}

public enum DepthTest
{
    Off,
    LessEqual,
    Always,
}

/// <summary>Pipeline state of a draw call: blending, culling, depth test and mask.</summary>
/// <param name="UsesNearestFilter">
/// True if texture pixels coincide with screen pixels, so that filtering can be skipped. Faster without a graphics card.
/// </param>
public readonly record struct RenderState(
    BlendFactor SourceBlend,
    BlendFactor TargetBlend,
    CullMode Cull,
    DepthTest DepthTest,
    bool WritesDepth,
    Mask Mask = default,
    bool UsesNearestFilter = false)
{
    public static readonly RenderState Opaque =
        new(BlendFactor.One, BlendFactor.Zero, CullMode.Back, DepthTest.LessEqual, WritesDepth: true);

    /// <summary>
    /// Version without depth test, for draws where sorting is enough or nothing solid was drawn before.
    /// </summary>
    public RenderState WithoutDepth => this with { DepthTest = DepthTest.Off, WritesDepth = false };
}
