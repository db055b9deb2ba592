/*
 * Checks music, sounds, voices and volume of the shared AudioManager by looking at the audio
 * sources below mainObject. The constructor loads small config tables and silent-running assets
 * and lets the fixture's frames drive audio.Update; each test then calls Init before it plays
 * anything. Clips load asynchronously, so tests run frames or wait before they look for a playing
 * source. A source counts as used while it has a clip, which tells sources in use from those
 * returned to the pool. Dispose destroys the manager's state, because the instance is shared
 * between tests.
 */
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests;

public sealed class AudioTests : IDisposable
{
    private const int FirstMusic = 1;
    private const int SecondMusic = 2;
    private const int Click = 11;
    private const int Engine = 12;
    private const int ReportSound = 21;
    private const int Order = 24;

    private readonly ClientServicesFixture shell =
        new("Audio/MainAM.mixer", "Audio/AudioSource.prefab", "Audio/AudioSource3D.prefab");

    private readonly AudioManager audio = AudioManager.Instance;
    private readonly SceneObject mainObject = new("main");

    public AudioTests()
    {
        // Resets the voice setting that another test may have changed.
        Player.Instance.Init();
        // Id 13 names a clip for which no asset is added, and 14 has the type None; both serve the
        // error test. The click is limited to one playing instance.
        ClientServicesFixture.Load<AudioCategory, Audio>(
            Row(FirstMusic, AudioTypeEnum.Bgm, "first"),
            Row(SecondMusic, AudioTypeEnum.Bgm, "second"),
            Row(Click, AudioTypeEnum.Sound2D, "click", isOnlyPlayOne: 1),
            Row(Engine, AudioTypeEnum.Sound3D, "engine"),
            Row(13, AudioTypeEnum.Sound2D, "missing"),
            Row(14, AudioTypeEnum.None, "odd"));
        ClientServicesFixture.Load<Voice_CNCategory, Voice_CN>(
            new Voice_CN { Id = 21, audioRN = "report21", isQueue = 1 },
            new Voice_CN { Id = 22, audioRN = "report22", isQueue = 1 },
            new Voice_CN { Id = 23, audioRN = "report23", isQueue = 1 },
            new Voice_CN { Id = Order, audioRN = "order", isQueue = 1, isClearQueue = 1 });
        shell.AddAssets(
            ("Assets/Res/Audio/Bgm/first.mp3", ClientServicesFixture.Sound(60)),
            ("Assets/Res/Audio/Bgm/second.mp3", ClientServicesFixture.Sound(60)),
            ("Assets/Res/Audio/Sound2DS/click.wav", ClientServicesFixture.Sound(1)),
            ("Assets/Res/Audio/Sound3DS/engine.wav", ClientServicesFixture.Sound(1)),
            ("Assets/Res/Audio/Voice/CN/report21.wav", ClientServicesFixture.Sound(2)),
            ("Assets/Res/Audio/Voice/CN/report22.wav", ClientServicesFixture.Sound(2)),
            ("Assets/Res/Audio/Voice/CN/report23.wav", ClientServicesFixture.Sound(2)),
            ("Assets/Res/Audio/Voice/CN/order.wav", ClientServicesFixture.Sound(2)));
        shell.Engine.AddSystem(FramePhase.Update, audio.Update);
    }

    public void Dispose()
    {
        // The flag is static, so it is set for Destroy and cleared again before other tests run.
        Main.m_haveInit = true;
        audio.Destroy();
        Main.m_haveInit = false;
        shell.Dispose();
    }

    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(0.2)]
    public void MusicCrossFadesBetweenTwoSources(double secondsPerFrame)
    {
        Init();
        audio.PlayAudio(FirstMusic);
        WaitForClip("first");
        shell.RunSeconds(5.2, secondsPerFrame);
        var firstSource = FindPlayingSource("first");
        Assert.Equal(1f, firstSource.Volume);

        // The fade takes less than 5.2 seconds. After 2.4 seconds both sources must be audible at
        // partial volume; after 2.8 more the first has stopped and the second is at full volume.
        // This must hold at 60 and at 5 frames per second.
        audio.PlayAudio(SecondMusic);
        WaitForClip("second");
        shell.RunSeconds(2.4, secondsPerFrame);
        Assert.InRange(firstSource.Volume, 0.3f, 0.8f);
        Assert.InRange(FindPlayingSource("second").Volume, 0.2f, 0.7f);
        shell.RunSeconds(2.8, secondsPerFrame);
        Assert.Equal((false, 1f), (firstSource.IsPlaying, FindPlayingSource("second").Volume));

        // The first clip is loaded by now, so it plays without a wait, and on the source it had
        // before.
        audio.PlayAudio(FirstMusic);
        Assert.Same(firstSource, FindPlayingSource("first"));
        audio.StopBgm();
        Assert.False(firstSource.IsPlaying);
    }

    [Fact]
    public void SecondMusicReplacesOneThatIsStillLoading()
    {
        Init();
        audio.PlayAudio(FirstMusic);
        audio.PlayAudio(SecondMusic);
        WaitForClip("second");
        Assert.Equal(["second"], GetPlayingClips());
    }

    [Fact]
    public void MusicLoadedTooLateDoesNotPlay()
    {
        Init();
        audio.PlayAudio(SecondMusic);
        WaitForClip("second");
        audio.PlayAudio(FirstMusic);
        audio.PlayAudio(SecondMusic);
        WaitUntilLoaded();
        // Distinct, because the second music may be on two sources after it was requested again.
        Assert.Equal(["second"], GetPlayingClips().Distinct());

        audio.Destroy();
        Init();
        audio.PlayAudio(FirstMusic);
        audio.StopBgm();
        WaitUntilLoaded();
        Assert.Empty(GetPlayingClips());
    }

    [Fact]
    public void QueuedVoicesWaitForEachOtherUntilTheQueueIsCleared()
    {
        Init();
        for (var id = ReportSound; id < ReportSound + 3; id++)
        {
            audio.PlayVoice(id);
        }

        shell.RunFrames(2);
        Assert.Equal(["report21"], GetPlayingClips());
        // The clips last 2 seconds, with a pause of about one second between them: nothing plays
        // after 2.9 seconds, and the second report does after 3.1.
        shell.RunSeconds(2.9);
        Assert.Empty(GetPlayingClips());
        shell.RunSeconds(0.2);
        Assert.Equal(["report22"], GetPlayingClips());

        // The order stops the second report at once and drops the third, which must not turn up
        // even after the order itself is removed.
        audio.PlayVoice(Order);
        Assert.Empty(GetPlayingClips());
        shell.RunSeconds(1.1);
        Assert.Equal(["order"], GetPlayingClips());
        audio.RemoveByVoiceId(Order);
        shell.RunSeconds(5);
        Assert.Empty(GetPlayingClips());
        Assert.Empty(GetUsedSources());
    }

    [Fact]
    public void SoundsFollowTheirObjectAndEndWithIt()
    {
        Init();
        var ship = new SceneObject("ship");
        audio.PlayAudio(Engine, isLoop: true, ship.Transform);
        shell.RunFrames(2);
        // A repeated request for the same ship must not add a source: FindPlayingSource fails if
        // two play the clip.
        audio.PlayAudio(Engine, isLoop: true, ship.Transform);
        ship.Transform.Position = new(5, 0, 0);
        shell.RunFrames(2);
        Assert.Equal(5f, FindPlayingSource("engine").Transform.Position.X);

        // The engines of drones fall silent while the battle is paused.
        BattleTimeManager.Instance.SetTimeScale(0f);
        Assert.Empty(GetPlayingClips());
        BattleTimeManager.Instance.SetTimeScale(1f);
        Assert.Equal(["engine"], GetPlayingClips());

        EngineObject.Destroy(ship);
        shell.RunFrames();
        Assert.Empty(GetUsedSources());
    }

    [Fact]
    public void SoundRemovedAtOnceNeverPlays()
    {
        Init();
        var ship = new SceneObject("ship");
        audio.PlayAudio(Engine, isLoop: true, ship.Transform);
        // Removed before a frame has run, so the sound must not start when its clip is ready.
        // Further down the clips are loaded and play at once, and removal by ship leaves the click
        // alone.
        audio.RemoveByTargetTran(ship.Transform);
        audio.PlayAudio(Click, isLoop: true);
        audio.RemoveByAudioId(Click);
        shell.RunFrames(2);
        Assert.Empty(GetUsedSources());

        audio.PlayAudio(Engine, isLoop: true, ship.Transform);
        audio.PlayAudio(Click, isLoop: true);
        Assert.Equal(["click", "engine"], GetPlayingClips().Order());
        audio.RemoveByTargetTran(ship.Transform);
        Assert.Equal(["click"], GetPlayingClips());
    }

    [Fact]
    public void VoicesChangeWithTheLanguageOfThePlayer()
    {
        Init();
        ClientServicesFixture.Load<Voice_ENCategory, Voice_EN>(new Voice_EN { Id = ReportSound, audioRN = "report21" });
        shell.AddAssets(("Assets/Res/Audio/Voice/EN/report21.wav", ClientServicesFixture.Sound(4)));
        Player.Instance.Init();
        // Both languages use the same clip name, so the length tells them apart: 2 seconds for
        // Chinese, 4 for English. The way back to "1" shows that a clip of the previous language
        // isn't kept.
        foreach (var (language, seconds) in new[] { ("1", 2f), ("2", 4f), ("1", 2f) })
        {
            Player.Instance.ChangeSetting(ESettingType.Voice, language);
            Player.Instance.GetVoiceLanguageType(isRefresh: true);
            audio.PlayVoice(ReportSound);
            shell.RunSeconds(1.2);
            Assert.Equal(seconds, FindPlayingSource("report21").Clip!.Length);
            audio.RemoveByVoiceId(ReportSound);
        }
    }

    [Fact]
    public void AudioSourceReturnsToPoolAfterPlaybackOrError()
    {
        Init();
        audio.PlayAudio(Click);
        audio.PlayAudio(13, isLoop: true);
        audio.PlayAudio(14);
        // Ids 99 and -1 have no row. Like 13 and 14, they must not leave a source in use.
        audio.PlayAudio(99);
        audio.PlayAudio(-1);
        shell.RunSeconds(0.5);
        var clickSource = FindPlayingSource("click");
        // Playing the click again restarts it on the same source, from 0 instead of about 0.5
        // seconds.
        audio.PlayAudio(Click);
        Assert.Same(clickSource, Assert.Single(GetUsedSources()));
        Assert.Equal(0f, clickSource.Time);
        shell.RunSeconds(1.1);
        Assert.Empty(GetUsedSources());
        shell.ExpectError("missing.wav");
        shell.ExpectError("AudioClip : can not find type : configId(14)");
        shell.ExpectError("AudioPlay : not match AudioType : ConfigId(14)");
    }

    [Fact]
    public void FullSoundCacheDropsIdleSounds()
    {
        Init();
        ClientServicesFixture.Load<AudioCategory, Audio>(
            [Row(1, AudioTypeEnum.Bgm, "first"),
                .. Enumerable.Range(100, 100).Select(id => Row(id, AudioTypeEnum.Sound2D, $"s{id}"))]);
        shell.AddAssets(Enumerable.Range(100, 100)
            .Select(id => ($"Assets/Res/Audio/Sound2DS/s{id}.wav", ClientServicesFixture.Sound(id == 100 ? 9 : 0.1))));
        audio.PlayAudio(1);
        WaitForClip("first");
        for (var id = 100; id < 198; id++)
        {
            audio.PlayAudio(id);
        }

        // The music and sounds 100 to 197 make 99 cached clips. Sound 198 is the hundredth and
        // causes 51 to be dropped, which leaves 49. The music and the 9-second s100 still play and
        // must survive; the other sounds last 0.1 seconds and are idle by now.
        shell.RunSeconds(0.5);
        Assert.Equal(99, audio.m_audioPlayComp!.CachedCount);
        audio.PlayAudio(198);
        Assert.Equal(100 - 51, audio.m_audioPlayComp.CachedCount);
        Assert.Equal(["first", "s100"], GetPlayingClips().Order());
    }

    [Fact]
    public void VolumeScalesOverSixtyDecibels()
    {
        Init();
        var group = audio.GetAudioMixerGroup(AudioMixerTypeEnum.Sound)!;
        // Decibels are 60 times the value minus 60, so 0.5 gives -30, and a value of 2 is capped
        // at 1. The -12 expected below therefore stands for a setting of 0.8, and 0.25 gives -45.
        foreach (var (value, decibels) in new[] { (0.5f, -30f), (0f, -60f), (2f, 0f) })
        {
            audio.SetVolume(AudioMixerTypeEnum.Sound, value);
            Assert.Equal(decibels, group.Decibels, 4);
        }

        audio.InitPlayerSetting();
        Assert.Equal(-12f, group.Decibels, 4);
        Player.Instance.Init();
        Player.Instance.ChangeSetting(ESettingType.Sound, "0.25");
        audio.InitPlayerSetting();
        Assert.Equal(-45f, group.Decibels, 4);
    }

    private static Audio Row(int id, AudioTypeEnum type, string audioRN, int isOnlyPlayOne = 0) =>
        new() { Id = id, audioType = (int)type, audioRN = audioRN, isOnlyPlayOne = isOnlyPlayOne };

    private void Init() => audio.Init(mainObject.Transform);

    /// <summary>Waits until a clip plays, because music is decoded on another thread.</summary>
    private void WaitForClip(string clip) => shell.WaitUntil(() => GetPlayingClips().Contains(clip));

    private void WaitUntilLoaded()
    {
        shell.WaitUntil(static () => vorpack.Asset.Cache.Values.All(static asset => asset.isDone));
        // Gives a clip that has just been loaded the chance to start; without these frames, a
        // check that it stays silent would prove nothing.
        shell.RunFrames(2);
    }

    private IEnumerable<AudioSource> GetUsedSources() =>
        mainObject.GetComponentsInChildren<AudioSource>().Where(static source => source.Clip is not null);

    private IEnumerable<string> GetPlayingClips() =>
        GetUsedSources().Where(static source => source.IsPlaying).Select(static source => source.Clip!.Name);

    /// <summary>
    /// Single makes this an assertion too: it throws if no source or more than one plays the clip.
    /// </summary>
    private AudioSource FindPlayingSource(string clip) =>
        GetUsedSources().Single(source => source.IsPlaying && source.Clip!.Name == clip);
}
