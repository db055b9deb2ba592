using Orv;

namespace FleetClient.Tests.Framework;

public sealed class ZoneSceneTests : System.IDisposable
{
    private readonly TestFramework framework = new TestFramework(typeof(ZoneSceneTests)).WithServices();
    private readonly ZoneSceneManagerComponent zones;

    public ZoneSceneTests() => zones = framework.Scene.AddComponent<ZoneSceneManagerComponent>();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void ZoneSceneIsRegisteredUntilDisposed()
    {
        var scene = SceneFactory.CreateZoneScene(1, "Game", framework.Scene);
        Assert.Same(scene, zones.Get(1));
        Assert.Same(scene, scene.GetComponent<ObjectWait>()!.ZoneScene());
        var current = SceneFactory.CreateCurrentScene(5, 1, "Now", scene.GetComponent<CurrentScenesComponent>()!);
        Assert.Same(current, scene.GetComponent<CurrentScenesComponent>()!.Scene);

        var frames = framework.Scene.GetComponent<StateFrameComponent>()!;
        frames.CurrentFrame = 7;
        XFixedUpdate.Instance.SetTimeScale(0f);
        zones.DisposeZoneSceneById(2);
        Assert.Equal((0u, 1), (frames.CurrentFrame, zones.ZoneScenes.Count));
        zones.DisposeZoneSceneById(1);
        Assert.True(scene.IsDisposed && current.IsDisposed);
        Assert.Empty(zones.ZoneScenes);
        Assert.Equal(1f, XFixedUpdate.Instance.timeScale);

        zones.Dispose();
        Assert.Null(ZoneSceneManagerComponent.Instance);
    }

    [Fact]
    public void DuplicateZoneSceneDoesNotReplaceFirst()
    {
        var first = SceneFactory.CreateZoneScene(1, "Game", framework.Scene);
        var second = SceneFactory.CreateZoneScene(1, "Game", framework.Scene);
        framework.ExpectError("same key");
        second.Dispose();
        Assert.Same(first, zones.Get(1));
        first.Dispose();
        Assert.Null(zones.Get(1));
    }
}
