/*
 * These tests open and close windows in a zone scene built on the test framework. Zone creates the
 * scene, its UIComponent creates windows through the handler registered for their type, and Plain
 * is such a handler, which counts its calls and can be held at a gate. Nothing advances frames
 * here, so Await demands that a task is already complete before it reads the result.
 */
using FleetClient.Tests.Framework;
using FleetEngine;
using Orv;
using Scene = Orv.Scene;

namespace FleetClient.Tests.Samples;

/// <summary>Windows of the samples: layers, creation and disposal.</summary>
public sealed class WindowTests : System.IDisposable
{
    private readonly TestFramework framework = new TestFramework(typeof(WindowTests)).WithServices();
    /// <summary>
    /// Field initialisers run in textual order, so the framework is set up before this lookup.
    /// </summary>
    private readonly SceneObject root = SceneObject.Find("/Global/UI")!;

    public WindowTests()
    {
        FleetClient.Define.RegisterAllLayers();
        // The counter is static and would otherwise carry over from an earlier test.
        Plain.Opened = 0;
        framework.Scene.AddComponent<ZoneSceneManagerComponent>();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void UiLayersComeFromTheRootsReferences()
    {
        // Without a ReferenceCollector on the root there are no layers. The second Open reads the
        // three references added below, and the absent High is logged as an error instead of
        // thrown.
        Assert.Empty(Open().UILayers);
        var references = root.AddComponent<ReferenceCollector>();
        foreach (var name in new[] { "Hidden", "Low", "Mid" })
        {
            references.data.Add(new ReferenceCollectorData { key = name, gameObject = new SceneObject(name, root.Transform) });
        }

        Assert.Equal([0, 10, 20], Open().UILayers.Keys);
        framework.ExpectError("no layer High");
    }

    [Fact]
    public void WindowTypeCanBeOpenOnlyOnce()
    {
        var windows = Zone().GetComponent<UIComponent>()!;
        var window = Await(windows.Create("Plain", UILayer.Mid));
        Assert.Same(window, windows.Get("Plain"));
        Assert.Throws<ArgumentException>(() => Await(windows.Create("Plain", UILayer.Mid)));
        // Still 1, so the duplicate is refused before its handler runs.
        Assert.Equal(1, Plain.Opened);
        Assert.Contains("on create ui error: UILobby",
            Assert.Throws<InvalidOperationException>(() => Await(windows.Create("UILobby", UILayer.Mid))).Message);

        windows.Remove("Plain");
        // Removing a window twice, or one whose creation failed, must do nothing.
        windows.Remove("Plain");
        windows.Remove("UILobby");
        Assert.True(window!.IsDisposed && !EngineObject.Exists(window.SceneObject));
        Assert.Empty(windows.UIs);
    }

    [Fact]
    public void WindowClosedWhileLoadingNeverOpens()
    {
        var windows = Zone().GetComponent<UIComponent>()!;
        // The local keeps the task, because OnCreate clears Plain.Gate when it takes it.
        var gate = Plain.Gate = OrvTask.Create(false);
        var opening = windows.Create("Plain", UILayer.Mid);
        windows.Remove("Plain");
        // This resumes OnCreate, which still adds its UI although the window was removed
        // meanwhile. Create must then return null and leave no child behind.
        gate.SetResult();
        Assert.Null(Await(opening));
        Assert.Empty(windows.Children);
    }

    [Fact]
    public void WindowPartsAreCreatedOnce()
    {
        var sceneObject = new SceneObject("Window", root.Transform);
        _ = new SceneObject("Button", new SceneObject("Below", sceneObject.Transform).Transform);
        var window = Zone().AddChild<UI, string, SceneObject>("Window", sceneObject);
        var button = window.Get("Below/Button")!;
        // Get makes a child UI for the path on first use and returns that one later. A path that
        // leads nowhere adds none, and neither does the intermediate Below, so one child remains.
        Assert.Same(button, window.Get("Below/Button"));
        Assert.Null(window.Get("Nowhere"));
        Assert.Single(window.Children);
        Assert.Equal("UI", LayerNames.GetLayerStr(button.SceneObject.Layer));
        window.Dispose();
        Assert.True(button.IsDisposed);
    }

    private static Scene Zone() => SceneFactory.CreateZoneScene(1, "Game", Game.Scene);

    private static UIEventComponent Open()
    {
        // The scene is disposed on return, after the instance has been read.
        using var zone = Zone();
        return UIEventComponent.Instance!;
    }

    private static T Await<T>(OrvTask<T> task)
    {
        Assert.True(task.IsCompleted);
        // GetResult rethrows the exception of a failed task, which the tests for failing creation
        // rely on.
        return task.GetResult();
    }

    [UIEvent("Plain")]
    private sealed class Plain : AUIEvent
    {
        public static int Opened { get; set; }

        public static OrvTask? Gate { get; set; }

        public override async OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer)
        {
            Opened++;
            if (Gate is { } gate)
            {
                // Cleared before waiting, so the gate holds one creation only.
                Gate = null;
                await gate;
            }

            return uiComponent.AddChild<UI, string, SceneObject>("Plain", new SceneObject("Plain"));
        }

        public override void OnRemove(UIComponent uiComponent)
        {
        }
    }
}
