using FleetEngine;

namespace XPlay;

/// <summary>Shows the values of whatever is chosen, a line each, and writes them back.</summary>
/// <param name="place">What the lines are put into.</param>
/// <param name="changed">Told when a value has changed.</param>
/// <param name="findMistake">Says what is wrong with the whole file; none when all is well.</param>
internal sealed class RecordForm(ScrollView place, Action changed, Func<string?> findMistake)
{
    private readonly List<FormLine> lines = [];

    /// <summary>Whether something is written in it that its record can't be.</summary>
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

    /// <summary>Values may switch others on and off.</summary>
    private void Refresh() => lines.ForEach(static line => line.Refresh());
}
