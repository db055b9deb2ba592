using FleetEngine;

namespace XPlay;

/// <summary>Form that shows the fields of the selected item, one per row, and writes changes back.</summary>
/// <param name="scrollView">Scroll view that contains the rows.</param>
/// <param name="onChanged">Called when a value has changed.</param>
/// <param name="getFileError">Returns the reason why the whole file is invalid, or null.</param>
internal sealed class RecordForm(ScrollView scrollView, Action onChanged, Func<string?> getFileError)
{
    private readonly List<FormRow> rows = [];

    /// <summary>True if a row contains invalid input.</summary>
    public bool HasErrors => rows.Exists(static row => row.HasError);

    public void Show(IReadOnlyList<FormField> fields)
    {
        foreach (var row in rows)
        {
            EngineObject.Destroy(row.Owner);
        }

        rows.Clear();
        rows.AddRange(fields.Select(field => new FormRow(scrollView.Content!, field, OnFieldChanged, getFileError)));
        Refresh();
    }

    private void OnFieldChanged()
    {
        Refresh();
        onChanged();
    }

    /// <summary>Updates all rows, because a value may enable or disable other fields.</summary>
    private void Refresh() => rows.ForEach(static row => row.Refresh());
}
