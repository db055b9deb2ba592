/*
 * Builds a clock face whose hand moves only when a timer calls back. Create makes the title, the
 * dial and the time label; OnCreated draws the marks and the hand. ClocksPanel registers a timer
 * with the Tick id and a dial as its argument, and ClockDialTick passes the callback on to
 * AdvanceHand. The dial measures no time itself, so a faster or slower timer shows directly in the
 * hand.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Clock face with a hand that a timer advances once per second of its own time.</summary>
internal sealed class ClockDial : Component
{
    /// <summary>Id of the timer callback that advances the hand.</summary>
    public const int Tick = 9101;

    /// <summary>
    /// Side of the square face; the radius is half of it, 95.
    /// </summary>
    private const float Size = 190f;
    private const int Marks = 12;
    private const float DegreesPerSecond = 6f;

    /// <summary>
    /// The pivot at the centre of the dial, not the visible line, so that turning it swings the
    /// line round the centre.
    /// </summary>
    private Transform hand = null!;
    private int seconds;

    /// <summary>Label with the current time of the clock.</summary>
    public Label TimeLabel { get; private set; } = null!;

    /// <summary>
    /// Negative angles turn clockwise. The count rises before it is used: the first call gives -6°,
    /// the 15th -90°, which is three o'clock. It needs no wrapping at 60, as a full turn looks the
    /// same.
    /// </summary>
    public void AdvanceHand() => hand.LocalEuler = new Vector3(0f, 0f, -DegreesPerSecond * ++seconds);

    public static ClockDial Create(Component row, string name)
    {
        var root = UiKit.SetPreferredSize(new SceneObject(name, row.Transform).AddComponent<HitArea>(), 240f, 290f);
        var title = UiKit.Text(root, name, UiTheme.SmallSize, TextAnchor.MiddleCenter);
        title.UiRect.PlaceAlongEdge(new Vector2(0.5f, 1f), 0f, 40f);
        var dial = root.Owner.AddComponent<ClockDial>();
        dial.TimeLabel = UiKit.Text(root, "", UiTheme.SmallSize, TextAnchor.MiddleCenter);
        dial.TimeLabel.Color = UiTheme.SecondaryText;
        dial.TimeLabel.UiRect.PlaceAlongEdge(new Vector2(0.5f, 0f), 0f, 40f);
        return dial;
    }

    protected override void OnCreated()
    {
        var face = UiKit.Panel(this, "Face");
        face.UiRect.PlaceAt(new Vector2(0.5f), Vector2.Zero, new Vector2(Size));
        (face.Color, face.Cuts) = (UiTheme.Inset, new Vector4(Size * 0.29f));
        for (var mark = 0; mark < Marks; mark++)
        {
            AddRadialLine(face, 360f / Marks * mark, 0.8f, 0.92f, 4f, UiTheme.Border);
        }

        hand = AddRadialLine(face, 0f, 0f, 0.74f, 8f, UiTheme.Accent);
    }

    /// <summary>Adds a radial line. Start and end are fractions of the dial's radius.</summary>
    private static Transform AddRadialLine(Component face, float degrees, float from, float to, float width, Color color)
    {
        var pivot = UiRect.Of(new SceneObject("Spoke", face.Transform));
        pivot.PlaceAt(new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        var line = new SceneObject("Line", pivot.Transform).AddComponent<Image>();
        (line.Color, line.IsRaycastTarget) = (color, false);
        // The line's centre lies halfway between both ends. For a mark from 0.8 to 0.92 that is
        // 1.72 × 190 / 4 = 81.7 from the centre, with a length of 0.12 × 95 = 11.4.
        line.UiRect.PlaceAt(
            new Vector2(0.5f), new Vector2(0f, (from + to) * Size / 4f), new Vector2(width, (to - from) * Size / 2f));
        pivot.Transform.LocalEuler = new Vector3(0f, 0f, -degrees);
        return pivot.Transform;
    }
}

/// <summary>
/// The id in the attribute links this class to the timers registered with ClockDial.Tick.
/// </summary>
[Timer(ClockDial.Tick)]
internal sealed class ClockDialTick : ATimer<ClockDial>
{
    protected override void Run(ClockDial? dial) => dial?.AdvanceHand();
}
