namespace FleetEngine;

/// <summary>Thrown if a template or scene can't be loaded. Contains all mistakes found.</summary>
public sealed class TemplateException(IReadOnlyList<TemplateMistake> mistakes) : FormatException(
    string.Join("; ", mistakes.Select(static mistake => $"line {mistake.Line}: {mistake.Text}")))
{
    public IReadOnlyList<TemplateMistake> Mistakes => mistakes;
}
