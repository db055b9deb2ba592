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

/// <summary>The fixed part of drawing: what happens to the pixels that a shader puts out.</summary>
/// <param name="IsSharp">
/// The first texture needs no smoothing, as its pixels fall on those of the screen: less work without a graphics card.
/// </param>
public readonly record struct RenderState(
    BlendFactor SourceBlend,
    BlendFactor TargetBlend,
    CullMode Cull,
    DepthTest DepthTest,
    bool WritesDepth,
    Mask Mask = default,
    bool IsSharp = false)
{
    public static readonly RenderState Opaque =
        new(BlendFactor.One, BlendFactor.Zero, CullMode.Back, DepthTest.LessEqual, WritesDepth: true);

    /// <summary>For what is only sorted: nothing there is deeper than anything else, or nothing solid was drawn yet.</summary>
    public RenderState WithoutDepth => this with { DepthTest = DepthTest.Off, WritesDepth = false };
}
