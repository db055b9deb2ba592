using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Runs what the game's main object would run in each frame.</summary>
internal sealed class FrameHook : Component, IFrameUpdate, FleetEngine.ILateUpdate
{
    private Action? update;
    private Action? lateUpdate;

    public void Set(Action update, Action lateUpdate) => (this.update, this.lateUpdate) = (update, lateUpdate);

    public void FrameUpdate() => update?.Invoke();

    public void LateUpdate() => lateUpdate?.Invoke();
}
