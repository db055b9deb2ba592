/*
 * Checks how zone scenes are registered with ZoneSceneManagerComponent and what their disposal
 * cleans up. The constructor adds the manager to the framework's scene before a test creates zone
 * scenes through SceneFactory. The tests then look scenes up by zone number and dispose them,
 * either through the manager or directly.
 */
using Orv;

namespace FleetClient.Tests.Framework;

public sealed class ZoneSceneTests : System.IDisposable
{
    private readonly TestFramework framework = new TestFramework(typeof(ZoneSceneTests)).WithServices();
    private readonly ZoneSceneManagerComponent zoneManager;

    public ZoneSceneTests() => zoneManager = framework.Scene.AddComponent<ZoneSceneManagerComponent>();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void ZoneSceneIsRegisteredUntilDisposed()
    {
        var scene = SceneFactory.CreateZoneScene(1, "Game", framework.Scene);
        Assert.Same(scene, zoneManager.Get(1));
        Assert.Same(scene, scene.GetComponent<ObjectWait>()!.ZoneScene());
        var currentScene = SceneFactory.CreateCurrentScene(5, 1, "Now", scene.GetComponent<CurrentScenesComponent>()!);
        Assert.Same(currentScene, scene.GetComponent<CurrentScenesComponent>()!.Scene);

        var frameCounter = framework.Scene.GetComponent<StateFrameComponent>()!;
        frameCounter.CurrentFrame = 7;
        XFixedUpdate.Instance.SetTimeScale(0f);
        // Zone 2 doesn't exist, so the registered scene stays, yet the call still resets the frame
        // counter from 7 to 0.
        zoneManager.DisposeZoneSceneById(2);
        Assert.Equal((0u, 1), (frameCounter.CurrentFrame, zoneManager.ZoneScenes.Count));
        zoneManager.DisposeZoneSceneById(1);
        // Disposing the zone scene takes its current scene along, and the time scale is back at 1
        // afterwards.
        Assert.True(scene.IsDisposed && currentScene.IsDisposed);
        Assert.Empty(zoneManager.ZoneScenes);
        Assert.Equal(1f, XFixedUpdate.Instance.timeScale);

        zoneManager.Dispose();
        Assert.Null(ZoneSceneManagerComponent.Instance);
    }

    [Fact]
    public void DuplicateZoneSceneDoesNotReplaceFirst()
    {
        var firstScene = SceneFactory.CreateZoneScene(1, "Game", framework.Scene);
        var secondScene = SceneFactory.CreateZoneScene(1, "Game", framework.Scene);
        framework.ExpectError("same key");
        // The second scene was refused with an error. Its disposal must not unregister the first
        // one, which has the same number.
        secondScene.Dispose();
        Assert.Same(firstScene, zoneManager.Get(1));
        firstScene.Dispose();
        Assert.Null(zoneManager.Get(1));
    }
}
