namespace FleetEngine;

/// <summary>A template or scene that can't be used; tells all its mistakes at once.</summary>
public sealed class TemplateException(IReadOnlyList<TemplateMistake> mistakes) : FormatException(
    string.Join("; ", mistakes.Select(static mistake => $"line {mistake.Line}: {mistake.Text}")))
{
    public IReadOnlyList<TemplateMistake> Mistakes => mistakes;
}
