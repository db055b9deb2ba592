/*
 * Builds the touch page: a camera, a help text and a TouchDisplay on one canvas.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Touch gestures (tap, drag, pinch, twist) and pressed keys.</summary>
internal sealed class TouchPage : GalleryPage
{
    public override string Title => "Touch and keyboard";

    public override int Order => 41;

    public override void Open(SceneObject root)
    {
        root.AddComponent<Camera>().Background = UiTheme.Space;
        // This setting is static and outlives the page, so Close sets it back to 0. It must be
        // nonzero here for the wheel to act as a pinch.
        Fingers.PinchPerNotch = 120f;
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        var help = UiKit.Text(
            canvas, "Tap, drag, turn the wheel, or hold Ctrl for a second finger.\n点击、拖动、滚动滚轮，按住 Ctrl 出现第二根手指。");
        help.UiRect.Fill(72f, 0f, 72f, 60f);
        (help.Anchor, help.Color) = (TextAnchor.UpperLeft, UiTheme.SecondaryText);
        canvas.Owner.AddComponent<TouchDisplay>();
    }

    public override void Close() => Fingers.PinchPerNotch = 0f;
}
