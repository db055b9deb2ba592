/*
 * Loads assets through shared, reference-counted handles and checks when the handles and the
 * bundles behind them are opened, reused and dropped. Each test gets its own ContentFixture, which
 * packs a few small assets, installs them as shipped content and initialises the versions.
 * Releasing a handle takes effect only when the host runs frames, so the tests alternate between
 * calls and frames. Tests of updates build a second content folder, serve it locally and check for
 * new versions before they load from it.
 */
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;
using Bundle = vorpack.Bundle;

namespace FleetClient.Tests;

/// <summary>Loading assets by path, with their bundles opened and closed automatically.</summary>
public sealed class AssetTests : IDisposable
{
    private const string Ship = "Assets/Res/Prefab/Ship.prefab";
    private const string Text = "Assets/Res/Data/Text.txt";

    /// <summary>
    /// Ship names Wing as a child, so loading it depends on a second asset. The entry with
    /// "#more.txt" after the path of Text becomes a sub-asset of Text.
    /// </summary>
    private static readonly (string Path, string Content)[] assetSources =
    [
        (Ship, """{ "children": [{ "template": "Assets/Res/Parts/Wing.prefab" }] }"""),
        ("Assets/Res/Parts/Wing.prefab", """{ "name": "wing" }"""),
        (Text, "hello"),
        (Text + "#more.txt", "more"),
        ("Assets/Res/Data/PersistentAssets.json", """["Assets/Res/Font A.ttf"]"""),
    ];

    private readonly ContentFixture content = new();

    /// <summary>
    /// The content has to be installed before Initialize, which fails if it finds no shipped
    /// version file.
    /// </summary>
    public AssetTests()
    {
        content.InstallContent(assetSources);
        content.Initialize();
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void AssetKeepsItsBundlesOpen()
    {
        // One load opens two bundles, because the prefab takes its child from Wing.prefab in
        // another bundle.
        var ship = Asset.Load(Ship, typeof(SceneObject))!;
        var bundles = Bundle.AssetBundles.Values.ToArray();
        Assert.Equal((2, "wing"), (bundles.Length, ((SceneObject)ship.asset!).Transform.GetChild(0).Name));

        // Dropping the last reference doesn't unload at once. A load before the next frame gets
        // the same handle back, and the frames that follow must leave its bundles open.
        ship.Release();
        Assert.Same(ship, Asset.Load(Ship, typeof(SceneObject)));
        content.Host.RunFrames(2);
        Assert.Equal(bundles, Bundle.AssetBundles.Values);

        // The reload above took one reference, so this release brings the count to zero again.
        // This time a frame passes, the handle is unloaded, and the next load has to create a new
        // one.
        ship.Release();
        content.Host.RunFrames();
        Assert.Equal((0, LoadableStatus.Unloaded), (Bundle.AssetBundles.Count, ship.status));
        Assert.NotSame(ship, Asset.Load(Ship, typeof(SceneObject)));
    }

    [Fact]
    public void AssetHandleIsShared()
    {
        var events = new List<string>();
        var text = Asset.LoadAsync(Text, typeof(TextAsset), _ => events.Add("first"))!;
        content.WaitUntil(() => text.isDone);
        Assert.Equal("hello"u8, text.GetBytes()!);

        // The handle is already done here, yet the second callback doesn't run inside the call. It
        // waits for the next frame, so callers can rely on LoadAsync returning first.
        Assert.Same(text, Asset.LoadAsync(Text, typeof(TextAsset), _ => events.Add("second")));
        Assert.Equal(["first"], events);
        content.Host.RunFrames();
        Assert.Equal(["first", "second"], events);

        // Two loads give a count of two, but three releases follow. The count stops at 0 instead
        // of reaching -1, and the handle is queued for unloading only once.
        Assert.Equal(2, text.referenceCount);
        text.Release();
        text.Release();
        text.Release();
        Assert.Equal(0, text.referenceCount);
        Assert.Single(Loadable.Unused);
    }

    [Fact]
    public void MissingAssetIsLoggedOnceAndNotCached()
    {
        // Only the second call logs an error, as the first one passes ignoreError.
        Assert.Null(Asset.Load("Assets/None.txt", typeof(TextAsset), ignoreError: true));
        Assert.Null(Asset.LoadAsync("Assets/None.txt", typeof(TextAsset)));
        content.Host.ExpectError("FileNotFoundException Assets/None.txt");

        // The file exists but can't be loaded as an AudioClip. The callback still receives a
        // handle, so waiting code doesn't hang, and the failed handle must not stay in the cache.
        Asset? loaded = null;
        Asset.LoadAsync(Text, typeof(AudioClip), handle => loaded = handle);
        content.WaitUntil(() => loaded is not null);
        content.Host.ExpectError($"Unable to load BundledAsset {Text} with error: asset == null");
        Assert.Empty(Asset.Cache);
    }

    [Fact]
    public void AssetLoadsWithItsSubAssets()
    {
        // The main asset comes first in subAssets, followed by the one with the "#" suffix.
        var text = Asset.LoadWithSubAssets(Text, typeof(TextAsset))!;
        Assert.Equal(["hello", "more"], text.subAssets!.Select(subAsset => ((TextAsset)subAsset).Text));
    }

    [Fact]
    public void NewerBundleKeepsAssetsOfTheOlderOne()
    {
        // This reference is held during the whole update, so the old bundle is still in use when
        // its newer version is opened.
        var oldText = Asset.Load(Text, typeof(TextAsset))!;
        var server = content.Build((Text, "new"), ("Assets/Res/Data/Other.txt", "other"));
        content.Serve(Path.Combine(server, "server"));
        // The inner Run asks the server for newer versions, and the outer one completes the
        // download that the result starts.
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());

        // Not downloaded yet, so it is fetched on first use.
        var newAsset = Asset.LoadAsync("Assets/Res/Data/Other.txt", typeof(TextAsset))!;
        content.WaitUntil(() => newAsset.isDone);
        Assert.Equal("other"u8, newAsset.GetBytes()!);
        Assert.True(EngineObject.Exists(oldText.asset));

        // Only the bundle of newAsset may remain. The older one was kept open by oldText alone.
        oldText.Release();
        content.Host.RunFrames();
        Assert.Single(Bundle.AssetBundles);
    }

    [Fact]
    public void SynchronousLoadWaitsForItsDownload()
    {
        const string LatePath = "Assets/Res/Late/Late.txt";
        content.Serve(Path.Combine(content.Build((LatePath, "late")), "server"));
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());

        // While downloads are paused, a synchronous load can't get its bundle. It returns a handle
        // without an asset instead of blocking forever, and the failure is logged for the
        // dependencies, the bundle and the asset.
        Download.IsDownloadPause = true;
        Assert.Null(Asset.Load(LatePath, typeof(TextAsset))!.asset);
        content.Host.RunFrames(2);
        content.Host.ExpectError("Unable to load Dependencies");
        content.Host.ExpectError("Unable to load DownloadBundle");
        content.Host.ExpectError("Unable to load BundledAsset");

        // No frame runs between this load and the check, so the download has to be completed
        // within the call.
        Download.IsDownloadPause = false;
        Assert.Equal("late"u8, Asset.Load(LatePath, typeof(TextAsset))!.GetBytes()!);
    }

    [Fact]
    public void InstantiatedObjectReleasesItsTemplateWhenDestroyed()
    {
        // The caller never gets a handle to release: the created object holds its template, and
        // destroying the object must empty the cache after a few frames.
        var operation = content.Run(InstantiateObject.InstantiateAsync(Ship));
        Assert.Equal("Ship", operation.result!.Name);
        EngineObject.Destroy(operation.result);
        content.Host.RunFrames(3);
        Assert.Empty(Asset.Cache);

        Assert.Equal("asset == null", content.Run(InstantiateObject.InstantiateAsync("Assets/None.prefab")).error);
        content.Host.ExpectError("FileNotFoundException Assets/None.prefab");
    }

    /// <summary>
    /// A negative index counts from the end of the file, so -2 means bytes.Length - 2. Damage at 60
    /// is repaired within the load that meets it, while damage at -2 costs one failed load first.
    /// </summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(-2, true)]
    [InlineData(60, false)]
    public void DamagedDownloadedBundleIsDownloadedAgain(int damagedIndex, bool isSynchronous)
    {
        const string LatePath = "Assets/Res/Late/Late.txt";
        content.Serve(Path.Combine(content.Build((LatePath, "late")), "server"));
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        // The update above brings only the version information. This second download stores the
        // bundle itself, so that there is a local file to damage.
        content.Run(content.Run(Versions.GetDownloadSizeAsync()).DownloadAsync());
        var file = Downloader.GetDownloadDataPath(Versions.GetBundle(LatePath)!.nameWithAppendHash);
        var bytes = File.ReadAllBytes(file);
        // Flipping one bit keeps the file length, so a comparison of sizes can't reveal the
        // damage.
        bytes[damagedIndex < 0 ? bytes.Length + damagedIndex : damagedIndex] ^= 1;
        File.WriteAllBytes(file, bytes);

        if (damagedIndex < 0)
        {
            // This damage is detected only while reading the asset. The next load downloads the bundle again.
            Assert.Null(Asset.Load(LatePath, typeof(TextAsset))!.asset);
            content.Host.RunFrames(3);
            content.Host.ExpectError("its checksum is wrong");
            content.Host.ExpectError($"Unable to load BundledAsset {LatePath}");
        }

        var text = isSynchronous ? Asset.Load(LatePath, typeof(TextAsset))! : Asset.LoadAsync(LatePath, typeof(TextAsset))!;
        content.WaitUntil(() => text.isDone);
        Assert.Equal("late"u8, text.GetBytes()!);
        Assert.True(PathManager.HasDeletedCorruptFiles);
        content.Host.TakeError("can't be opened");
    }

    /// <summary>
    /// The bundle name is matched without its folder, and in it "Font A.ttf" has become
    /// "fonta_ttf". A path has to match exactly, so leaving out the space finds nothing.
    /// </summary>
    [Theory]
    [InlineData("Assets/Res/Font A.ttf", true)]
    [InlineData("cache/assets_res_fonta_ttf.bundle", true)]
    [InlineData("Assets/Res/FontA.ttf", false)]
    public void PersistentAssetsAreFoundByPathOrFileName(string path, bool isPersistent)
    {
        Asset.InitPersistentAssets();
        Assert.Equal(isPersistent, Asset.IsPersistentAsset(path));
    }
}
