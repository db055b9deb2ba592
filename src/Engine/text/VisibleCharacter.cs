namespace FleetEngine;

/// <summary>A character that has a quad in the text's mesh.</summary>
/// <param name="SourceIndex">Index in the original text; for a "quad" tag, the start of the tag.</param>
/// <param name="Line">Index of its line.</param>
public readonly record struct VisibleCharacter(int SourceIndex, int Line);
