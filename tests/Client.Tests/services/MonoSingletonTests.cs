/*
 * Checks the life of a singleton that lives in the scene: it is created on first use at the path
 * in its attribute, an existing component is preferred to a new one, and there is none before a
 * host exists or after the application quits.
 */
using FleetEngine;

namespace FleetClient.Tests;

public sealed class MonoSingletonTests
{
    [Fact]
    public void MonoSingletonIsFoundOrCreatedUntilTheApplicationQuits()
    {
        Assert.Null(TestSingleton.Instance);
        using var host = TestHost.Create();
        var ship = new SceneObject("Ship");
        var singleton = TestSingleton.Instance!;
        Assert.Same(singleton, TestSingleton.Instance);
        // The path reuses the existing Ship and adds only Bridge below it. A count of 1 shows that
        // reading Instance again does not repeat the initialization.
        Assert.Equal(("Bridge", "Ship", 1), (singleton.Owner.Name, singleton.Transform.Parent!.Name, singleton.InitCount));
        Assert.Same(ship, singleton.Transform.Parent.Owner);

        singleton.Dispose();
        host.RunFrames();
        var existing = new SceneObject("elsewhere").AddComponent<TestSingleton>();
        Assert.Same(existing, TestSingleton.Instance);

        App.Quit();
        host.RunFrames(2);
        Assert.Null(TestSingleton.Instance);
    }

    [MonoSingletonPath("Ship/Bridge")]
    private sealed class TestSingleton : MonoSingleton<TestSingleton>
    {
        public int InitCount { get; private set; }

        public override void OnSingletonInit() => InitCount++;
    }
}
