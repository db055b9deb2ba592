using FleetEngine;

namespace FleetClient;

/// <summary>Camera of the lobby scenes. Battles and maps disable it while they use their own.</summary>
public sealed class SceneCameraManager : BaseManager<SceneCameraManager>
{
    public Camera? m_camera { get; private set; }

    public void Init(Transform rootTran)
    {
        (m_rootTran, m_rootGo) = (rootTran, rootTran.Owner);
        m_camera = rootTran.GetComponent<Camera>();
        m_isInit = true;
    }

    /// <summary>
    /// Enables or disables the lobby camera. While it is enabled, billboards face it: it isn't tagged as the main camera, so
    /// they wouldn't find it.
    /// </summary>
    public void EnableCamera(bool isEnable)
    {
        m_rootGo?.Active = isEnable;
        Billboard.mainCamera = isEnable ? m_camera : null;
    }

    public override void Destroy() => (m_rootTran, m_rootGo, m_camera, m_isInit) = (null, null, null, false);
}
