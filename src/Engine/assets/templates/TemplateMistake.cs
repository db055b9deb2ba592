namespace FleetEngine;

/// <param name="Line">Line number, starting at 1.</param>
public sealed record TemplateMistake(int Line, string Text);
