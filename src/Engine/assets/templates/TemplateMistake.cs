namespace FleetEngine;

/// <summary>Something that is wrong with a template or a scene.</summary>
/// <param name="Line">In its file, counted from 1.</param>
public sealed record TemplateMistake(int Line, string Text);
