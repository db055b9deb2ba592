/*
 * Keeps the shapes of one marker and moves them, so that TouchDisplay can hide and show it each
 * frame without creating objects. The constructor builds the line, the ring and the label, and
 * Show then sets position, length, angle and text from two points in canvas units.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Touch marker: a ring at the end of a line, with a label.</summary>
internal sealed class TouchMarker
{
    private readonly PanelShape line;
    private readonly PanelShape ring;
    private readonly Label label;

    public TouchMarker(Transform parent, float size, Color color)
    {
        line = CreateShape(parent, new Vector2(0f, 4f), color with { A = 0.6f });
        // With the pivot at the left end, the line grows and turns about its start point.
        line.UiRect.Pivot = new Vector2(0f, 0.5f);
        ring = CreateShape(parent, new Vector2(size), color with { A = 0.25f });
        (ring.Border, ring.BorderWidth, ring.Cuts) = (color, 3f, new Vector4(size * 0.293f));
        label = UiKit.Text(ring, "", UiTheme.SmallSize, TextAnchor.LowerCenter);
        label.UiRect.PlaceAt(new Vector2(0.5f), new Vector2(0f, size / 2f + 34f), new Vector2(500f, 40f));
    }

    /// <summary>
    /// The label is a child of the ring, so it disappears too.
    /// </summary>
    public void Hide() => line.Owner.Active = ring.Owner.Active = false;

    public void Show(Vector2 from, Vector2 to, string text, bool atCenter = false)
    {
        line.Owner.Active = ring.Owner.Active = true;
        var offset = to - from;
        line.UiRect.AnchoredPosition = from;
        line.UiRect.SetWidth(offset.Length());
        // From (0, 0) to (30, 40) the line is 50 long and turned by about 53°.
        line.Transform.LocalEuler = new Vector3(0f, 0f, MathF.Atan2(offset.Y, offset.X) * Maths.RadiansToDegrees);
        ring.UiRect.AnchoredPosition = atCenter ? (from + to) / 2f : to;
        label.Text = text;
    }

    private static PanelShape CreateShape(Transform parent, Vector2 size, Color color)
    {
        var shape = new SceneObject("Mark", parent).AddComponent<PanelShape>();
        shape.UiRect.PlaceAt(Vector2.Zero, Vector2.Zero, size);
        shape.UiRect.Pivot = new Vector2(0.5f);
        (shape.Color, shape.IsRaycastTarget) = (color, false);
        return shape;
    }
}
