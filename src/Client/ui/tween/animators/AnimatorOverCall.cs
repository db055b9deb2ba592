using FleetEngine;

namespace FleetClient;

/// <summary>Stands beside an animator and hears the events at the ends of its clips.</summary>
public sealed class AnimatorOverCall : Component
{
    private string instanceID = "";

    public void SetInstanceID(string key) => instanceID = key;

    /// <summary>Called by the clips, which know it by this name.</summary>
    public void OverCall() => AnimatorOverCallMgr.I.HandleEvent(instanceID);

    protected override void OnDestroyed() => AnimatorOverCallMgr.I.RemoveHandleEvent(instanceID);
}
