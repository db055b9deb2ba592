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

public enum MaskAction
{
    /// <summary>Draws where the mask stands at the wanted level.</summary>
    Draw,

    /// <summary>Draws nothing to see: where the mask stands at the wanted level, it goes up by one.</summary>
    Raise,

    /// <summary>Draws nothing to see: where the mask stands at the wanted level, it goes down by one.</summary>
    Lower,
}

/// <summary>
/// Masks of any shape, nested up to 255 deep. The shape is drawn with <see cref="MaskAction.Raise"/> at the level
/// around it, what it lets through at one level more, and then the shape again with <see cref="MaskAction.Lower"/> at
/// that level. Level 0 with <see cref="MaskAction.Draw"/>, the default, asks for no mask.
/// </summary>
public readonly record struct Mask(byte Level, MaskAction Action = MaskAction.Draw);

/// <summary>The fixed part of drawing: what happens to the pixels that a shader puts out.</summary>
public readonly record struct RenderState(
    BlendFactor SourceBlend,
    BlendFactor TargetBlend,
    CullMode Cull,
    DepthTest DepthTest,
    bool WritesDepth,
    Mask Mask = default)
{
    public static readonly RenderState Opaque =
        new(BlendFactor.One, BlendFactor.Zero, CullMode.Back, DepthTest.LessEqual, WritesDepth: true);
}
