/*
 * Offers building blocks for a screen laid out by fixed rectangles. The constructor creates the
 * scaled canvas and its background, which can serve as the parent of the other parts. Panel and
 * Text both go through Place, which turns a rectangle measured downwards from the upper left
 * corner into an anchored position, and Choice combines them into a row of buttons.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// The page's panels, texts and buttons, placed from the upper left corner of a picture of 1280 x 720.
/// </summary>
internal sealed class KernelUi
{
    public static readonly Color Ours = Color.Hex("#4FC8FF");
    public static readonly Color Attention = Color.Hex("#FFB547");
    private static readonly Color Deep = Color.Hex("#060B18");
    private static readonly Color Slate = Color.Hex("#101A2E");
    private static readonly Color Line = Color.Hex("#2C4A73");
    private static readonly Color Pale = Color.Hex("#DCE8F5");
    private static readonly Color Dim = Color.Hex("#8FA6C4");

    public KernelUi(SceneObject root)
    {
        var canvas = new SceneObject("canvas", root.Transform).AddComponent<Canvas>();
        // Coordinates refer to this design size, and the scaler fits them to the real window.
        canvas.Owner.AddComponent<CanvasScaler>().DesignSize = new Vector2(1280f, 720f);
        Background = new SceneObject("background", canvas.Transform).AddComponent<Image>();
        Background.Color = Deep;
        Background.UiRect.Fill();
    }

    public Image Background { get; }

    public static T Place<T>(Component parent, Rect area)
        where T : Component, new()
    {
        var part = new SceneObject(typeof(T).Name, parent.Transform).AddComponent<T>();
        // Y is negated because the rectangles count downwards while the UI axis points up: an area
        // at (20, 30) is placed at (20, -30) from the parent's upper left corner.
        UiRect.Of(part).PlaceAt(new Vector2(0f, 1f), new Vector2(area.X, -area.Y), area.Size);
        return part;
    }

    public static PanelShape Panel(Component parent, Rect area)
    {
        var panel = Place<PanelShape>(parent, area);
        (panel.Color, panel.Border, panel.BorderWidth) = (Slate, Line, 1f);
        return panel;
    }

    public static Label Text(Component parent, Rect area, float size, string text = "", bool isDim = false)
    {
        // The text is no raycast target, so a click on a button's label reaches the button beneath
        // it.
        var label = Place<Label>(parent, area);
        (label.FontSize, label.Text, label.Color, label.IsRaycastTarget) = (size, text, isDim ? Dim : Pale, false);
        return label;
    }

    /// <summary>A row of buttons of which the chosen one is lit.</summary>
    public static void Choice<T>(
        Component parent, Vector2 corner, IReadOnlyList<T> values, T chosen, Func<T, string> name, Action<T> choose)
    {
        var buttons = new List<PanelShape>();
        for (var i = 0; i < values.Count; i++)
        {
            // The click handler needs its own copy of the index. The loop variable is shared by
            // all handlers and would equal values.Count by the time of a click.
            var (index, value) = (i, values[i]);
            // Buttons are 60 wide and start 68 apart, which leaves gaps of 8; the third starts at
            // corner.X + 136.
            var button = Panel(parent, new Rect(corner.X + i * 68f, corner.Y, 60f, 36f));
            var label = Text(button, new Rect(0f, 0f, 60f, 36f), 18f, name(value));
            label.Anchor = TextAnchor.MiddleCenter;
            buttons.Add(button);
            button.Owner.AddComponent<Button>().Clicked += () => Choose(index);
            if (EqualityComparer<T>.Default.Equals(value, chosen))
            {
                // This also calls the choose action while the row is still being built, so the
                // action must be ready to run by then. If no value equals the chosen one, no
                // button is lit and the action is not called.
                Choose(i);
            }
        }

        void Choose(int index)
        {
            for (var i = 0; i < buttons.Count; i++)
            {
                // Buttons added after this call keep the plain border that Panel gave them.
                buttons[i].Border = i == index ? Ours : Line;
            }

            choose(values[index]);
        }
    }

    /// <summary>A soft round spot.</summary>
    public static Sprite Spot()
    {
        const int size = 32;
        var pixels = new Color32[size * size];
        for (var i = 0; i < pixels.Length; i++)
        {
            // Pixel centres are measured from the middle of the grid, 15.5. Pixel 528 is column
            // 16, row 16, so its distance is about 0.04 and it is opaque.
            var distance = new Vector2(i % size - 15.5f, i / size - 15.5f).Length() / 16f;
            pixels[i] = Color.White with { A = Maths.Clamp01((1f - distance) * 2.5f) };
        }

        var texture = new Texture(size, size, "spot");
        texture.Write(pixels);
        return new Sprite(texture);
    }
}
