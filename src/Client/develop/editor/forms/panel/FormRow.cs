/*
 * Shows one field as a name, controls chosen by its type, and a message line, and writes edits
 * back. Toggles and dropdowns use SetValue; typed text passes through SetFieldFromText, which
 * undoes an entry that breaks a valid file. Either way onChanged runs after a change, and
 * RecordForm answers it by refreshing all rows, since one value can switch other fields on or off.
 * Rejected inputs are remembered by name and surface through HasError, which blocks saving.
 */
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>A row of the form: name, input control, unit and error message of a field.</summary>
internal sealed class FormRow
{
    private const float NameWidth = 310f;

    private readonly FormField field;
    private readonly Action onChanged;
    private readonly Func<string?> getFileError;
    private readonly Label messageLabel;
    /// <summary>
    /// Kept by field name because a field with parts has several inputs in one row, so correcting
    /// one must not clear the error of another.
    /// </summary>
    private readonly HashSet<string> invalidFields = [];

    public FormRow(UiRect parent, FormField field, Action onChanged, Func<string?> getFileError)
    {
        (this.field, this.onChanged, this.getFileError) = (field, onChanged, getFileError);
        var column = UiKit.Column(parent, 0f);
        Owner = column.Owner;
        var row = UiKit.Row(column, 8f, FormControls.RowHeight);
        var name =
            FormControls.Text(row, field.Unit.Length > 0 ? $"{field.Name}  <color=#8CA3BF>{field.Unit}</color>" : field.Name);
        name.Wraps = false;
        UiKit.SetPreferredSize(name, NameWidth, FormControls.RowHeight);
        AddControls(row);
        messageLabel = UiKit.Text(column, "", 20f);
        ShowMessage("");
    }

    public SceneObject Owner { get; }

    /// <summary>
    /// A row hidden because its field is off does not block saving.
    /// </summary>
    public bool HasError => Owner.Active && invalidFields.Count > 0;

    public void Refresh() => Owner.Active = field.IsOn;

    private void AddControls(Component row)
    {
        if (field.Type == typeof(bool))
        {
            // The cast needs a non-null value, so a bool field must hold one when the row is
            // built.
            var toggle = UiKit.SetPreferredSize(UiKit.Toggle(row, "", (bool)field.Value!), 60f, FormControls.RowHeight);
            toggle.ValueChanged += isOn => SetValue(isOn);
        }
        else if (field.Type.IsEnum && field.IsFlags)
        {
            AddFlags(row);
        }
        else if (field.Type.IsEnum)
        {
            var enumValues = Enum.GetValues(field.Type);
            var dropdown = FormControls.Choice(row, Enum.GetNames(field.Type));
            // Names and values come in the same order, so the value's position is also its option
            // index. It is set silently, and before the handler is attached, so building the row
            // changes nothing.
            dropdown.SetSilently(Array.IndexOf(enumValues, field.Value));
            dropdown.ValueChanged += i => SetValue(enumValues.GetValue(i));
        }
        else if (field.Parts is { Count: > 0 } parts)
        {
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
        // Members equal to zero are left out: they hold no bit to toggle, and HasFlag is true for
        // them whatever the value.
        foreach (var flag in Enum.GetValues(field.Type).Cast<Enum>().Where(static flag => Convert.ToInt64(flag) != 0))
        {
            var toggle = UiKit.Toggle(row, $"{flag}", ((Enum)field.Value!).HasFlag(flag));
            toggle.ValueChanged += isOn =>
            {
                // The current value is read at click time, so bits set through other toggles are
                // kept. From 6, switching 1 on gives 7, and switching 2 off gives 4. Enum.ToObject
                // then turns the number back into the field's enum type.
                var (flags, flagValue) = (Convert.ToInt64(field.Value), Convert.ToInt64(flag));
                SetValue(Enum.ToObject(field.Type, isOn ? flags | flagValue : flags & ~flagValue));
            };
        }
    }

    private void AddInput(Component row, FormField editedField)
    {
        var input = FormControls.Input(row);
        input.Text = editedField.Text;
        input.EditEnded += text =>
        {
            var previousText = editedField.Text;
            var error = text == previousText ? null : SetFieldFromText(editedField, text);
            // Clears the old entry first, so only the result of this edit counts.
            invalidFields.Remove(editedField.Name);
            if (error is not null)
            {
                invalidFields.Add(editedField.Name);
            }

            ShowMessage(error is null ? "" : $"{error}，仍为 {previousText}");
            // Compares the field's text rather than the typed one. A rejected entry leaves it
            // unchanged, so the input keeps what was typed and onChanged is not called; an
            // accepted one is redisplayed as the field formats it.
            if (editedField.Text != previousText)
            {
                input.SetSilently(editedField.Text);
                onChanged();
            }
        };
    }

    /// <summary>Sets a value. Reverts it and returns the error if it would make the whole file invalid.</summary>
    private string? SetFieldFromText(FormField editedField, string text)
    {
        // The file's state must be taken before the edit. Only a step from valid to invalid is
        // undone; in a file that is already invalid, edits stay, or one of two errors could not be
        // fixed before the other.
        var (previousValue, wasValid) = (editedField.Value, getFileError() is null);
        var error = editedField.SetFromText(text);
        if (error is null && wasValid && getFileError() is { } fileError)
        {
            editedField.Value = previousValue;
            return fileError;
        }

        return error;
    }

    /// <summary>
    /// Applies the value without checking the file; an error it causes is found later by the
    /// panel's change handler.
    /// </summary>
    private void SetValue(object? value)
    {
        field.Value = value;
        onChanged();
    }

    /// <summary>Shows an error message, or the field's description if there is no error.</summary>
    private void ShowMessage(string error)
    {
        messageLabel.Text = Sentences.Translate(error.Length > 0 ? error : field.Description);
        messageLabel.Color = error.Length > 0 ? UiTheme.Enemy : UiTheme.SecondaryText;
        messageLabel.Owner.Active = messageLabel.Text.Length > 0;
    }
}
