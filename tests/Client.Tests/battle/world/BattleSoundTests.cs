/*
 * Checks when battle sounds start, pause, are reused and are left out. Each test plays the same
 * sound through Play, which starts an asynchronous load and runs the host until it is done. The
 * AudioComponent allows this sound once per frame, and LateUpdate ends the frame, so a test must
 * call it before it can expect the sound again.
 */
using System.Numerics;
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
        var battleScene = EntitySceneFactory.CreateScene(1, SceneType.Zone, "Battle", Orv.Game.Scene);
        battleScene.AddComponent<ResLoaderComponent>();
        sounds = battleScene.AddComponent<AudioComponent>()!;
    }

    public void Dispose() => rig.Dispose();

    [Fact]
    public void SoundPlaysOncePerFrameAndPausesWithTheBattle()
    {
        var firstSource = Play()!;
        Assert.Null(Play());
        sounds.LateUpdate();
        var secondSource = Play();
        Assert.Equal([firstSource, secondSource!], sounds.ActiveAudioSources);
        sounds.SetAudioSourcesStatus(isPause: true);
        // With the battle at a standstill, a beam that asks for its sound again must not wake the
        // paused source.
        BattleTimeManager.Instance.SetTimeScaleForEditor(0);
        // as for a beam that keeps hitting
        new EffectComponent { LaserAudioSource = firstSource }.PlayLaserAudio(null!, isPlay: true);
        Assert.False(firstSource.IsPlaying);
        BattleTimeManager.Instance.SetTimeScaleForEditor(1);
        sounds.SetAudioSourcesStatus(isPause: false);
        Assert.True(firstSource.IsPlaying);

        sounds.RecycleAudioPlayer(firstSource);
        Assert.False(firstSource.Owner.Active);
        sounds.LateUpdate();
        // The recycled source was only hidden, so the next sound gets the same one.
        Assert.Same(firstSource, Play());
        sounds.Dispose();
        // Destroyed objects are checked after a frame has run, as destruction isn't immediate.
        rig.Host.RunFrames();
        Assert.False(EngineObject.Exists(firstSource));
    }

    /// <summary>The listener stays near the fight while the camera zooms out.</summary>
    [Fact]
    public void SoundIsSkippedIfTheListenerIsFarAway()
    {
        var listener = new SceneObject("Listener").AddComponent<AudioListener>().Transform;
        // The limit itself is still within earshot; one unit further is not.
        listener.Position = new Vector3(AudioComponent.MaxCameraDis, 0f, 0f);
        Assert.NotNull(Play());
        // Without this, the second sound would be refused for being in the same frame and the
        // distance would go untested.
        sounds.LateUpdate();
        listener.Position += Vector3.UnitX;
        Assert.Null(Play());
    }

    private AudioSource? Play()
    {
        var playTask = sounds.PlaySoundAsync("ShipExplode_0001_Aud_3DS", default, false, null, isLimit: true);
        rig.Host.WaitUntil(() => playTask.IsCompleted);
        return playTask.GetResult();
    }
}
