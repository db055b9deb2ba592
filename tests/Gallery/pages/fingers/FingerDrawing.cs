/*
 * Draws a mark for each current touch, a line between the first two, and the keyboard state as
 * text. LateUpdate redraws all this from the input each frame, while taps arrive as events and get
 * a ring that removes itself. Positions come in screen pixels and pass through OnCanvas before
 * they are drawn.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Marks all touches, and shows pressed keys and mouse wheel movement at the bottom.</summary>
internal sealed class FingerDrawing : Component, ILateUpdate
{
    /// <summary>
    /// Marks are kept and reused. The key includes IsSimulated, so a simulated finger and a real
    /// one with the same index get separate marks.
    /// </summary>
    private readonly Dictionary<(int, bool), FingerMark> marks = [];
    private FingerMark between = null!;
    private Label keys = null!;
    private string typed = "";

    public void LateUpdate()
    {
        // Hides all marks first, so those of lifted fingers stay hidden and only current ones are
        // shown again below.
        foreach (var mark in marks.Values)
        {
            mark.Hide();
        }

        foreach (var finger in Fingers.All)
        {
            if (!marks.TryGetValue((finger.Index, finger.IsSimulated), out var mark))
            {
                marks[(finger.Index, finger.IsSimulated)] = mark = new FingerMark(Transform, 90f, UiTheme.Accent);
            }

            var way = finger.Position - finger.StartPosition;
            // The distance in the text is in screen pixels with a sign, such as "+12, -5", and not
            // in canvas units.
            mark.Show(OnCanvas(finger.StartPosition), OnCanvas(finger.Position), finger.IsSimulated
                ? "wheel"
                : $"finger {finger.Index}   {way.X:+0;-0;0}, {way.Y:+0;-0;0}");
        }

        ShowPair();
        // Keeps only the last 40 characters: 39 old ones and 3 new ones make 42, so the first 2
        // are dropped.
        typed = typed + Input.TypedText is { Length: > 40 } longer ? longer[^40..] : typed + Input.TypedText;
        var held = string.Join("  ", Enum.GetValues<Key>().Where(Input.IsHeld));
        keys.Text = $"keys  <color=#DCE8F5>{held}</color>\ntyped  <color=#DCE8F5>{typed}</color>";
    }

    protected override void OnCreated()
    {
        between = new FingerMark(Transform, 0f, UiTheme.Warning);
        keys = UiKit.Text(this, "", UiTheme.BodySize, TextAnchor.LowerLeft);
        keys.UiRect.Fill(72f, 60f, 72f);
        keys.Color = UiTheme.SecondaryText;
    }

    /// <summary>
    /// Listens only while enabled, so a disabled drawing adds no rings.
    /// </summary>
    protected override void OnEnabled() => Fingers.Tapped += ShowTap;

    protected override void OnDisabled() => Fingers.Tapped -= ShowTap;

    private void ShowPair()
    {
        between.Hide();
        // Matches two or more fingers; any after the second are ignored.
        if (Fingers.All is [var first, var second, ..])
        {
            var way = second.Position - first.Position;
            // The angle is measured from the positive x axis, from the first finger to the second.
            // An offset of (100, 100) shows 141 px and 45°.
            var angle = MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees;
            between.Show(
                OnCanvas(first.Position), OnCanvas(second.Position),
                $"{way.Length():0} px   {angle:0}°", atMiddle: true);
        }
    }

    /// <summary>Shows an expanding ring where a finger tapped, with the tap count.</summary>
    private void ShowTap(Finger finger)
    {
        var ring = new SceneObject("Tap", Transform).AddComponent<PanelShape>();
        ring.UiRect.PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(60f));
        ring.UiRect.Pivot = new Vector2(0.5f);
        ring.UiRect.AnchoredPosition = OnCanvas(finger.Position);
        (ring.Color, ring.Border, ring.BorderWidth) = (Color.Clear, UiTheme.Warning, 4f);
        (ring.Cuts, ring.IsRaycastTarget) = (new Vector4(60f * 0.293f), false);
        var count = UiKit.Text(ring, $"{finger.TapCount}", UiTheme.SmallSize, TextAnchor.MiddleCenter);
        count.UiRect.Fill();

        // The group fades the ring and its count together. Scaling takes the same 0.8 seconds, so
        // both are done when the ring is destroyed.
        var fade = ring.Owner.AddComponent<CanvasGroup>();
        ring.Transform.ScaleTo(4f, 0.8f);
        fade.FadeTo(0f, 0.8f).OnComplete(() => Destroy(ring.Owner));
    }

    /// <summary>
    /// At 1.5 pixels per unit, 300 pixels become 200 canvas units.
    /// </summary>
    private Vector2 OnCanvas(Vector2 screen) => screen / GetComponent<Canvas>()!.PixelsPerUnit;
}
