using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>Reusable particle effects.</summary>
public sealed class ParticleEffectTests : IDisposable
{
    private const string Folder = "Assets/Res/Prefab/Battle/Buff/";

    private readonly ContentFixture content = new();
    private readonly SceneObject root = new("root");

    public ParticleEffectTests()
    {
        content.Ship(
            (Folder + "Spark.prefab", """
                { "ParticleParamMC": { "m_duration": 0.5 }, "children": [{ "name": "Trail", "TrailRenderer": {} }] }
                """),
            (Folder + "Bare.prefab", "{}"));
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
        var (ends, spark) = (0, Make("Spark"));
        Assert.False(spark.IsPlaying());
        Assert.Equal(0.5f, spark.Play(() => ends++));
        content.Host.RunFrames(4, 0.1);
        Assert.Equal((true, 0), (spark.IsPlaying(), ends));
        content.Host.RunFrames(3, 0.1);
        Assert.Equal((false, 1), (spark.IsPlaying(), ends));

        spark.Play(() => ends++);
        spark.Stop();
        content.Host.RunFrames(10, 0.1);
        Assert.Equal(1, ends);
        spark.Destroy();
        spark.Destroy();
        Assert.Equal(0, spark.Play());
    }

    [Fact]
    public void EndlessEffectCallsBackAtOnce()
    {
        var (ends, bare) = (0, Make("Bare"));
        content.Host.ExpectError("m_particleParamMC is null : name(Bare)");
        Assert.Equal(-1f, bare.Play(() => ends++));
        content.Host.RunFrames(10, 1);
        Assert.Equal((true, 1), (bare.IsPlaying(), ends));
        Assert.Equal(0, Make("None").Play());
    }

    private ParticleEffectComp Make(string name) =>
        new(root.Transform, usesBattleTime: false, name, ResPathTypeEnum.BattleBuff);
}
