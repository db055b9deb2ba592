/*
 * Fills the settings panel once, in its constructor: the Add methods look up controls by name,
 * show the stored values in them and connect handlers for changes. Volume sliders work in percent,
 * while the stored volume and the mixer use fractions. AddSwitch, bloom and voice share
 * AddOnOffSetting by reducing their different stored values to one boolean and a callback.
 */
using System.Globalization;
using FleetEngine;

namespace FleetClient;

/// <summary>Settings panel. Changes take effect immediately and are saved by <see cref="Player"/>.</summary>
[NativePanel(PanelIdEnum.Setting, typeof(SettingCtrl))]
public sealed partial class SettingPanel : BasePanelSingleton<SettingPanel>
{
    private static Player Settings => Player.Instance;

    public SettingPanel(PanelContainer container)
        : base(container)
    {
        OnClick("btnClose", () => Exit());
        Widgets = Find<UIReference>("rootSetting");
        AddVolume(
            "sliderBgm", "TextBgmAdjust", PlayerPrefsUtil.GetBgmValue(), ESettingType.Bgm, AudioMixerTypeEnum.Bgm);
        AddVolume(
            "sliderSound", "TextSoundAdjust", PlayerPrefsUtil.GetSoundValue(), ESettingType.Sound, AudioMixerTypeEnum.Sound);
        AddMargin();
        AddFrameRates();
        AddQualities();
        AddSwitch("tglTranscribe", ESettingType.Transcribe);
        AddSwitch("tglAction", ESettingType.Action);
        AddSwitch("tglChallenge", ESettingType.Challenge);
        AddSwitch("tglEmbattle", ESettingType.Embattle);
        AddSwitch("tglOpening", ESettingType.Opening);
        AddOnOffSetting("tglBloom", Settings.BloomStatus != 0, static isOn => Settings.BloomStatus = isOn ? 1 : 0);
        // "On" means Chinese here: tglVoice1 selects it and tglVoice0 the other language.
        AddOnOffSetting("tglVoice", Settings.GetVoiceLanguageType() == VoiceLanguageTypeEnum.CN, SetVoice);
        AddInvitations();
        AddButtons();
    }

    /// <summary>Connects a volume slider and its percentage label to a setting.</summary>
    /// <param name="volume">Current volume, 0 to 1.</param>
    private void AddVolume(string sliderName, string labelName, float volume, ESettingType type, AudioMixerTypeEnum mixer)
    {
        var label = Find<TextCus>(labelName);
        var volumeSlider = Find<SliderCus>(sliderName);
        // A stored 0.5 becomes slider position 50 and the label "50%"; the handler divides by 100
        // again, so moving to 80 stores and plays 0.8.
        volumeSlider?.SetSilently(volume * 100f);
        label?.text = FormatPercent(volume * 100f);
        OnSliderChanged(volumeSlider, value =>
        {
            label?.text = FormatPercent(value);
            Settings.ChangeSetting(type, Player.FormatVolume(value / 100f));
            AudioManager.Instance.SetVolume(mixer, value / 100f);
        });
    }

    /// <summary>Connects the slider for the screen margin. Hidden on screens without a notch.</summary>
    private void AddMargin()
    {
        Find<Transform>("Margin")?.Owner.Active = Settings.isNotchScreen;
        var slider = Find<SliderCus>("sliderScreenRL");
        slider?.SetSilently(Settings.autoScreenLeftRight);
        OnSliderChanged(slider, static value =>
        {
            // The cast drops decimals in the stored value only: at 12.7, 12 is stored while the
            // screen gets 0.127.
            Settings.autoScreenLeftRight = (int)value;
            UIManagerBase.Instance.SetAutoScreen(value / 100f, isLeftRight: true);
        });
    }

    /// <summary>
    /// Any stored number except 0 counts as on, but only "1" or "0" is written.
    /// </summary>
    private void AddSwitch(string name, ESettingType type) =>
        AddOnOffSetting(name, Settings.GetSettingInt(type) != 0, isOn => Settings.ChangeSetting(type, isOn ? "1" : "0"));

    private static void SetVoice(bool isChinese)
    {
        Settings.ChangeSetting(ESettingType.Voice, isChinese ? "1" : "2");
        // The result is discarded; the call is made for its refresh, which has to come after the
        // new value is stored.
        Settings.GetVoiceLanguageType(isRefresh: true);
    }

    /// <summary>
    /// At most two decimals, with a point in every culture: 50 gives "50%" and 33.333 gives
    /// "33.33%".
    /// </summary>
    private static string FormatPercent(float value) => string.Create(CultureInfo.InvariantCulture, $"{value:0.##}%");
}
