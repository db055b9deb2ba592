using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Calls the updates that the game's main object would call every frame.</summary>
internal sealed class FrameHook : Component, IFrameUpdate, FleetEngine.ILateUpdate
{
    private Action? update;
    private Action? lateUpdate;

    public void Set(Action update, Action lateUpdate) => (this.update, this.lateUpdate) = (update, lateUpdate);

    public void FrameUpdate() => update?.Invoke();

    public void LateUpdate() => lateUpdate?.Invoke();
}
