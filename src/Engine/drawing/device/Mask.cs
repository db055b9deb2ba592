namespace FleetEngine;

/// <summary>
/// Masks of any shape, nested up to 255 deep. The shape is drawn with <see cref="MaskAction.Raise"/> at the level
/// around it, what it lets through at one level more, and then the shape again with <see cref="MaskAction.Lower"/> at
/// that level. Level 0 with <see cref="MaskAction.Draw"/>, the default, asks for no mask.
/// </summary>
public readonly record struct Mask(byte Level, MaskAction Action = MaskAction.Draw);
