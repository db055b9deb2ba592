using FleetEngine;

namespace FleetClient;

/// <summary>
/// Audio listener for scenes that have none. Can be attached to any object and returned to its original parent.
/// </summary>
public sealed class AudioListenerComp
{
    private readonly Transform homeTran;
    private readonly Transform rootTran;

    public AudioListenerComp(Transform homeTran)
    {
        this.homeTran = homeTran;
        var root = new SceneObject("AudioListener");
        root.AddComponent<AudioListener>();
        rootTran = root.Transform;
        ResetParentTran();
    }

    public void SetParentTran(Transform? parentTran)
    {
        if (EngineObject.Exists(parentTran))
        {
            rootTran.SetParentAndReset(parentTran);
        }
    }

    public void ResetParentTran() => SetParentTran(homeTran);
}
