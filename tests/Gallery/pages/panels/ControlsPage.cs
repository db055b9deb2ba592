using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>All UI controls, in a panel template.</summary>
internal sealed class ControlsPage : SamplePage
{
    public override string Title => "Panels: controls";

    public override int Order => 30;

    protected override void Open(Canvas canvas) => Fill(canvas, Show(canvas, "Controls"));

    private static void Fill(Canvas canvas, UIReference parts)
    {
        T Find<T>(string name) where T : Component => (T)parts.GetComponentByName(name)!;

        var (count, presses) = (Find<TextCus>("txtCount"), 0);
        Find<ButtonCus>("btnLaunch").Clicked += () => count.Text = $"{++presses}";
        Find<ButtonCus>("btnOpen").Clicked += () => Ask(canvas);
        var hold = Find<ButtonCus>("btnHold");
        hold.OnLongPress.AddListener(isHeld => hold.Caption = isHeld ? "放开 Let go" : "按住 Hold");
        var ship = Find<ImageCus>("imgShip");
        Find<ButtonCus>("btnGrey").Clicked += () => ship.SetGrey(!ship.IsGrey);
        Find<SliderCus>("sliderVolume").ValueChanged += value =>
        {
            Find<TextCus>("txtVolume").Text = $"音量 Volume {value}";
            Find<SliderCus>("progress").Value = value;
        };
    }

    private static void Ask(Canvas canvas)
    {
        var parts = Show(canvas, "Window");
        foreach (var name in (string[])["btnClose", "btnNo", "btnYes"])
        {
            ((ButtonCus)parts.GetComponentByName(name)!).Clicked += () => EngineObject.Destroy(parts.Owner);
        }
    }
}
