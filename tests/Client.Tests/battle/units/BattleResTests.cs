/*
 * Checks how BattleResManager finds battle templates by short name and how it hands out pooled
 * instances. The constructor installs three tiny drone templates before it initialises the content
 * and then the manager. GetInstance asks for a drone by name, optionally as an enemy, whose
 * variant has the suffix "_Foe".
 */
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>Loading of battle templates, and pooling of their objects.</summary>
public sealed class BattleResTests : IDisposable
{
    private const string Drones = "Assets/Res/Prefab/Battle/Drone/";

    private readonly ContentFixture content = new();

    public BattleResTests()
    {
        content.InstallContent((Drones + "Bee.prefab", "{}"), (Drones + "Bee_Foe.prefab", "{}"), (Drones + "Wasp.prefab", "{}"));
        content.Initialize();
        Res.Init(null);
    }

    private static BattleResManager Res => BattleResManager.Instance;

    public void Dispose()
    {
        Res.Destroy();
        content.Dispose();
    }

    [Fact]
    public void EnemiesUseTheirOwnPreloadedVariant()
    {
        // Bee_Foe is installed but not preloaded yet, so the enemy gets the plain Bee.
        Assert.Equal("Bee", GetInstance("Bee", isFoe: true)?.Name);
        Res.PreLoadByRN("Bee", ResPathTypeEnum.BattleDrone, isFoe: true);
        // Wasp has no enemy variant, so both this preload and the later enemy request use Wasp
        // itself.
        Res.PreLoadByRN("Wasp", ResPathTypeEnum.BattleDrone, isFoe: true);
        Assert.Equal(
            ["Bee_Foe", "Bee", "Wasp"],
            new[] { GetInstance("Bee", true), GetInstance("Bee"), GetInstance("Wasp", true) }.Select(
                static sceneObject => sceneObject!.Name));
        // Wasp was preloaded above and is found even without a path type.
        Assert.NotNull(Res.GetResGOInstanceByRN("Wasp", ResPathTypeEnum.None));
        Assert.Null(GetInstance("Moth"));
        Assert.Null(Res.GetResGOInstanceByRNF(Drones + "Moth.prefab"));
        content.Host.ExpectError($"Battle Res : load fail : resNameFull({Drones}Moth.prefab)");
    }

    [Fact]
    public void PreloadedObjectsAreUsedFirst()
    {
        Res.PreLoadByRN("Bee", ResPathTypeEnum.BattleDrone, count: 2);
        var bees = new[] { GetInstance("Bee")!, GetInstance("Bee")!, GetInstance("Bee")! };
        // The two preloaded objects come out inactive. The third exceeds the stock, is made on
        // request and is active.
        Assert.Equal([false, false, true], bees.Select(static bee => bee.Active));
        // The pool is keyed by the full path of the template, not by its short name.
        SceneObjectPool.Instance.Recycle(Drones + "Bee.prefab", bees[2]);
        Assert.Same(bees[2], GetInstance("Bee"));

        var handle = vorpack.Asset.Cache[Drones + "Bee.prefab"];
        // Three instances share one reference to the asset, and destroying the manager gives it
        // back.
        Assert.Equal(1, handle.referenceCount);
        Res.Destroy();
        Assert.Equal(0, handle.referenceCount);
    }

    private static SceneObject? GetInstance(string name, bool isFoe = false) =>
        Res.GetResGOInstanceByRN(name, ResPathTypeEnum.BattleDrone, isFoe);
}
