/*
 * Draws the state of the touch input on the canvas it sits on. LateUpdate redraws everything once
 * per frame: it hides the markers, shows those of the fingers now in Fingers.All, then updates the
 * pair marker and the key text. Taps come separately, through the Fingers.Tapped event, and leave
 * a ring that animates and removes itself. Screen positions pass through ToCanvasPosition before
 * they place anything, while the numbers in the labels stay in screen pixels.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Marks all touches, and shows pressed keys and mouse wheel movement at the bottom.</summary>
internal sealed class TouchDisplay : Component, ILateUpdate
{
    /// <summary>
    /// Keyed by index and simulated flag together, so a real and a simulated finger with the same
    /// index get separate markers. Markers are created on first use and then kept for reuse.
    /// </summary>
    private readonly Dictionary<(int, bool), TouchMarker> markers = [];
    private TouchMarker pairMarker = null!;
    private Label keysLabel = null!;
    private string typedText = "";

    public void LateUpdate()
    {
        // Hiding all first means that a lifted finger needs no handling of its own: nothing shows
        // its marker again.
        foreach (var marker in markers.Values)
        {
            marker.Hide();
        }

        foreach (var finger in Fingers.All)
        {
            if (!markers.TryGetValue((finger.Index, finger.IsSimulated), out var marker))
            {
                markers[(finger.Index, finger.IsSimulated)] = marker = new TouchMarker(Transform, 90f, UiTheme.Accent);
            }

            var offset = finger.Position - finger.StartPosition;
            marker.Show(ToCanvasPosition(finger.StartPosition), ToCanvasPosition(finger.Position), finger.IsSimulated
                ? "wheel"
                : $"finger {finger.Index}   {offset.X:+0;-0;0}, {offset.Y:+0;-0;0}");
        }

        ShowPair();
        // The concatenation is evaluated before the pattern, so the limit applies to old and new
        // text together. With 38 characters shown and 5 typed, the 43 become the last 40.
        typedText = typedText + Input.TypedText is { Length: > 40 } longText ? longText[^40..] : typedText + Input.TypedText;
        var heldKeys = string.Join("  ", Enum.GetValues<Key>().Where(Input.IsHeld));
        keysLabel.Text = $"keys  <color=#DCE8F5>{heldKeys}</color>\ntyped  <color=#DCE8F5>{typedText}</color>";
    }

    protected override void OnCreated()
    {
        pairMarker = new TouchMarker(Transform, 0f, UiTheme.Warning);
        keysLabel = UiKit.Text(this, "", UiTheme.BodySize, TextAnchor.LowerLeft);
        keysLabel.UiRect.Fill(72f, 60f, 72f);
        keysLabel.Color = UiTheme.SecondaryText;
    }

    protected override void OnEnabled() => Fingers.Tapped += ShowTap;

    protected override void OnDisabled() => Fingers.Tapped -= ShowTap;

    private void ShowPair()
    {
        pairMarker.Hide();
        // Matches two or more fingers; those after the second are ignored.
        if (Fingers.All is [var first, var second, ..])
        {
            var offset = second.Position - first.Position;
            // An offset of (100, 100) reads as 141 px and 45°; the range is -180° to 180°.
            var angle = MathF.Atan2(offset.Y, offset.X) * Maths.RadiansToDegrees;
            pairMarker.Show(
                ToCanvasPosition(first.Position), ToCanvasPosition(second.Position),
                $"{offset.Length():0} px   {angle:0}°", atCenter: true);
        }
    }

    /// <summary>Shows an expanding ring where a finger tapped, with the tap count.</summary>
    private void ShowTap(Finger finger)
    {
        var ring = new SceneObject("Tap", Transform).AddComponent<PanelShape>();
        ring.UiRect.PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(60f));
        ring.UiRect.Pivot = new Vector2(0.5f);
        ring.UiRect.AnchoredPosition = ToCanvasPosition(finger.Position);
        (ring.Color, ring.Border, ring.BorderWidth) = (Color.Clear, UiTheme.Warning, 4f);
        (ring.Cuts, ring.IsRaycastTarget) = (new Vector4(60f * 0.293f), false);
        var countLabel = UiKit.Text(ring, $"{finger.TapCount}", UiTheme.SmallSize, TextAnchor.MiddleCenter);
        countLabel.UiRect.Fill();

        var canvasGroup = ring.Owner.AddComponent<CanvasGroup>();
        ring.Transform.ScaleTo(4f, 0.8f);
        // The count label is a child of the ring and goes with it.
        canvasGroup.FadeTo(0f, 0.8f).OnComplete(() => Destroy(ring.Owner));
    }

    private Vector2 ToCanvasPosition(Vector2 screenPosition) => screenPosition / GetComponent<Canvas>()!.PixelsPerUnit;
}
