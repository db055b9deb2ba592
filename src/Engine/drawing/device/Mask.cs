namespace FleetEngine;

/// <summary>
/// Stencil masks of any shape, nested up to 255 levels. First draw the shape with <see cref="MaskAction.Raise"/> at the
/// surrounding level, then the masked content at the next level, then the shape again with <see cref="MaskAction.Lower"/>
/// at that level. The default, level 0 with <see cref="MaskAction.Draw"/>, means no mask.
/// </summary>
public readonly record struct Mask(byte Level, MaskAction Action = MaskAction.Draw);
