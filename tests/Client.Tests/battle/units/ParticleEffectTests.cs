/*
 * Plays ParticleEffectComp on two small templates and checks the returned duration, the playing
 * state and the end callback. The end of an effect is timed by TimerManager, which the constructor
 * hooks into the engine's update phase, so time passes only while a test runs frames. Dispose
 * shuts the timers and templates down before the content they were set up on.
 */
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>Reusable particle effects.</summary>
public sealed class ParticleEffectTests : IDisposable
{
    private const string EffectFolder = "Assets/Res/Prefab/Battle/Buff/";

    private readonly ContentFixture content = new();
    private readonly SceneObject root = new("root");

    public ParticleEffectTests()
    {
        // Spark lasts 0.5 seconds and has a trail as its child. Bare has no ParticleParamMC and so
        // no duration.
        content.InstallContent(
            (EffectFolder + "Spark.prefab", """
                { "ParticleParamMC": { "m_duration": 0.5 }, "children": [{ "name": "Trail", "TrailRenderer": {} }] }
                """),
            (EffectFolder + "Bare.prefab", "{}"));
        content.Initialize();
        BattleResManager.Instance.Init(null);
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        content.Host.Engine.AddSystem(FramePhase.Update, TimerManager.Instance.Update);
    }

    public void Dispose()
    {
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        BattleResManager.Instance.Destroy();
        content.Dispose();
    }

    [Fact]
    public void EffectPlaysForTheDurationOfItsTemplate()
    {
        var (endCount, spark) = (0, CreateEffect("Spark"));
        Assert.False(spark.IsPlaying());
        Assert.Equal(0.5f, spark.Play(() => endCount++));
        // Four frames make 0.4 seconds, short of the 0.5 of the template. Three more make 0.7, so
        // the effect ends in between.
        content.Host.RunFrames(4, 0.1);
        Assert.Equal((true, 0), (spark.IsPlaying(), endCount));
        content.Host.RunFrames(3, 0.1);
        Assert.Equal((false, 1), (spark.IsPlaying(), endCount));

        spark.Play(() => endCount++);
        // Stop drops the pending callback: a second later the count is still 1.
        spark.Stop();
        content.Host.RunFrames(10, 0.1);
        Assert.Equal(1, endCount);
        spark.Destroy();
        // Destroying twice does no harm, and a destroyed effect returns 0 from Play.
        spark.Destroy();
        Assert.Equal(0, spark.Play());
    }

    [Fact]
    public void EndlessEffectCallsBackAtOnce()
    {
        var (endCount, endless) = (0, CreateEffect("Bare"));
        content.Host.ExpectError("m_particleParamMC is null : name(Bare)");
        // The result -1 stands for no end. The callback still runs once, so a caller that waits
        // for it isn't stuck, while the effect plays on.
        Assert.Equal(-1f, endless.Play(() => endCount++));
        content.Host.RunFrames(10, 1);
        Assert.Equal((true, 1), (endless.IsPlaying(), endCount));
        // No template has this name, so there is nothing to play and the duration is 0.
        Assert.Equal(0, CreateEffect("None").Play());
    }

    private ParticleEffectComp CreateEffect(string templateName) =>
        new(root.Transform, usesBattleTime: false, templateName, ResPathTypeEnum.BattleBuff);
}
