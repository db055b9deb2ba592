/*
 * Connects the controls of a sample panel to small reactions, such as a counter, a grey image and
 * a progress bar that follows a slider. ConnectControls looks up the parts by name and attaches
 * handlers, whose state lives in captured variables and in the controls. One button opens a second
 * sample as a dialog through ShowDialog.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>All UI controls, in a panel template.</summary>
internal sealed class ControlsPage : SamplePage
{
    public override string Title => "Panels: controls";

    public override int Order => 30;

    protected override void Open(Canvas canvas) => ConnectControls(canvas, ShowSample(canvas, "Controls"));

    private static void ConnectControls(Canvas canvas, UIReference parts)
    {
        // A control of another type fails at the cast, a missing one only when it is first used.
        T Find<T>(string name) where T : Component => (T)parts.GetComponentByName(name)!;

        // The handler captures pressCount, so the count lasts between presses; the first press
        // shows 1.
        var (countLabel, pressCount) = (Find<TextCus>("txtCount"), 0);
        Find<ButtonCus>("btnLaunch").Clicked += () => countLabel.Text = $"{++pressCount}";
        Find<ButtonCus>("btnOpen").Clicked += () => ShowDialog(canvas);
        var holdButton = Find<ButtonCus>("btnHold");
        holdButton.OnLongPress.AddListener(isHeld => holdButton.Caption = isHeld ? "放开 Let go" : "按住 Hold");
        var shipImage = Find<ImageCus>("imgShip");
        Find<ButtonCus>("btnGrey").Clicked += () => shipImage.SetGrey(!shipImage.IsGrey);
        // The handler is attached to the volume slider alone, so setting the progress bar does not
        // call it again.
        Find<SliderCus>("sliderVolume").ValueChanged += value =>
        {
            Find<TextCus>("txtVolume").Text = $"音量 Volume {value}";
            Find<SliderCus>("progress").Value = value;
        };
    }

    private static void ShowDialog(Canvas canvas)
    {
        var parts = ShowSample(canvas, "Window");
        // All three buttons do the same: they destroy the window they belong to. Each opening
        // creates a new window with its own handlers.
        foreach (var name in (string[])["btnClose", "btnNo", "btnYes"])
        {
            ((ButtonCus)parts.GetComponentByName(name)!).Clicked += () => EngineObject.Destroy(parts.Owner);
        }
    }
}
