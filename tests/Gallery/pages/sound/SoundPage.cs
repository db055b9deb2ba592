using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>3D sound and mixer: buttons for sounds, volume sliders, and ships that hum around a listener.</summary>
internal sealed class SoundPage : GalleryPage
{
    private readonly AudioMixer mixer = new("Gallery", "Master", "Master/Bgm", "Master/Sound");

    public override string Title => "Sound";

    public override int Order => 40;

    public override void Open(SceneObject root)
    {
        root.AddComponent<Camera>().Background = UiTheme.Space;
        var canvas = UiKit.Canvas("Canvas", root.Transform);
        var controls = UiKit.Panel(canvas);
        controls.UiRect.Fill(60f, 60f, 30f, 60f).SetAnchors(Vector2.Zero, new Vector2(0.5f, 1f));
        var column = UiKit.Column(controls);
        column.UiRect.Fill(48f, 40f, 48f, 40f);

        var chart = UiKit.Panel(canvas);
        chart.UiRect.Fill(30f, 60f, 60f, 60f).SetAnchors(new Vector2(0.5f, 0f), Vector2.One);
        var chartRoot = new SceneObject("Chart", chart.Transform);
        UiRect.Of(chartRoot).PlaceAt(new Vector2(0.5f), Vector2.Zero, new Vector2(900f));
        var map = chartRoot.AddComponent<SoundMap>();

        UiKit.Text(column, "Sounds 声音", UiTheme.TitleSize);
        var row = UiKit.Row(column);
        AddSound(row, "Click 点击", ToneGenerator.CreateClick());
        AddSound(row, "Laser 激光", ToneGenerator.CreateLaser());
        AddSound(row, "Explosion 爆炸", ToneGenerator.CreateExplosion());
        var music = CreateSource(column, ToneGenerator.CreateMusic(), mixer.Groups[1]);
        music.Loop = true;
        row = UiKit.Row(column);
        UiKit.Toggle(row, "Music 音乐").ValueChanged += isOn => SetPlaying(music, isOn);
        UiKit.Toggle(row, "Ships 舰船").ValueChanged += isOn => map.HasEngineSounds = isOn;

        UiKit.Text(column, "Mixer 混音", UiTheme.TitleSize);
        AddVolume(column, "Master");
        AddVolume(column, "Bgm");
        AddVolume(column, "Sound");
    }

    private static void SetPlaying(AudioSource source, bool isOn)
    {
        if (isOn)
        {
            source.Play();
        }
        else
        {
            source.Pause();
        }
    }

    private void AddSound(Component parent, string text, AudioClip clip)
    {
        var source = CreateSource(parent, clip, mixer.Groups[2]);
        UiKit.Button(parent, text, () =>
        {
            source.Stop();
            source.Play();
        });
    }

    private static AudioSource CreateSource(Component parent, AudioClip clip, MixerGroup group)
    {
        var source = parent.Owner.AddComponent<AudioSource>();
        (source.PlayOnWake, source.Clip, source.Group) = (false, clip, group);
        return source;
    }

    private void AddVolume(Component parent, string groupName)
    {
        var row = UiKit.Row(parent);
        UiKit.SetPreferredSize(UiKit.Text(row, groupName), 140f, UiTheme.ControlHeight);
        var slider = UiKit.StretchWidth(UiKit.Slider(row, MixerGroup.Silence, 0f, 0f));
        var volumeLabel = UiKit.Text(row, "0 dB", UiTheme.SmallSize, TextAnchor.MiddleRight);
        UiKit.SetPreferredSize(volumeLabel, 120f, UiTheme.ControlHeight);
        slider.ValueChanged += value =>
        {
            mixer.SetParameter(groupName + "Volume", value);
            volumeLabel.Text = value <= MixerGroup.Silence ? "silent" : $"{value:0} dB";
        };
    }
}
