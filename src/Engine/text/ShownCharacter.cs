namespace FleetEngine;

/// <summary>A character that a text's mesh has a quad for.</summary>
/// <param name="Source">Where it stands in the text as written; for a "quad" tag, where that begins.</param>
/// <param name="Line">The line that shows it, from 0.</param>
public readonly record struct ShownCharacter(int Source, int Line);
