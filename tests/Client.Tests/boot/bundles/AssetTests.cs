using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;
using Bundle = vorpack.Bundle;

namespace FleetClient.Tests;

public sealed class AssetTests : IDisposable
{
    private const string Ship = "Assets/Res/Prefab/Ship.prefab";
    private const string Text = "Assets/Res/Data/Text.txt";

    private readonly ContentFixture content = new();

    public AssetTests()
    {
        content.Ship(
            (Ship, """{ "children": [{ "template": "Assets/Res/Parts/Wing.prefab" }] }"""),
            ("Assets/Res/Parts/Wing.prefab", """{ "name": "wing" }"""),
            (Text, "hello"));
        content.Initialize();
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void An_asset_opens_all_bundles_that_it_needs_until_nobody_holds_it()
    {
        var ship = Asset.Load(Ship, typeof(SceneObject))!;
        Assert.IsType<SceneObject>(ship.asset);
        Assert.Equal(2, Bundle.AssetBundles.Count);

        ship.Release();
        content.Host.RunFrames();
        Assert.Equal((0, LoadableStatus.Unloaded), (Bundle.AssetBundles.Count, ship.status));
    }

    [Fact]
    public void An_asset_comes_over_some_frames()
    {
        Asset? told = null;
        var text = Asset.LoadAsync(Text, typeof(TextAsset), handle => told = handle)!;
        content.Until(() => told is not null);
        Assert.Equal("hello"u8, text.GetBytes()!);
    }
}
