using FleetEngine;

namespace XPlay;

/// <summary>Form that shows the fields of the selected item, one per row, and writes changes back.</summary>
/// <param name="place">Scroll view that contains the rows.</param>
/// <param name="changed">Called when a value has changed.</param>
/// <param name="findMistake">Returns the reason why the whole file is invalid, or null.</param>
internal sealed class RecordForm(ScrollView place, Action changed, Func<string?> findMistake)
{
    private readonly List<FormLine> lines = [];

    /// <summary>True if a row contains invalid input.</summary>
    public bool HasMistakes => lines.Exists(static line => line.HasMistake);

    public void Show(IReadOnlyList<FormField> fields)
    {
        foreach (var line in lines)
        {
            EngineObject.Destroy(line.Owner);
        }

        lines.Clear();
        lines.AddRange(fields.Select(field => new FormLine(place.Content!, field, Change, findMistake)));
        Refresh();
    }

    private void Change()
    {
        Refresh();
        changed();
    }

    /// <summary>Updates all rows, because a value may enable or disable other fields.</summary>
    private void Refresh() => lines.ForEach(static line => line.Refresh());
}
