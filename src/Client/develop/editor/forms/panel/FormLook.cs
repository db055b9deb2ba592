/*
 * Supplies the form's styled controls on top of UiKit: translated text, a common font size and a
 * common row height. Each method builds a control, corrects the labels within it and returns it
 * for further setup by the caller. Choice hands its own options to Offer, the method that also
 * replaces them later, so both cases get translated entries and a fitting list height.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace XPlay;

/// <summary>Creates compact UI controls for forms, with translated texts.</summary>
internal static class FormLook
{
    public const float RowHeight = 46f;
    public const float TextSize = 24f;

    /// <summary>
    /// Longer lists keep all their options, but the open list grows no taller than this many rows.
    /// </summary>
    private const int MostRows = 12;

    public static Label Text(Component parent, string text, Color? color = null)
    {
        var label = UiKit.Text(parent, Sentences.Translate(text), TextSize);
        label.Color = color ?? UiTheme.Text;
        return label;
    }

    public static Button Button(Component parent, string text, Action clicked, Color? color = null)
    {
        var button = UiKit.Button(parent, Sentences.Translate(text), clicked, color);
        // PreferredWidth depends on the font size, so the size is set first and the button is then
        // made 44 wider than its text.
        var label = button.Owner.GetComponentInChildren<Label>()!;
        label.FontSize = TextSize;
        return UiKit.SetPreferredSize(button, label.PreferredWidth + 44f, RowHeight);
    }

    public static InputField Input(Component parent, string hint = "")
    {
        var field = UiKit.Input(parent, Sentences.Translate(hint));
        // The hint and the entered text are separate labels, hence the loop.
        foreach (var label in field.Owner.GetComponentsInChildren<Label>())
        {
            label.FontSize = TextSize;
        }

        // Insets the parent of the text label, leaving 12 at the sides and 4 above and below.
        UiRect.Of(field.TextLabel!.Transform.Parent!.Owner).Fill(12f, 4f, 12f, 4f);
        return UiKit.StretchWidth(UiKit.SetPreferredSize(field, 60f, RowHeight));
    }

    public static Dropdown Choice(Component parent, params ReadOnlySpan<string> options)
    {
        var choice = UiKit.Dropdown(parent, options);
        choice.Caption!.FontSize = TextSize;
        choice.Caption.Wraps = false;
        // This is the toggle inside the closed list's template; passing true also finds inactive
        // objects. Its size and font must match RowHeight and TextSize, on which Offer bases the
        // list height.
        var row = choice.Template!.GetComponentInChildren<Toggle>(true)!;
        var caption = row.Owner.GetComponentInChildren<Label>(true)!;
        (caption.FontSize, caption.Wraps) = (TextSize, false);
        UiKit.SetPreferredSize(row, -1f, RowHeight);
        Offer(choice, choice.Options);
        return UiKit.StretchWidth(UiKit.SetPreferredSize(choice, 60f, RowHeight));
    }

    /// <summary>Sets the options of a dropdown and adjusts the height of its list.</summary>
    public static void Offer(Dropdown choice, List<DropdownOption> options)
    {
        // Builds a new list, so passing the dropdown's own options, as Choice does, is fine.
        choice.Options = [.. options.Select(static option => new DropdownOption(Sentences.Translate(option.Text)))];
        // Five options give 5 * 46 + 16 = 246, and from twelve on the height stays at 568.
        UiRect.Of(choice.Template!).SetHeight(Math.Min(options.Count, MostRows) * RowHeight + 16f);
    }

    /// <summary>Creates a selectable row of a list.</summary>
    public static SceneObject Line(Component parent, string text, float indent, bool isChosen, Action clicked)
    {
        var shape = new SceneObject("Line", parent.Transform).AddComponent<PanelShape>();
        shape.Color = isChosen ? Color.Lerp(UiTheme.Space, UiTheme.Accent, 0.35f) : UiTheme.Inset;
        shape.Cuts = new Vector4(0f, 8f, 0f, 8f);
        var button = shape.Owner.AddComponent<Button>();
        button.Colors = UiTheme.States;
        button.Clicked += clicked;
        var label = Text(button, text, isChosen ? UiTheme.Text : UiTheme.SecondaryText);
        label.Wraps = false;
        // Nesting shifts the label alone; the shape behind it spans the full row at each level.
        label.UiRect.Fill(16f + indent, 0f, 8f, 0f);
        return UiKit.SetPreferredSize(button, -1f, 40f).Owner;
    }
}
