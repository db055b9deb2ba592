using FleetEngine;

namespace FleetClient;

/// <summary>
/// An ear of its own for scenes without one: it can be carried by any object and comes back to its place.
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
