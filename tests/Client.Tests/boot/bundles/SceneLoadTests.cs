using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;
using Bundle = vorpack.Bundle;
using Scene = vorpack.Scene;

namespace FleetClient.Tests;

public sealed class SceneLoadTests : IDisposable
{
    private readonly ContentFixture content = new();

    public SceneLoadTests()
    {
        content.Ship(
            ("Assets/Res/Scene/Home.scene", """{ "children": [{ "name": "home" }] }"""),
            ("Assets/Res/Map/Map.scene", """{ "children": [{ "name": "map" }] }"""),
            ("Assets/Res/Map/Side.scene", """{ "children": [{ "name": "side" }] }"""),
            ("Assets/Res/Data/Text.txt", "text"));
        content.Initialize();
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void NewMainSceneUnloadsTheOldOneAndItsAdditives()
    {
        var map = Load("Assets/Res/Map/Map.scene");
        var side = Load("Assets/Res/Map/Side.scene", additive: true);
        Assert.Equal([side], map.additives);
        Assert.NotNull(SceneObject.Find("side"));

        var home = Scene.LoadAsync("Assets/Res/Scene/Home.scene");
        content.Until(() =>
        {
            // The old scene stays loaded until the new one is ready.
            Assert.True(home.isDone || map.status == LoadableStatus.SuccessToLoad);
            return home.isDone;
        });
        content.Host.RunFrames(4);
        Assert.Equal((LoadableStatus.Unloaded, LoadableStatus.Unloaded), (map.status, side.status));
        Assert.Equal((home, 1), (Scene.main, Bundle.AssetBundles.Count));
        Assert.Null(SceneObject.Find("side"));
    }

    [Fact]
    public void UnloadingAnAdditiveSceneKeepsANewOneOfThatName()
    {
        Load("Assets/Res/Scene/Home.scene");
        var map = Load("Assets/Res/Map/Map.scene", additive: true);
        Scene.LoadAsync("Assets/Res/Map/Map.scene");
        Load("Assets/Res/Map/Side.scene", additive: true);
        content.Until(() => map.status == LoadableStatus.Unloaded);
        content.Host.RunFrames(4);
        Assert.NotNull(SceneObject.Find("map"));
        Assert.Null(SceneObject.Find("home"));
    }

    [Fact]
    public void SceneWithDelayedActivationBlocksUnloading()
    {
        var text = Asset.Load("Assets/Res/Data/Text.txt", typeof(TextAsset))!;
        var home = Scene.LoadAsync("Assets/Res/Scene/Home.scene");
        home.allowSceneActivation = false;
        content.Until(() => home.isDone);
        text.Release();
        content.Host.RunFrames(3);
        Assert.Null(SceneObject.Find("home"));
        Assert.Equal(LoadableStatus.SuccessToLoad, text.status);

        home.allowSceneActivation = true;
        content.Host.RunFrames(2);
        Assert.NotNull(SceneObject.Find("home"));
        Assert.Equal(LoadableStatus.Unloaded, text.status);
    }

    [Fact]
    public void SynchronousSceneLoadTakesOneFrame()
    {
        Scene.Load("Assets/Res/Scene/Home.scene");
        content.Host.RunFrames();
        Assert.NotNull(SceneObject.Find("home"));
        Assert.Throws<FileNotFoundException>(() => Scene.Load("Assets/None.scene"));
    }

    private Scene Load(string path, bool additive = false)
    {
        var scene = Scene.LoadAsync(path, null, additive);
        content.Until(() => scene.isDone);
        Assert.Equal("", scene.error);
        return scene;
    }
}
