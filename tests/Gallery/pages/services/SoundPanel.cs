/*
 * Builds a column of controls that pass audio ids and volumes to AudioManager. Language and volume
 * choices are also stored as text through Player.ChangeSetting. The controls read the stored
 * settings once, when the panel is created, and from then on data flows only from the controls to
 * the settings.
 */
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Plays music, sounds and voices from the audio tables, and sets the volumes.</summary>
internal sealed class SoundPanel : Component
{
    /// <summary>
    /// Looked up at each use, so the button callbacks don't hold on to an instance.
    /// </summary>
    private static AudioManager Audio => AudioManager.Instance;

    protected override void OnCreated()
    {
        var column = UiKit.Column(this);
        column.UiRect.Fill(40f, 30f, 40f, 30f);

        UiKit.Text(column, "Music 音乐", UiTheme.TitleSize);
        var row = UiKit.Row(column);
        UiKit.Button(row, "Home 基地", () => Audio.PlayAudio(10002));
        UiKit.Button(row, "Battle 战斗", () => Audio.PlayAudio(10001));
        UiKit.Button(row, "Stop 停止", Audio.StopBgm);

        UiKit.Text(column, "Sounds 音效", UiTheme.TitleSize);
        row = UiKit.Row(column);
        UiKit.Button(row, "Click 点击", () => Audio.PlayAudio(1));
        UiKit.Button(row, "Explosion 爆炸", () => Audio.PlayAudio(1103));

        UiKit.Text(column, "Voices 语音", UiTheme.TitleSize);
        row = UiKit.Row(column);
        UiKit.Button(row, "3 reports 三条报告", PlayReport);
        UiKit.Button(row, "Retreat! 撤退", () => Audio.PlayVoice(25));
        row = UiKit.Row(column);
        var languages = row.Owner.AddComponent<ToggleGroup>();
        AddLanguage(row, languages, "中文", VoiceLanguageTypeEnum.CN);
        AddLanguage(row, languages, "English", VoiceLanguageTypeEnum.EN);

        UiKit.Text(column, "Volumes 音量", UiTheme.TitleSize);
        AddVolume(column, "音乐", AudioMixerTypeEnum.Bgm, ESettingType.Bgm, PlayerPrefsUtil.GetBgmValue());
        AddVolume(column, "音效", AudioMixerTypeEnum.Sound, ESettingType.Sound, PlayerPrefsUtil.GetSoundValue());
    }

    /// <summary>
    /// Requests voices 20, 21 and 22 in one go, without waiting in between, to show that voices
    /// queue up instead of cutting each other off.
    /// </summary>
    private static void PlayReport()
    {
        for (var id = 20; id <= 22; id++)
        {
            Audio.PlayVoice(id);
        }
    }

    private static void AddLanguage(Component row, ToggleGroup group, string name, VoiceLanguageTypeEnum language)
    {
        var isOn = Player.Instance.GetVoiceLanguageType() == language;
        // The handler is attached after the toggle got its initial state, so building the panel
        // doesn't write the setting.
        UiKit.Toggle(row, name, isOn, group).ValueChanged += isChosen =>
        {
            // Choosing one language also turns the other toggle off. Only the toggle that was
            // turned on may write, or the old language could overwrite the new one.
            if (isChosen)
            {
                Player.Instance.ChangeSetting(ESettingType.Voice, $"{(int)language}");
                // The result is not needed: the call makes the player read the stored value again,
                // so that the next voice uses the new language.
                Player.Instance.GetVoiceLanguageType(isRefresh: true);
            }
        };
    }

    private static void AddVolume(
        Component column, string name, AudioMixerTypeEnum group, ESettingType setting, float value)
    {
        var row = UiKit.Row(column);
        UiKit.SetPreferredSize(UiKit.Text(row, name), 100f, UiTheme.ControlHeight);
        UiKit.StretchWidth(UiKit.Slider(row, 0f, 1f, value)).ValueChanged += volume =>
        {
            // Applies the volume at once and then stores it, so it can be heard while the slider
            // is being dragged.
            Audio.SetVolume(group, volume);
            // The invariant format keeps the decimal point in every culture: 0.5 is stored as
            // "0.50", not as "0,50".
            Player.Instance.ChangeSetting(setting, FormattableString.Invariant($"{volume:0.00}"));
        };
    }
}
