/*
 * Passes an engine component's lifecycle on to four singleton managers: creation initialises them,
 * each frame updates them, and the physics step also drives NetworkManager.
 */
using FleetEngine;

namespace FleetClient.Testing;

/// <summary>Runs only the client's network code, for tests without lobby and battles.</summary>
public sealed class NetworkOnlyClient : Component, IFrameUpdate, IPhysicsUpdate
{
    public void FrameUpdate()
    {
        NetworkManager.Instance.Update();
        EventManager.Instance.Update();
        HeartBeatManager.Instance.Update();
        HttpRequestManager.Instance.Update();
    }

    public void PhysicsUpdate() => NetworkManager.Instance.FixedUpdate();

    protected override void OnCreated()
    {
        EventManager.Instance.Init();
        NetworkManager.Instance.Init();
        HeartBeatManager.Instance.Init();
        HttpRequestManager.Instance.Init();
    }

    /// <summary>
    /// Destroys in the reverse order of OnCreated, so EventManager, which is initialised first, is
    /// still there while the other three shut down.
    /// </summary>
    protected override void OnDestroyed()
    {
        HttpRequestManager.Instance.Destroy();
        HeartBeatManager.Instance.Destroy();
        NetworkManager.Instance.Destroy();
        EventManager.Instance.Destroy();
    }
}
