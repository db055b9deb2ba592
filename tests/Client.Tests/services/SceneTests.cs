using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

public sealed class SceneTests : IDisposable
{
    private readonly ShellFixture shell = new();

    public void Dispose()
    {
        GameSceneManager.Instance.Destroy();
        shell.Dispose();
    }

    [Fact]
    public void SceneLoadReportsProgressExceptForTheTransitionScene()
    {
        var scenes = GameSceneManager.Instance;
        Assert.Null(scenes.LoadSceneAsync("Assets/Res/Scene/Home_001_Sce.scene"));
        scenes.Init();
        shell.AddAssets(
            ("Assets/Res/Scene/Middle_001_Sce.scene", ShellFixture.Text("""{ "children": [] }""")),
            ("Assets/Res/Scene/Home_001_Sce.scene", ShellFixture.Text("""{ "children": [{ "name": "home" }] }""")));
        Assert.Equal(1f, scenes.GetProgress());

        scenes.LoadSceneAsync("Assets/Res/Scene/Middle_001_Sce.scene");
        shell.Until(() => scenes.GetCurrSceneAssetRequest()!.isDone);
        Assert.Equal((Define.Middle_001_Sce, 0f), (scenes.GetCurrSceneName(), scenes.GetProgress()));

        scenes.LoadSceneAsync("Assets/Res/Scene/Home_001_Sce.scene");
        Assert.InRange(scenes.GetProgress(), 0f, 0.99f);
        shell.Until(() => scenes.GetProgress() == 1f);
        Assert.NotNull(SceneObject.Find("home"));

        Assert.Throws<FileNotFoundException>(() => scenes.LoadSceneAsync("Assets/Res/Scene/None_001_Sce.scene"));
        Assert.Equal(0f, scenes.GetProgress());
    }

    [Fact]
    public void FrameFlagsFollowTheFrameNumber()
    {
        var flags = FrameOptimizeManager.Instance;
        flags.Init();
        shell.Engine.AddSystem(FramePhase.Update, flags.Update);
        shell.RunFrames(6);
        Assert.Equal([true, false, false, false], Flags());
        shell.RunFrames(10);
        Assert.Equal([true, true, true, true], Flags());
        flags.Destroy();
        Assert.Equal([false, false, false, false], Flags());

        bool[] Flags() => [flags.m_is2Frame, flags.m_is4Frame, flags.m_is8Frame, flags.m_is16Frame];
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
        shell.RunFrames();
        SceneFitManager.Instance.Update();
        Assert.Equal((2880f, 1440f), (SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight));
        SceneFitManager.Instance.Destroy();
    }
}
