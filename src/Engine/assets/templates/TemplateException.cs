namespace FleetEngine;

/// <summary>Thrown if a template or scene can't be loaded. Contains all mistakes found.</summary>
public sealed class TemplateException(IReadOnlyList<TemplateError> errors) : FormatException(
    string.Join("; ", errors.Select(static error => $"line {error.Line}: {error.Text}")))
{
    public IReadOnlyList<TemplateError> Errors => errors;
}
