using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Takes the camera from a map's scene and keeps it until the map closes. If the scene has no camera yet, tries again every
/// frame.
/// </summary>
public abstract partial class MapCameraManager<T> : BaseManager<T>, IMapCamera where T : MapCameraManager<T>
{
    private readonly Dictionary<DungeonCameraStateTypeEnum, BaseDungeonCameraState> m_baseDungeonCameraStateDic = [];
    private Camera? m_camera;

    public float OffsetXRate { get; private set; }

    public Transform? CameraTransform => m_camera?.Transform;

    public Vector3 Position => CameraTransform?.Position ?? default;

    /// <summary>Active camera state. Null while no map is open.</summary>
    protected BaseDungeonCameraState? m_baseDungeonCameraState { get; private set; }

    /// <summary>Possible names of the camera object, most likely first.</summary>
    protected abstract string[] CameraNames { get; }

    protected abstract int CullingMask { get; }

    /// <summary>Minimum distance of the far clipping plane.</summary>
    protected virtual float LeastFar => 0f;

    public override void Update()
    {
        if (m_isInit)
        {
            m_baseDungeonCameraState?.UpdateDCS(Clock.Delta);
            OffsetXRate = MathF.Sin(float.DegreesToRadians(m_camera!.Transform.Euler.X)) * 0.01f;
        }
        else if (m_baseDungeonCameraState is not null && FindCamera())
        {
            m_baseDungeonCameraState.SetCamera(CameraTransform, m_camera);
            m_isInit = true;
        }
    }

    public override void LateUpdate()
    {
        if (m_isInit)
        {
            m_baseDungeonCameraState?.LateUpdateDCS(Clock.Delta);
        }
    }

    public override void Destroy()
    {
        m_baseDungeonCameraState?.Destroy();
        m_baseDungeonCameraStateDic.Clear();
        DestroyRootGO();
        (m_baseDungeonCameraState, m_camera, m_isInit) = (null, null, false);
    }

    public void ChangeDCS(DungeonCameraStateTypeEnum dungeonCameraStateType)
    {
        if (m_baseDungeonCameraState?.m_dungeonCameraStateType == dungeonCameraStateType
            || !m_baseDungeonCameraStateDic.TryGetValue(dungeonCameraStateType, out var next))
        {
            Report("Change : can not find data", dungeonCameraStateType);
            return;
        }

        m_baseDungeonCameraState?.ExitDCS();
        m_baseDungeonCameraState = next;
        next.EnterDCS();
    }

    public Ray ScreenPointToRay(Vector3 pos) => m_camera?.ScreenToRay(new Vector2(pos.X, pos.Y)) ?? default;

    public Vector3 WorldToViewportPoint(Vector3 worldPos) => m_camera?.WorldToViewport(worldPos) ?? default;

    public Vector3 GetCameraPosition() => CameraTransform?.Position ?? default;

    /// <summary>Opens the map's camera and disables the lobby's.</summary>
    protected void Begin(Transform parentTran, BaseDungeonCameraState playerOpt)
    {
        if (m_baseDungeonCameraState is not null)
        {
            return;
        }

        CreateRootGO(typeof(T).Name, parentTran);
        SceneCameraManager.Instance.EnableCamera(false);
        m_isInit = FindCamera();
        playerOpt.InitState(CameraTransform, m_camera);
        m_baseDungeonCameraStateDic[DungeonCameraStateTypeEnum.PlayerOpt] = playerOpt;
        ChangeDCS(DungeonCameraStateTypeEnum.PlayerOpt);
    }

    private bool FindCamera()
    {
        m_camera = CameraNames.Select(SceneObject.Find).FirstOrDefault(static go => go is not null)?.GetComponent<Camera>();
        if (m_camera is null)
        {
            return false;
        }

        m_camera.Transform.SetParentAndReset(m_rootTran!);
        m_camera.CullingMask = CullingMask;
        m_camera.Far = MathF.Max(m_camera.Far, LeastFar);
        return true;
    }
}
