/*
 * Wraps UiKit so that form controls share one text size and row height and have their texts
 * translated. Each method creates the control, adjusts the labels inside it and sets its preferred
 * size. Choice finishes through SetOptions, which callers also use later to replace the options,
 * so translation and list height are handled in one place.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>Creates compact UI controls for forms, with translated texts.</summary>
internal static class FormControls
{
    public const float RowHeight = 46f;
    public const float TextSize = 24f;

    /// <summary>
    /// Caps the height of an open dropdown list, not the number of options in it.
    /// </summary>
    private const int MaxRows = 12;

    public static Label Text(Component parent, string text, Color? color = null)
    {
        var label = UiKit.Text(parent, Sentences.Translate(text), TextSize);
        label.Color = color ?? UiTheme.Text;
        return label;
    }

    public static Button Button(Component parent, string text, Action onClick, Color? color = null)
    {
        var button = UiKit.Button(parent, Sentences.Translate(text), onClick, color);
        // The label must get its font size before PreferredWidth is read, because the button's
        // width is that text width plus 44.
        var label = button.Owner.GetComponentInChildren<Label>()!;
        label.FontSize = TextSize;
        return UiKit.SetPreferredSize(button, label.PreferredWidth + 44f, RowHeight);
    }

    public static InputField Input(Component parent, string hint = "")
    {
        var field = UiKit.Input(parent, Sentences.Translate(hint));
        // Covers each label found in the field, so the hint and the typed text have the same size.
        foreach (var label in field.Owner.GetComponentsInChildren<Label>())
        {
            label.FontSize = TextSize;
        }

        UiRect.Of(field.TextLabel!.Transform.Parent!.Owner).Fill(12f, 4f, 12f, 4f);
        return UiKit.StretchWidth(UiKit.SetPreferredSize(field, 60f, RowHeight));
    }

    public static Dropdown Choice(Component parent, params ReadOnlySpan<string> options)
    {
        // The options go in untranslated here; the SetOptions call below translates them and sizes
        // the list.
        var dropdown = UiKit.Dropdown(parent, options);
        dropdown.Caption!.FontSize = TextSize;
        dropdown.Caption.Wraps = false;
        // The template is searched with inactive objects included, since it is not shown while the
        // list is closed. Its row must be styled here, before the list is opened from it.
        var optionTemplate = dropdown.Template!.GetComponentInChildren<Toggle>(true)!;
        var optionLabel = optionTemplate.Owner.GetComponentInChildren<Label>(true)!;
        (optionLabel.FontSize, optionLabel.Wraps) = (TextSize, false);
        UiKit.SetPreferredSize(optionTemplate, -1f, RowHeight);
        SetOptions(dropdown, dropdown.Options);
        return UiKit.StretchWidth(UiKit.SetPreferredSize(dropdown, 60f, RowHeight));
    }

    /// <summary>Sets the options of a dropdown and adjusts the height of its list.</summary>
    public static void SetOptions(Dropdown dropdown, List<DropdownOption> options)
    {
        dropdown.Options = [.. options.Select(static option => new DropdownOption(Sentences.Translate(option.Text)))];
        // Three options give 3 * 46 + 16 = 154; twenty are capped at twelve rows, 12 * 46 + 16 =
        // 568.
        UiRect.Of(dropdown.Template!).SetHeight(Math.Min(options.Count, MaxRows) * RowHeight + 16f);
    }

    /// <summary>Creates a selectable row of a list.</summary>
    public static SceneObject ListRow(Component parent, string text, float indent, bool isSelected, Action onClick)
    {
        var background = new SceneObject("Line", parent.Transform).AddComponent<PanelShape>();
        background.Color = isSelected ? Color.Lerp(UiTheme.Space, UiTheme.Accent, 0.35f) : UiTheme.Inset;
        background.Cuts = new Vector4(0f, 8f, 0f, 8f);
        var button = background.Owner.AddComponent<Button>();
        button.Colors = UiTheme.States;
        button.Clicked += onClick;
        var label = Text(button, text, isSelected ? UiTheme.Text : UiTheme.SecondaryText);
        label.Wraps = false;
        // The indent only moves the text, so the background and click area of nested rows keep the
        // full width.
        label.UiRect.Fill(16f + indent, 0f, 8f, 0f);
        return UiKit.SetPreferredSize(button, -1f, 40f).Owner;
    }
}
