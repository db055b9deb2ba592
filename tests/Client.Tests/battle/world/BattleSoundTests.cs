using FleetEngine;
using Orv;

namespace FleetClient.Tests.Battles;

/// <summary>Battle sounds.</summary>
public sealed class BattleSoundTests : System.IDisposable
{
    private readonly BattleRig rig = new();
    private readonly AudioComponent sounds;

    public BattleSoundTests()
    {
        var battle = EntitySceneFactory.CreateScene(1, SceneType.Zone, "Battle", Orv.Game.Scene);
        battle.AddComponent<ResLoaderComponent>();
        sounds = battle.AddComponent<AudioComponent>()!;
    }

    public void Dispose() => rig.Dispose();

    [Fact]
    public void SoundPlaysOncePerFrameAndPausesWithTheBattle()
    {
        var first = Play()!;
        Assert.Null(Play());
        sounds.LateUpdate();
        var second = Play();
        Assert.Equal([first, second!], sounds.ActiveAudioSources);
        sounds.SetAudioSourcesStatus(isPause: true);
        BattleTimeManager.Instance.SetTimeScaleForEditor(0);
        new EffectComponent { LaserAudioSource = first }.PlayLaserAudio(null!, isPlay: true); // as for a beam that keeps hitting
        Assert.False(first.IsPlaying);
        BattleTimeManager.Instance.SetTimeScaleForEditor(1);
        sounds.SetAudioSourcesStatus(isPause: false);
        Assert.True(first.IsPlaying);

        sounds.RecycleAudioPlayer(first);
        Assert.False(first.Owner.Active);
        sounds.LateUpdate();
        Assert.Same(first, Play());
        sounds.Dispose();
        rig.Host.RunFrames();
        Assert.False(EngineObject.Exists(first));
    }

    private AudioSource? Play()
    {
        var play = sounds.PlaySoundAsync("ShipExplode_0001_Aud_3DS", default, false, null, isLimit: true);
        rig.Host.Until(() => play.IsCompleted);
        return play.GetResult();
    }
}
