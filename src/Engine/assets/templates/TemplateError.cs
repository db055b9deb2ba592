namespace FleetEngine;

/// <param name="Line">Line number in the template's JSON, starting at 1.</param>
public sealed record TemplateError(int Line, string Text);
