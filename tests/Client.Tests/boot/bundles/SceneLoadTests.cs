/*
 * Tests how scenes replace, join and outlive each other in the bundle library. Each test gets its
 * own fixture with three scenes and a text asset already installed, starts loads through Scene,
 * and then runs frames on the fixture's host, because loading, activation and unloading progress
 * only as frames pass. Results are checked from two sides: the status of the handle, and whether
 * the object named in the scene's JSON can be found. Dispose tears the fixture down after each
 * test.
 */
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
        content.InstallContent(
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
        var mapScene = Load("Assets/Res/Map/Map.scene");
        var sideScene = Load("Assets/Res/Map/Side.scene", additive: true);
        // The additive scene is attached to the current main scene, which is why replacing that
        // one must take both down.
        Assert.Equal([sideScene], mapScene.additives);
        Assert.NotNull(SceneObject.Find("side"));

        var homeScene = Scene.LoadAsync("Assets/Res/Scene/Home.scene");
        // The condition runs repeatedly while waiting, so the assertion inside it checks the
        // overlap during the load and not just its end result.
        content.WaitUntil(() =>
        {
            // The old scene stays loaded until the new one is ready.
            Assert.True(homeScene.isDone || mapScene.status == LoadableStatus.SuccessToLoad);
            return homeScene.isDone;
        });
        content.Host.RunFrames(4);
        Assert.Equal((LoadableStatus.Unloaded, LoadableStatus.Unloaded), (mapScene.status, sideScene.status));
        // Two scenes from the Map folder were loaded before, so a count of one shows that their
        // bundles went with them.
        Assert.Equal((homeScene, 1), (Scene.main, Bundle.AssetBundles.Count));
        Assert.Null(SceneObject.Find("side"));
    }

    [Fact]
    public void UnloadingAnAdditiveSceneKeepsANewOneOfThatName()
    {
        Load("Assets/Res/Scene/Home.scene");
        var mapScene = Load("Assets/Res/Map/Map.scene", additive: true);
        // Loads the same path again, now as the main scene, while the additive copy is still held
        // by Home. Replacing Home unloads that copy, and only its own "map" object may disappear.
        Scene.LoadAsync("Assets/Res/Map/Map.scene");
        Load("Assets/Res/Map/Side.scene", additive: true);
        content.WaitUntil(() => mapScene.status == LoadableStatus.Unloaded);
        content.Host.RunFrames(4);
        Assert.NotNull(SceneObject.Find("map"));
        Assert.Null(SceneObject.Find("home"));
    }

    [Fact]
    public void SceneWithDelayedActivationBlocksUnloading()
    {
        var text = Asset.Load("Assets/Res/Data/Text.txt", typeof(TextAsset))!;
        var homeScene = Scene.LoadAsync("Assets/Res/Scene/Home.scene");
        homeScene.allowSceneActivation = false;
        // The load counts as done although activation is held back, so this wait ends before
        // "home" exists.
        content.WaitUntil(() => homeScene.isDone);
        // Releasing makes the text ready to unload, yet it must stay loaded for as long as the
        // scene waits for activation.
        text.Release();
        content.Host.RunFrames(3);
        Assert.Null(SceneObject.Find("home"));
        Assert.Equal(LoadableStatus.SuccessToLoad, text.status);

        homeScene.allowSceneActivation = true;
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
        // A missing path throws from the call itself, so no frame is needed to see the failure.
        Assert.Throws<FileNotFoundException>(() => Scene.Load("Assets/None.scene"));
    }

    private Scene Load(string path, bool additive = false)
    {
        var scene = Scene.LoadAsync(path, null, additive);
        content.WaitUntil(() => scene.isDone);
        Assert.Equal("", scene.error);
        return scene;
    }
}
