namespace FleetEngine;

/// <param name="Line">Line number in the template's JSON, starting at 1.</param>
public sealed record TemplateMistake(int Line, string Text);
