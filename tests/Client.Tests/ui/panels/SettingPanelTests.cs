/*
 * Checks that the settings panel and the Player settings agree in both directions. The constructor
 * installs a toast recorder through Ports, and the tests open the panel, work its controls by name
 * and compare the Player values. Dispose puts NullPorts back, so the recorder doesn't outlive its
 * test.
 */
using static FleetClient.PanelIdEnum;

namespace FleetClient.Tests.Ui;

public sealed class SettingPanelTests : IDisposable
{
    private readonly ContentRig rig = new();
    private readonly ToastRecorder toasts = new();

    public SettingPanelTests() => Ports.Set(toasts);

    private static Player Settings => Player.Instance;

    public void Dispose()
    {
        Ports.Set(new NullPorts());
        rig.Dispose();
    }

    [Fact]
    public void SettingsAreSavedOnChangeButNotOnOpening()
    {
        // A value stored before opening appears as 80%. That it still reads 0.8 afterwards shows
        // that filling the slider doesn't change the setting.
        Settings.ChangeSetting(ESettingType.Bgm, "0.8");
        UIManagerCS.Instance.Open(Setting, false, false);
        Assert.Equal("80%", ContentRig.Find<TextCus>(Setting, "TextBgmAdjust").text);
        Assert.Equal("0.8", Settings.GetSettingString("Bgm"));
        Assert.False(ContentRig.Find<FleetEngine.UiRect>(Setting, "Invite").Owner.Active);
        Assert.False(ContentRig.Find<ButtonCus>(Setting, "BtnQuestionnaire").Owner.Active);

        // The slider counts in percent and the setting is a fraction, so 37 is stored as 0.37.
        ContentRig.Find<SliderCus>(Setting, "sliderBgm").Value = 37f;
        Assert.Equal("37%", ContentRig.Find<TextCus>(Setting, "TextBgmAdjust").text);
        Assert.Equal("0.37", Settings.GetSettingString("Bgm"));
        ContentRig.Find<ToggleCus>(Setting, "tglAction0").Set(true);
        Assert.Equal(0, Settings.GetSettingInt(ESettingType.Action));
    }

    [Fact]
    public void UnsupportedSettingIsRejectedAndReset()
    {
        (Settings.DeviceQualityLevel, Settings.FrameRate) = (EQualityLevel.Low, EFrameRate.Normal);
        Settings.SetQualityLevel(0);
        UIManagerCS.Instance.Open(Setting, false);
        rig.Host.RunFrames();
        ContentRig.Find<ToggleCus>(Setting, "tglFps1").Set(true);
        ContentRig.Find<ToggleCus>(Setting, "tglVisual2").Set(true);

        // Toasts come in click order, one for each refused toggle. The Player keeps its values,
        // and the panel moves the selection back to the first toggle.
        Assert.Equal(["当前设备暂时无法开启60帧", "该设备暂不支持开启高画质"], toasts.ShownTexts);
        Assert.Equal((EFrameRate.Normal, EQualityLevel.Low), (Settings.FrameRate, Settings.QualityLevel));
        Assert.True(ContentRig.Find<ToggleCus>(Setting, "tglFps0").IsOn);
        Assert.False(ContentRig.Find<ToggleCus>(Setting, "tglFps1").IsOn);
        Assert.True(ContentRig.Find<ToggleCus>(Setting, "tglVisual0").IsOn);
    }

    private sealed class ToastRecorder : NullPorts
    {
        public List<string> ShownTexts { get; } = [];

        public override void ShowToast(string text) => ShownTexts.Add(text);
    }
}
