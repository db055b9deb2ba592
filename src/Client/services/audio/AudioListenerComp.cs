using FleetEngine;

namespace FleetClient;

/// <summary>
/// Audio listener for scenes that have none. Can be attached to any object and returned to its original parent.
/// </summary>
public sealed class AudioListenerComp
{
    private readonly Transform defaultParent;
    private readonly Transform listenerTransform;

    public AudioListenerComp(Transform defaultParent)
    {
        this.defaultParent = defaultParent;
        var listenerObject = new SceneObject("AudioListener");
        listenerObject.AddComponent<AudioListener>();
        listenerTransform = listenerObject.Transform;
        ResetParentTran();
    }

    public void SetParentTran(Transform? parent)
    {
        if (EngineObject.Exists(parent))
        {
            listenerTransform.SetParentAndReset(parent);
        }
    }

    public void ResetParentTran() => SetParentTran(defaultParent);
}
