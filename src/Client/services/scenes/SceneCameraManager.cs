using FleetEngine;

namespace FleetClient;

/// <summary>Camera of the lobby scenes. Battles and maps disable it while they use their own.</summary>
public sealed class SceneCameraManager : BaseManager<SceneCameraManager>
{
    public Camera? m_camera { get; private set; }

    public void Init(Transform cameraTransform)
    {
        (m_rootTran, m_rootGo) = (cameraTransform, cameraTransform.Owner);
        m_camera = cameraTransform.GetComponent<Camera>();
        m_isInit = true;
    }

    /// <summary>
    /// Enables or disables the lobby camera. While it is enabled, billboards face it: it isn't tagged as the main camera, so
    /// they wouldn't find it.
    /// </summary>
    public void EnableCamera(bool isEnabled)
    {
        m_rootGo?.Active = isEnabled;
        Billboard.mainCamera = isEnabled ? m_camera : null;
    }

    public override void Destroy() => (m_rootTran, m_rootGo, m_camera, m_isInit) = (null, null, null, false);
}
