using FleetEngine;

namespace FleetClient;

/// <summary>
/// An ear of its own for scenes without one: it can be carried by any object and comes back to its place.
/// </summary>
public sealed class AudioListenerComp
{
    private readonly Transform m_homeTran;
    private readonly Transform m_rootTran;

    public AudioListenerComp(Transform homeTran)
    {
        m_homeTran = homeTran;
        var root = new SceneObject("AudioListener");
        root.AddComponent<AudioListener>();
        m_rootTran = root.Transform;
        ResetParentTran();
    }

    public void SetParentTran(Transform? parentTran)
    {
        if (EngineObject.Exists(parentTran))
        {
            m_rootTran.SetParentAndReset(parentTran);
        }
    }

    public void ResetParentTran() => SetParentTran(m_homeTran);
}
