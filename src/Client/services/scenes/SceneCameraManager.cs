using FleetEngine;

namespace FleetClient;

/// <summary>The camera of the lobby's scenes, which battles and maps switch off while they show their own.</summary>
public sealed class SceneCameraManager : BaseManager<SceneCameraManager>
{
    public Camera? m_camera { get; private set; }

    public void Init(Transform rootTran)
    {
        (m_rootTran, m_rootGo) = (rootTran, rootTran.Owner);
        m_camera = rootTran.GetComponent<Camera>();
        m_isInit = true;
    }

    /// <summary>Billboards face this camera while it is on, because it isn't tagged as the main one.</summary>
    public void EnableCamera(bool isEnable)
    {
        m_rootGo?.Active = isEnable;
        Billboard.mainCamera = isEnable ? m_camera : null;
    }

    public override void Destroy() => (m_rootTran, m_rootGo, m_camera, m_isInit) = (null, null, null, false);
}
