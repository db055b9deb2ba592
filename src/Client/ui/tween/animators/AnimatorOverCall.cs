using FleetEngine;

namespace FleetClient;

/// <summary>Receives the end events of an animator's clips. Added to the animator's object.</summary>
public sealed class AnimatorOverCall : Component
{
    private string instanceID = "";

    public void SetInstanceID(string key) => instanceID = key;

    /// <summary>Called by animation events in the clips, which use this method name.</summary>
    public void OverCall() => AnimatorOverCallMgr.I.HandleEvent(instanceID);

    protected override void OnDestroyed() => AnimatorOverCallMgr.I.RemoveHandleEvent(instanceID);
}
