using System.Numerics;

namespace FleetEngine;

/// <summary>Creates UI elements in the game's visual style from code. Position them or add them to a layout.</summary>
public static partial class UiKit
{
    /// <summary>Creates a full-screen canvas that scales with the screen.</summary>
    public static Canvas Canvas(string name, Transform? parent = null, int order = 0)
    {
        var sceneObject = new SceneObject(name, parent);
        sceneObject.AddComponent<CanvasScaler>();
        var canvas = sceneObject.AddComponent<Canvas>();
        canvas.SortingOrder = order;
        return canvas;
    }

    public static PanelShape Panel(Component parent, string name = "Panel")
    {
        var panel = Add<PanelShape>(parent, name);
        (panel.Color, panel.Border, panel.Cuts) = (UiTheme.Panel, UiTheme.Border, UiTheme.PanelCuts);
        return panel;
    }

    public static Label Text(
        Component parent, string text, float size = UiTheme.BodySize, TextAnchor anchor = TextAnchor.MiddleLeft)
    {
        var label = Add<Label>(parent, "Text");
        (label.Text, label.FontSize, label.Anchor) = (text, size, anchor);
        (label.Color, label.IsRaycastTarget) = (UiTheme.Text, false);
        return label;
    }

    /// <summary>Creates a layout that arranges its children from top to bottom.</summary>
    public static ColumnLayout Column(Component parent, float spacing = UiTheme.Gap, float padding = 0f)
    {
        var column = Add<ColumnLayout>(parent, "Column");
        (column.Spacing, column.Padding, column.ExpandsWidth) = (spacing, new Vector4(padding), true);
        return column;
    }

    /// <summary>Creates a layout that arranges its children from left to right.</summary>
    public static RowLayout Row(Component parent, float spacing = UiTheme.Gap, float height = UiTheme.ControlHeight)
    {
        var row = Add<RowLayout>(parent, "Row");
        (row.Spacing, row.ChildAnchor) = (spacing, TextAnchor.MiddleLeft);
        return SetPreferredSize(row, -1f, height);
    }

    public static Button Button(Component parent, string text, Action? onClick = null, Color? color = null)
    {
        var tone = color ?? UiTheme.Accent;
        var shape = Add<PanelShape>(parent, $"Button {text}");
        (shape.Color, shape.LowerColor) = (Dim(tone, 0.34f), Dim(tone, 0.2f));
        (shape.Border, shape.Cuts) = (tone with { A = 0.8f }, UiTheme.ControlCuts);
        var button = shape.Owner.AddComponent<Button>();
        button.Colors = UiTheme.States;
        button.Clicked += onClick;

        var label = Text(button, text, UiTheme.BodySize, TextAnchor.MiddleCenter);
        label.UiRect.Fill(16f, 0f, 16f, 0f);
        label.Wraps = false;
        DimWhenDisabled(button, label);
        return SetPreferredSize(button, label.PreferredWidth + 80f, UiTheme.ControlHeight);
    }

    /// <summary>Sets the preferred size of a control. Negative values use the control's own preferred size.</summary>
    public static T SetPreferredSize<T>(T control, float width, float height) where T : Component
    {
        var element = control.Owner.GetOrAddComponent<LayoutElement>();
        (element.PreferredWidth, element.PreferredHeight) = (width, height);
        var rect = UiRect.Of(control);
        rect.SetSize(new Vector2(width < 0f ? rect.Width : width, height < 0f ? rect.Height : height));
        return control;
    }

    /// <summary>Lets a control fill the remaining width of its row.</summary>
    public static T StretchWidth<T>(T control, float fraction = 1f) where T : Component
    {
        control.Owner.GetOrAddComponent<LayoutElement>().FlexibleWidth = fraction;
        return control;
    }

    /// <summary>Dims a text while its control is disabled.</summary>
    private static void DimWhenDisabled(Selectable control, Label label) =>
        control.StateShown += state =>
            label.Tint = Color.White with { A = state == WidgetState.Disabled ? 0.45f : 1f };

    private static T Add<T>(Component parent, string name) where T : Component, new() =>
        new SceneObject(name, parent.Transform).AddComponent<T>();

    /// <summary>Creates a dark, almost opaque shade of a colour, as a background for light text.</summary>
    private static Color Dim(Color tone, float fraction) => Color.Lerp(UiTheme.Space, tone, fraction) with { A = 0.95f };
}
