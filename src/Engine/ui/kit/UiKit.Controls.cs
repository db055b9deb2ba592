/*
 * Assembles ready-made toggles, sliders, progress bars, input fields, lists and dropdowns from
 * scene objects, styled with UiTheme. Each factory builds the visual parts first, then hands them
 * to the control component, sets its starting value and gives the result a preferred size for the
 * parent layout. Inner graphics mostly opt out of raycasts, so that pointer input reaches the
 * control's root. Larger controls reuse smaller ones: a dropdown's template contains a list, and a
 * list brings its own scrollbar.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Controls that have a value.</summary>
public static partial class UiKit
{
    private const float BoxSize = 40f;
    /// <summary>
    /// Shared by the slider's track height, the scrollbar's width and the margin that a list keeps
    /// free for its bar, so a change affects all three.
    /// </summary>
    private const float BarWidth = 10f;

    private static readonly Vector2 leftMiddle = new(0f, 0.5f);

    /// <summary>Creates a checkbox with a text. The whole row is clickable.</summary>
    public static Toggle Toggle(Component parent, string text, bool isOn = false, ToggleGroup? group = null)
    {
        // The hit area on the root makes the whole row clickable; the box and the check are
        // excluded from raycasts.
        var toggle = Add<HitArea>(parent, $"Toggle {text}").Owner.AddComponent<Toggle>();
        var box = Add<PanelShape>(toggle, "Box");
        box.UiRect.PlaceAt(leftMiddle, Vector2.Zero, new Vector2(BoxSize));
        (box.Color, box.Border, box.IsRaycastTarget) = (UiTheme.Inset, UiTheme.Accent with { A = 0.8f }, false);
        // Without a group, only the upper left and lower right corners are cut. In a group, all
        // four are cut by 12 of 40 units, which gives an almost regular octagon, so exclusive
        // options look different from checkboxes.
        box.Cuts = group is null ? new Vector4(0f, 8f, 0f, 8f) : new Vector4(BoxSize * 0.3f);

        var check = Add<PanelShape>(box, "Check");
        check.UiRect.Fill(10f, 10f, 10f, 10f);
        (check.Color, check.IsRaycastTarget) = (UiTheme.Accent, false);
        // The insets leave a check of 20 units, half the box, so half the cut keeps the same
        // proportions.
        check.Cuts = group is null ? new Vector4(0f, 4f, 0f, 4f) : new Vector4(BoxSize * 0.15f);

        var label = Text(toggle, text);
        label.UiRect.Fill(BoxSize + 16f);
        // Must precede the use of PreferredWidth below, so that the row is sized for the text on a
        // single line.
        label.Wraps = false;
        (toggle.TargetGraphic, toggle.Colors, toggle.Check) = (box, UiTheme.States, check);
        // Follows the assignment of the check mark, so the toggle already has it when the state is
        // set, and precedes the group, so the toggle joins with its starting state.
        toggle.SetSilently(isOn);
        DimWhenDisabled(toggle, label);
        toggle.Group = group;
        return SetPreferredSize(toggle, BoxSize + 16f + label.PreferredWidth, UiTheme.ControlHeight);
    }

    public static Slider Slider(Component parent, float minimum, float maximum, float value)
    {
        const float HandleSize = 28f;
        var slider = Add<HitArea>(parent, "Slider").Owner.AddComponent<Slider>();
        var track = Add<PanelShape>(slider, "Track");
        track.UiRect.SetAnchors(leftMiddle, new Vector2(1f, 0.5f));
        // The track is one handle width shorter than the row, which leaves room for half a handle
        // beyond each end: 392 of 420 units at the preferred size.
        track.UiRect.SizeDelta = new Vector2(-HandleSize, BarWidth);
        (track.Color, track.Border, track.IsRaycastTarget) = (UiTheme.Inset, UiTheme.Border, false);

        var fill = Add<PanelShape>(track, "Fill");
        // The inset equals the default border width of PanelShape, so the track's border stays
        // visible around the fill.
        fill.UiRect.Fill(2f, 2f, 2f, 2f);
        (fill.Color, fill.IsRaycastTarget) = (UiTheme.Accent, false);

        var handle = Add<PanelShape>(track, "Handle");
        handle.UiRect.PlaceAt(new Vector2(0.5f), Vector2.Zero, new Vector2(HandleSize, 44f));
        (handle.Color, handle.Border) = (Dim(UiTheme.Accent, 0.55f), UiTheme.Accent);
        (handle.Cuts, handle.IsRaycastTarget) = (new Vector4(8f), false);

        (slider.Minimum, slider.Maximum, slider.Colors) = (minimum, maximum, UiTheme.States);
        (slider.FillRect, slider.HandleRect, slider.TargetGraphic) = (fill.UiRect, handle.UiRect, handle);
        // Set last, when range and rectangles are in place; a value of 50 for a range up to 100
        // must not be applied before that range.
        slider.SetSilently(value);
        return SetPreferredSize(slider, 420f, UiTheme.ControlHeight);
    }

    /// <summary>Creates a progress bar. Use <see cref="SetProgress"/> to change its value.</summary>
    public static PanelShape Progress(Component parent, float fraction, Color? color = null)
    {
        var track = Add<PanelShape>(parent, "Progress");
        (track.Color, track.Border, track.IsRaycastTarget) = (UiTheme.Inset, UiTheme.Border, false);
        var fill = Add<PanelShape>(track, "Fill");
        (fill.Color, fill.IsRaycastTarget) = (color ?? UiTheme.Accent, false);
        fill.UiRect.Fill(3f, 3f, 3f, 3f);
        // Comes after Fill, which stretches the bar over the whole track; this then pulls in its
        // right anchor.
        SetProgress(track, fraction);
        return SetPreferredSize(track, 420f, 18f);
    }

    /// <summary>
    /// Relies on the fill being the first child of the track, so nothing may be inserted before it.
    /// Moves only the right anchor: 0.25 ends the bar at a quarter of the track, less the inset,
    /// and values outside 0 to 1 are clamped.
    /// </summary>
    public static void SetProgress(PanelShape progress, float fraction) =>
        UiRect.Of(progress.Transform.GetChild(0).Owner).AnchorMax = new Vector2(Maths.Clamp01(fraction), 1f);

    public static InputField Input(
        Component parent, string placeholder, bool isMasked = false, bool hasManyLines = false)
    {
        var shape = Add<PanelShape>(parent, "Input");
        (shape.Color, shape.Border, shape.Cuts) = (UiTheme.Inset, UiTheme.Border, UiTheme.ControlCuts);
        var field = shape.Owner.AddComponent<InputField>();
        // Clips text that is longer than the field. Placeholder and text are both its children and
        // fill it, so they start at the same place.
        var window = Add<RectMask>(field, "Window");
        var edge = hasManyLines ? 16f : 8f;
        UiRect.Of(window).Fill(20f, edge, 20f, edge);

        // Many lines start at the top of a field three times as high; a single line is centred
        // vertically.
        var anchor = hasManyLines ? TextAnchor.UpperLeft : TextAnchor.MiddleLeft;
        var placeholderLabel = Text(window, placeholder, UiTheme.BodySize, anchor);
        placeholderLabel.UiRect.Fill();
        placeholderLabel.Color = UiTheme.SecondaryText with { A = 0.7f };
        var text = Text(window, "", UiTheme.BodySize, anchor);
        text.UiRect.Fill();

        (field.HasManyLines, field.IsMasked, field.Colors) = (hasManyLines, isMasked, UiTheme.States with
        {
            Selected = new Color(1.5f, 1.5f, 1.5f),
        });
        (field.Placeholder, field.TextLabel) = (placeholderLabel, text);
        DimWhenDisabled(field, text);
        return SetPreferredSize(field, 420f, hasManyLines ? UiTheme.ControlHeight * 3f : UiTheme.ControlHeight);
    }

    /// <summary>Creates a vertical list that scrolls. Add the items to the view's content.</summary>
    public static ScrollView List(Component parent, float spacing = 8f)
    {
        var view = Add<HitArea>(parent, "List").Owner.AddComponent<ScrollView>();
        (view.IsHorizontal, view.ScrollSensitivity, view.HidesIdleBars) = (false, 110f, true);
        var window = Add<RectMask>(view, "Window");
        // Keeps 22 units free on the right: the bar and a gap of 12.
        UiRect.Of(window).Fill(right: BarWidth + 12f);

        var column = Column(window, spacing);
        // The column's height follows its items. Anchors and pivot at the top make it grow
        // downwards, while its width stays that of the window.
        column.Owner.AddComponent<SizeFitter>().Vertical = SizeFit.Preferred;
        column.UiRect.SetAnchors(new Vector2(0f, 1f), Vector2.One);
        (column.UiRect.Pivot, column.UiRect.SizeDelta) = (new Vector2(0f, 1f), Vector2.Zero);
        column.UiRect.AnchoredPosition = Vector2.Zero;

        (view.Viewport, view.Content, view.VerticalBar) = (UiRect.Of(window), column.UiRect, AddScrollbar(view));
        return view;
    }

    /// <summary>
    /// Builds the closed control with caption and arrow, plus a hidden template for the open list.
    /// The template shows at most six rows; further options have to be scrolled to.
    /// </summary>
    public static Dropdown Dropdown(Component parent, params ReadOnlySpan<string> options)
    {
        var shape = Add<PanelShape>(parent, "Dropdown");
        (shape.Color, shape.Border) = (UiTheme.Inset, UiTheme.Accent with { A = 0.6f });
        shape.Cuts = UiTheme.ControlCuts;
        var dropdown = shape.Owner.AddComponent<Dropdown>();
        var caption = Text(dropdown, "");
        // The wide right inset keeps long captions clear of the arrow.
        caption.UiRect.Fill(20f, 0f, 60f, 0f);
        var arrow = Text(dropdown, "▼", UiTheme.SmallSize, TextAnchor.MiddleRight);
        arrow.UiRect.Fill(right: 20f);
        arrow.Color = UiTheme.Accent;

        dropdown.Colors = UiTheme.States;
        (dropdown.Caption, dropdown.Template) = (caption, CreateDropdownTemplate(dropdown, Math.Min(options.Length, 6)));
        // A span cannot be used with LINQ, so the options are copied to an array first.
        dropdown.Options = [.. options.ToArray().Select(static text => new DropdownOption(text))];
        return SetPreferredSize(dropdown, 420f, UiTheme.ControlHeight);
    }

    private static Scrollbar AddScrollbar(Component parent)
    {
        var track = Add<PanelShape>(parent, "Bar");
        // Pins the bar to the right edge over the full height of its parent; with the pivot on
        // that edge, its width extends inwards.
        track.UiRect.SetAnchors(new Vector2(1f, 0f), Vector2.One);
        (track.UiRect.Pivot, track.UiRect.SizeDelta) = (new Vector2(1f, 0.5f), new Vector2(BarWidth, 0f));
        track.UiRect.AnchoredPosition = Vector2.Zero;
        track.Color = UiTheme.Inset;
        // Enlarge the clickable area, because the bar is thin.
        track.RaycastPadding = new Vector4(-14f, 0f, -14f, 0f);

        var handle = Add<PanelShape>(track, "Handle");
        // The handle ignores raycasts, so presses land on the track, whose object carries the
        // Scrollbar and the enlarged clickable area.
        handle.UiRect.Fill();
        (handle.Color, handle.IsRaycastTarget) = (UiTheme.Border, false);
        var bar = track.Owner.AddComponent<Scrollbar>();
        (bar.Direction, bar.HandleRect) = (BarDirection.BottomToTop, handle.UiRect);
        (bar.TargetGraphic, bar.Colors) = (handle, UiTheme.States with { Pressed = new Color(1.8f, 1.8f, 1.8f) });
        return bar;
    }

    private static SceneObject CreateDropdownTemplate(Component parent, int rows)
    {
        const float RowHeight = 68f;
        var panel = Panel(parent, "Template");
        panel.Color = UiTheme.Inset with { A = 0.98f };
        // Anchors at the parent's lower edge and a pivot at the panel's top make the list hang
        // below the dropdown, 6 units apart.
        panel.UiRect.SetAnchors(Vector2.Zero, new Vector2(1f, 0f));
        panel.UiRect.Pivot = new Vector2(0.5f, 1f);
        // The extra 16 units are the list's insets of 8 above and below. Three rows give 220
        // units, the maximum of six gives 424.
        panel.UiRect.SizeDelta = new Vector2(0f, rows * RowHeight + 16f);
        panel.UiRect.AnchoredPosition = new Vector2(0f, -6f);
        var list = List(panel, spacing: 0f);
        UiRect.Of(list).Fill(8f, 8f, 8f, 8f);

        // List has always assigned Content when it returns, so it cannot be null here.
        var row = Add<PanelShape>(list.Content!, "Item");
        row.Color = Color.Lerp(UiTheme.Space, UiTheme.Border, 0.45f);
        var toggle = row.Owner.AddComponent<Toggle>();
        // Makes the row's background transparent in its normal state, so it shows only in the
        // others.
        toggle.Colors = UiTheme.States with { Normal = Color.White with { A = 0f } };
        var label = Text(toggle, "");
        label.UiRect.Fill(44f);
        var checkMark = Add<PanelShape>(toggle, "Check");
        // The mark ends 28 units from the left, before the label at 44. Cuts of 7 on a square of
        // 14 meet in the middle of each side and form a diamond.
        checkMark.UiRect.PlaceAt(leftMiddle, new Vector2(14f, 0f), new Vector2(14f));
        (checkMark.Color, checkMark.Cuts, checkMark.IsRaycastTarget) = (UiTheme.Accent, new Vector4(7f), false);
        toggle.Check = checkMark;
        SetPreferredSize(toggle, -1f, RowHeight);
        // Deactivated only once complete, so the template stays hidden while the dropdown is
        // closed.
        panel.Owner.Active = false;
        return panel.Owner;
    }
}
