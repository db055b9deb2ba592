/*
 * Builds one field's row, with a note line below it, and writes input back to the field.
 * AddControls picks the control from the field's type: toggles and dropdowns write through Set,
 * while typed text goes through Enter, which can reject it. Both paths call the changed callback
 * once the value differs or was set. The names of rejected inputs are kept in a set, which
 * HasMistake reports while the row is active.
 */
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>A row of the form: name, input control, unit and error message of a field.</summary>
internal sealed class FormLine
{
    private const float NameWidth = 310f;

    private readonly FormField field;
    private readonly Action changed;
    private readonly Func<string?> findMistake;
    private readonly Label note;
    private readonly HashSet<string> mistakes = [];

    public FormLine(UiRect parent, FormField field, Action changed, Func<string?> findMistake)
    {
        (this.field, this.changed, this.findMistake) = (field, changed, findMistake);
        var column = UiKit.Column(parent, 0f);
        Owner = column.Owner;
        var row = UiKit.Row(column, 8f, FormLook.RowHeight);
        var name = FormLook.Text(row, field.Unit.Length > 0 ? $"{field.Name}  <color=#8CA3BF>{field.Unit}</color>" : field.Name);
        name.Wraps = false;
        UiKit.SetPreferredSize(name, NameWidth, FormLook.RowHeight);
        AddControls(row);
        note = UiKit.Text(column, "", 20f);
        Note("");
    }

    public SceneObject Owner { get; }

    /// <summary>
    /// A row switched off by Refresh does not count, even if it still holds a rejected input.
    /// </summary>
    public bool HasMistake => Owner.Active && mistakes.Count > 0;

    public void Refresh() => Owner.Active = field.IsOn;

    private void AddControls(Component row)
    {
        if (field.Type == typeof(bool))
        {
            var toggle = UiKit.SetPreferredSize(UiKit.Toggle(row, "", (bool)field.Value!), 60f, FormLook.RowHeight);
            toggle.ValueChanged += isOn => Set(isOn);
        }
        else if (field.Type.IsEnum && field.IsFlags)
        {
            AddFlags(row);
        }
        else if (field.Type.IsEnum)
        {
            // GetValues and GetNames use the same order, so a dropdown index fits both arrays.
            var values = Enum.GetValues(field.Type);
            var choice = FormLook.Choice(row, Enum.GetNames(field.Type));
            choice.SetSilently(Array.IndexOf(values, field.Value));
            choice.ValueChanged += i => Set(values.GetValue(i));
        }
        else if (field.Parts is { Count: > 0 } parts)
        {
            // Each part gets its own input in the same row, and all of them share the one note.
            foreach (var part in parts)
            {
                AddInput(row, part);
            }
        }
        else
        {
            AddInput(row, field);
        }
    }

    private void AddFlags(Component row)
    {
        // A zero member has no bit to switch, and HasFlag would report it as set for every value,
        // so it gets no toggle.
        foreach (var flag in Enum.GetValues(field.Type).Cast<Enum>().Where(static flag => Convert.ToInt64(flag) != 0))
        {
            var toggle = UiKit.Toggle(row, $"{flag}", ((Enum)field.Value!).HasFlag(flag));
            toggle.ValueChanged += isOn =>
            {
                // Reads the field again on each click, because other toggles may have changed it
                // since. With 5 stored, switching 2 on gives 7 and switching 4 off gives 1.
                var (all, one) = (Convert.ToInt64(field.Value), Convert.ToInt64(flag));
                Set(Enum.ToObject(field.Type, isOn ? all | one : all & ~one));
            };
        }
    }

    private void AddInput(Component row, FormField value)
    {
        var input = FormLook.Input(row);
        input.Text = value.Text;
        input.EditEnded += text =>
        {
            var before = value.Text;
            // Text equal to the current value is not entered again, but it still clears an earlier
            // mistake of this input.
            var mistake = text == before ? null : Enter(value, text);
            mistakes.Remove(value.Name);
            if (mistake is not null)
            {
                mistakes.Add(value.Name);
            }

            Note(mistake is null ? "" : $"{mistake}，仍为 {before}");
            // After a rejection the field's text is unchanged, so the typed text stays in the
            // input for correction while the note names the value still in force. After a change
            // the input shows the field's own formatting, set silently.
            if (value.Text != before)
            {
                input.SetSilently(value.Text);
                changed();
            }
        };
    }

    /// <summary>Sets a value. Reverts it and returns the error if it would make the whole file invalid.</summary>
    private string? Enter(FormField value, string text)
    {
        // Both are read before the edit. If the file was already invalid, the edit is kept even
        // when an error remains, so several errors can be corrected one after another.
        var (before, wasWhole) = (value.Value, findMistake() is null);
        var mistake = value.Enter(text);
        if (mistake is null && wasWhole && findMistake() is { } spoilt)
        {
            value.Value = before;
            return spoilt;
        }

        return mistake;
    }

    /// <summary>
    /// Toggles, flags and dropdowns come here without the whole-file check that Enter makes.
    /// </summary>
    private void Set(object? value)
    {
        field.Value = value;
        changed();
    }

    /// <summary>Shows an error message, or the field's description if there is no error.</summary>
    private void Note(string mistake)
    {
        note.Text = Sentences.Translate(mistake.Length > 0 ? mistake : field.Description);
        note.Color = mistake.Length > 0 ? UiTheme.Enemy : UiTheme.SecondaryText;
        // With neither a mistake nor a description the line is switched off.
        note.Owner.Active = note.Text.Length > 0;
    }
}
