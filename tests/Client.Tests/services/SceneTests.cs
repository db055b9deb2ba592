/*
 * Checks scene loading, the flags for every nth frame and the UI size, on a fixture that supplies
 * engine, bundles and frames. Scenes are JSON texts added as a bundle, loaded through the scene
 * manager and awaited frame by frame. Each test starts the managers it needs; Dispose destroys the
 * scene manager before the fixture.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly ClientServicesFixture shell = new();

    public void Dispose()
    {
        GameSceneManager.Instance.Destroy();
        shell.Dispose();
    }

    [Fact]
    public void SceneLoadReportsProgressExceptForTheTransitionScene()
    {
        var sceneManager = GameSceneManager.Instance;
        // Before Init a load is refused with null and not with an exception.
        Assert.Null(sceneManager.LoadSceneAsync("Assets/Res/Scene/Home_001_Sce.scene"));
        sceneManager.Init();
        shell.AddAssets(
            ("Assets/Res/Scene/Middle_001_Sce.scene", ClientServicesFixture.Text("""{ "children": [] }""")),
            ("Assets/Res/Scene/Home_001_Sce.scene", ClientServicesFixture.Text("""{ "children": [{ "name": "home" }] }""")));
        Assert.Equal(1f, sceneManager.GetProgress());

        sceneManager.LoadSceneAsync("Assets/Res/Scene/Middle_001_Sce.scene");
        shell.WaitUntil(() => sceneManager.GetCurrSceneAssetRequest()!.isDone);
        // Progress stays 0 although the request is done, because the transition scene does not
        // count.
        Assert.Equal((Define.Middle_001_Sce, 0f), (sceneManager.GetCurrSceneName(), sceneManager.GetProgress()));

        sceneManager.LoadSceneAsync("Assets/Res/Scene/Home_001_Sce.scene");
        // Progress is held at 0.99 or below until the scene is in place, so waiting for exactly 1
        // is enough to find its objects.
        Assert.InRange(sceneManager.GetProgress(), 0f, 0.99f);
        shell.WaitUntil(() => sceneManager.GetProgress() == 1f);
        Assert.NotNull(SceneObject.Find("home"));

        Assert.Throws<FileNotFoundException>(() => sceneManager.LoadSceneAsync("Assets/Res/Scene/None_001_Sce.scene"));
        // A failed load leaves 0 and not the 1 of the scene before it.
        Assert.Equal(0f, sceneManager.GetProgress());
    }

    [Fact]
    public void FrameFlagsFollowTheFrameNumber()
    {
        var frameFlags = FrameOptimizeManager.Instance;
        frameFlags.Init();
        shell.Engine.AddSystem(FramePhase.Update, frameFlags.Update);
        shell.RunFrames(6);
        // 6 can be divided by 2 but not by 4, 8 or 16; ten more frames reach 16, which all four
        // divide.
        Assert.Equal([true, false, false, false], GetFlags());
        shell.RunFrames(10);
        Assert.Equal([true, true, true, true], GetFlags());
        frameFlags.Destroy();
        Assert.Equal([false, false, false, false], GetFlags());

        bool[] GetFlags() => [frameFlags.m_is2Frame, frameFlags.m_is4Frame, frameFlags.m_is8Frame, frameFlags.m_is16Frame];
    }

    [Fact]
    public void UiSizeFollowsItsRoot()
    {
        var root = new SceneObject("UIRoot");
        root.AddComponent<Canvas>();
        root.AddComponent<CanvasScaler>().DesignSize = new Vector2(2560, 1440);
        shell.RunFrames();
        SceneFitManager.Instance.Init();
        Assert.Equal((2560f, 1440f), (SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight));

        ((HeadlessWindow)shell.Engine.Window).Resize(2000, 1000);
        // A frame passes before Update so that the canvas can take on the new window size. The
        // height stays 1440 and the width follows the 2:1 window: 1440 * 2 = 2880.
        shell.RunFrames();
        SceneFitManager.Instance.Update();
        Assert.Equal((2880f, 1440f), (SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight));
        SceneFitManager.Instance.Destroy();
    }
}
