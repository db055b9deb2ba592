/*
 * Checks how battle assets are loaded, counted, pooled and released. The constructor installs a
 * few small files as content and adds a ResLoaderComponent to the framework's scene, with both
 * running on the same host. Loads go either through VorpackLoader, which keeps one handle per
 * asset, or through the loader component, which creates objects, counts those in use and takes
 * them back for reuse. WaitForResult runs the host until an asynchronous load is done.
 */
using System.Numerics;
using FleetClient.Tests.Framework;
using FleetEngine;
using Orv;
using static Orv.EAssetPathType;
using Asset = vorpack.Asset;

namespace FleetClient.Tests.Battles;

/// <summary>Loading and pooling of assets, objects and sounds for battles.</summary>
public sealed class ResLoaderTests : System.IDisposable
{
    private const string Drone = "Assets/Res/Prefab/Battle/Drone/Bee.prefab";
    private const string Shots = "Assets/Res/Prefab/Battle/Skill/";

    private readonly ContentFixture content = new();
    private readonly TestFramework framework;
    private readonly ResLoaderComponent loader;

    public ResLoaderTests()
    {
        framework = new TestFramework(typeof(ResLoaderTests), content.Host).WithServices();
        // Only Bolt has a Foe variant and Orb has none, which is what the test of enemy shots
        // relies on.
        content.InstallContent(
            (Drone, "{}"),
            (Shots + "Bolt_High.prefab", "{}"), (Shots + "Bolt_Foe_High.prefab", "{}"), (Shots + "Orb_High.prefab", "{}"),
            ("Assets/Res/Data/Config/TextCategory.bytes", "rows"));
        content.Initialize();
        loader = framework.Scene.AddComponent<ResLoaderComponent>()!;
        Player.Instance.QualityLevel = EQualityLevel.Low;
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void AssetIsReferencedOnceUntilTheFrameworkCloses()
    {
        // The second load starts while the first is still running, and both must end with the same
        // object.
        var firstLoad = VorpackLoader.LoadAssetAsync<SceneObject>(Drone);
        var secondLoad = VorpackLoader.LoadAssetAsync<SceneObject>(Drone);
        Assert.Same(WaitForResult(firstLoad), WaitForResult(secondLoad));
        Assert.Same(VorpackLoader.LoadAsset<SceneObject>(Drone), VorpackLoader.LoadAsset<SceneObject>(Drone));
        Assert.True(VorpackLoader.LoadAssetAsync<SceneObject>(Drone).IsCompleted);
        var handle = Asset.Cache[Drone];
        // Five loads, with and without waiting, still hold just one reference, so a single release
        // at the end is enough.
        Assert.Equal(1, handle.referenceCount);

        Game.Close();
        Assert.Equal((0, false), (handle.referenceCount, VorpackLoader.IsLoaded(Drone)));
    }

    [Fact]
    public void FailedAssetLoadIsLoggedAndRetriedNextTime()
    {
        // A missing file gives null here, while the asynchronous load below throws at the call
        // itself, not through its task.
        Assert.Null(VorpackLoader.LoadAsset<TextAsset>("Assets/None.txt"));
        framework.ExpectError("FileNotFoundException Assets/None.txt");
        framework.ExpectError("There is no asset Assets/None.txt");
        // The failed path must not count as loaded, or the next attempt would get the failure back
        // without trying.
        Assert.False(VorpackLoader.IsLoaded("Assets/None.txt"));

        Assert.Throws<FileNotFoundException>(() => VorpackLoader.LoadAssetAsync<TextAsset>("Assets/None.txt"));
        framework.ExpectError("FileNotFoundException Assets/None.txt");
        var token = new OrvCancellationToken();
        // A token that is already cancelled makes the load throw at once.
        token.Cancel(true);
        Assert.Throws<InvalidOperationException>(() => VorpackLoader.LoadAssetAsync<SceneObject>(Drone, token));

        // The file exists but holds no AudioClip. This failure must not stick to the path: asked
        // for the right class, it loads.
        var wrongClass = VorpackLoader.LoadAssetAsync<AudioClip>(Drone);
        Assert.Null(WaitForResult(wrongClass));
        framework.ExpectError($"Unable to load BundledAsset {Drone} with error: asset == null");
        content.Host.RunFrames(2);
        Assert.NotNull(VorpackLoader.LoadAsset<SceneObject>(Drone));
    }

    [Fact]
    public void TrailFadesOutBeforeReturningToPool()
    {
        var bee = loader.LoadGameObject("Bee", BattleDrone);
        var trail = bee.AddComponent<TrailRenderer>();
        trail.Time = 0.1f;
        loader.RecycleTrail(bee, trail).Coroutine();
        // The object stops counting and emitting at once but stays visible, so the existing trail
        // can fade.
        Assert.Equal((true, false, 0), (bee.Active, trail.IsEmitting, loader.CurObjCount));
        // Five steps of 33 make 165 ms, longer than the trail's 100 ms. Emission is then switched
        // back on, ready for the next use.
        for (var i = 0; i < 5; i++)
        {
            framework.Step(33);
        }

        Assert.Equal((false, true, 0), (bee.Active, trail.IsEmitting, loader.CurObjCount));
    }

    [Fact]
    public void EnemyShotsUseTheirOwnVariantIfItExists()
    {
        var (playerShot, enemyShot) = (CreateShot(BattleRDataManager.Instance.m_ownSideCampId), CreateShot(9));
        // The enemy's Bolt is asked for twice, as a repeated lookup must give the same name.
        // Without a variant, as for Orb, or without a shot, the plain name is used.
        Assert.Equal(
            ["Bolt", "Bolt_Foe", "Bolt_Foe", "Orb", "Bolt"],
            [loader.GetEffectName("Bolt", playerShot), loader.GetEffectName("Bolt", enemyShot),
                loader.GetEffectName("Bolt", enemyShot), loader.GetEffectName("Orb", enemyShot),
                loader.GetEffectName("Bolt", null)]);

        static Unit CreateShot(int campId) => new() { EntityType = PB.EntityType.Orv_Bullet, campId = campId };
    }

    [Fact]
    public void RecycledObjectIsReused()
    {
        var bee = loader.LoadGameObject("Bee", BattleDrone);
        Assert.Equal(("Bee", "ResourcesRoot", 1), (bee.Name, bee.Transform.Parent!.Name, loader.CurObjCount));

        // The odd scale shows whether reuse restores it: the object must come back with a scale of
        // 1.
        bee.Transform.LocalScale = new Vector3(9);
        loader.RecycleGameObject(bee);
        // Besides being hidden, a recycled object is parked far off at Z = 3000.
        Assert.Equal((false, new Vector3(0, 0, 3000)), (bee.Active, bee.Transform.LocalPosition));
        Assert.Equal(0, loader.CurObjCount);

        var secondLoad = loader.LoadGameObjectAsync("Bee", BattleDrone);
        // An object from the pool needs no loading, so the task is complete without a single
        // frame.
        Assert.True(secondLoad.IsCompleted);
        Assert.Same(bee, WaitForResult(secondLoad));
        Assert.Equal((true, Vector3.One), (bee.Active, bee.Transform.LocalScale));

        loader.Dispose();
        // After Dispose there is no pool to return to, so the object is destroyed, which takes a
        // frame to show.
        loader.RecycleGameObject(bee);
        content.Host.RunFrames();
        Assert.False(EngineObject.Exists(bee));
    }

    [Fact]
    public void FailedAndPreloadedObjectsAreNotCounted()
    {
        var token = new OrvCancellationToken();
        var cancelled = loader.LoadGameObjectAsync("Bee", BattleDrone, token);
        // A load counts from its start, so a cancelled or failed one has to take its count back.
        // The maximum keeps the 1 that was reached.
        Assert.Equal(1, loader.CurObjCount);
        token.Cancel(true);
        Assert.Null(WaitForResult(cancelled));
        Assert.Throws<InvalidOperationException>(() => loader.LoadGameObject("Wasp", BattleDrone));
        framework.ExpectError("FileNotFoundException");
        framework.ExpectError("There is no asset");
        Assert.Equal((0, 1), (loader.CurObjCount, loader.MaxObjCount));

        // A preloaded object is never counted as in use, so recycling it must not push the count
        // below 0.
        var preload = loader.LoadGameObjectAsync("Orb", BulletEffect, isPreloadMode: true);
        Assert.Equal((false, 0), (preload.IsCompleted, loader.CurObjCount));
        loader.RecycleGameObject(WaitForResult(preload));
        Assert.Equal((0, 1), (loader.CurObjCount, loader.MaxObjCount));

        // This object didn't come from the loader: recycling destroys it and leaves the count
        // alone.
        var anchor = new SceneObject("sp_1");
        loader.RecycleGameObject(anchor);
        framework.Frame();
        Assert.Equal((0, false), (loader.CurObjCount, EngineObject.Exists(anchor)));

        loader.CurObjCount = 61;
        Assert.True(loader.IsMaxCount());
    }

    [Fact]
    public void SoundLoadsPerStepAreLimited()
    {
        // All nine are requested in the same step. Four pass at once, the next step lets in four
        // more and the last one follows, which gives 4, 8 and 9.
        var soundLoads = Enumerable.Range(0, 9).Select(_ => loader.CheckFrameWait("", null, false)).ToArray();
        var completedCounts = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            // Counting before each step makes the first number the loads that never had to wait.
            completedCounts.Add(soundLoads.Count(static load => load.IsCompleted));
            framework.Step();
        }

        Assert.Equal([4, 8, 9], completedCounts);
        Assert.Equal(0, loader.WaitFrameLoadCount);
        framework.Frame();
        Assert.Equal(0, loader.CurFrameLoadIndex);
    }

    [Fact]
    public void TableFilesAreLoadedFromTheContent()
    {
        var files = new LibraryConfigFiles();
        var path = Assert.Single(files.List());
        Assert.Equal("rows"u8, files.Load(path)!);
        // A missing table gives null instead of an exception.
        Assert.Null(files.Load("Assets/Res/Data/Config/NoneCategory.bytes"));
    }

    private T WaitForResult<T>(OrvTask<T> task)
    {
        content.WaitUntil(() => task.IsCompleted);
        return task.GetResult();
    }
}
