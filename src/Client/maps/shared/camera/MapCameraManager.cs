using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Takes the camera from a map's scene and keeps it until the map closes. If the scene has no camera yet, tries again every
/// frame. Commands from the player and the game are ignored while another state controls the camera.
/// </summary>
public abstract class MapCameraManager<T> : BaseManager<T>, IMapCamera where T : MapCameraManager<T>
{
    private readonly Dictionary<DungeonCameraStateTypeEnum, BaseDungeonCameraState> m_baseDungeonCameraStateDic = [];
    private Camera? m_camera;

    public float OffsetXRate { get; private set; }

    public Transform? CameraTransform => m_camera?.Transform;

    public Vector3 Position => CameraTransform?.Position ?? default;

    public float ZoomRange => (m_baseDungeonCameraState as PlayerOptBaseCS)?.ZoomRange ?? 0f;

    /// <summary>Active camera state. Null while no map is open.</summary>
    protected BaseDungeonCameraState? m_baseDungeonCameraState { get; private set; }

    /// <summary>Possible names of the camera object, most likely first.</summary>
    protected abstract string[] CameraNames { get; }

    protected abstract int CullingMask { get; }

    /// <summary>Minimum distance of the far clipping plane.</summary>
    protected virtual float MinFarDistance => 0f;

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
            || !m_baseDungeonCameraStateDic.TryGetValue(dungeonCameraStateType, out var newState))
        {
            LogIgnoredCommand("Change : can not find data", dungeonCameraStateType);
            return;
        }

        m_baseDungeonCameraState?.ExitDCS();
        m_baseDungeonCameraState = newState;
        newState.EnterDCS();
    }

    public Ray ScreenPointToRay(Vector3 pos) => m_camera?.ScreenToRay(new Vector2(pos.X, pos.Y)) ?? default;

    public Vector3 WorldToViewportPoint(Vector3 worldPos) => m_camera?.WorldToViewport(worldPos) ?? default;

    public Vector3 GetCameraPosition() => CameraTransform?.Position ?? default;

    public void ZoomCamera(float zoomDelta) => Player("Zoom ")?.ZoomCamera(zoomDelta);

    public void OverZoomCamera() => Player("Zoom ", "找不到类型")?.OverZoomCamera();

    public void MoveCamera(Vector3 offsetV3)
    {
        if (Player("Move ") is { } player)
        {
            player.CancelLerpMove();
            player.SetIsMoving(true);
            player.MoveCamera(offsetV3);
        }
    }

    public void SetIsMoving(bool isMoving) => Player("Move ")?.SetIsMoving(isMoving);

    /// <summary>Points the camera at a position at once.</summary>
    public void InitFocusPoint(Vector3 pos) => Player("FocusPoint ")?.InitFocusPoint(pos);

    /// <inheritdoc cref="PlayerOptBaseCS.SetFocusPoint"/>
    public void SetFocusPos(Vector3 pos, bool isFollowMoveDFleet) =>
        Player("FocusPos ")?.SetFocusPoint(pos, isFollowMoveDFleet);

    /// <summary>Stops a smooth movement at the current position.</summary>
    public void CancelLerpMove() => Player("")?.CancelLerpMove();

    /// <inheritdoc cref="PlayerOptBaseCS.CalOffset"/>
    public float CalOffset() => Player("Offset ")?.CalOffset() ?? 0f;

    public float GetZoomRate() => Player("Offset ")?.GetZoomRate() ?? 0f;

    /// <summary>Opens the map's camera and disables the lobby's.</summary>
    protected void Begin(Transform parentTran, BaseDungeonCameraState cameraState)
    {
        if (m_baseDungeonCameraState is not null)
        {
            return;
        }

        CreateRootGO(typeof(T).Name, parentTran);
        SceneCameraManager.Instance.EnableCamera(false);
        m_isInit = FindCamera();
        cameraState.InitState(CameraTransform, m_camera);
        m_baseDungeonCameraStateDic[DungeonCameraStateTypeEnum.PlayerOpt] = cameraState;
        ChangeDCS(DungeonCameraStateTypeEnum.PlayerOpt);
    }

    /// <summary>
    /// The player's camera state if it is active, otherwise null. Logs an error if another state is active.
    /// </summary>
    /// <param name="command">Name of the command, for the log.</param>
    /// <param name="problem">Error text for the log.</param>
    protected PlayerOptBaseCS? Player(string command, string problem = "can not find data")
    {
        if (m_baseDungeonCameraState is not (null or PlayerOptBaseCS))
        {
            LogIgnoredCommand($"{command}: {problem}", m_baseDungeonCameraState.m_dungeonCameraStateType);
        }

        return m_baseDungeonCameraState as PlayerOptBaseCS;
    }

    /// <summary>Logs that a camera command was ignored.</summary>
    protected virtual void LogIgnoredCommand(string problem, DungeonCameraStateTypeEnum type) =>
        Logger.LogErrorUnlimited($"Dungeon Camera {problem} : dungeonCameraStateType({type})");

    private bool FindCamera()
    {
        m_camera = CameraNames.Select(SceneObject.Find).FirstOrDefault(
            static sceneObject => sceneObject is not null)?.GetComponent<Camera>();
        if (m_camera is null)
        {
            return false;
        }

        m_camera.Transform.SetParentAndReset(m_rootTran!);
        m_camera.CullingMask = CullingMask;
        m_camera.Far = MathF.Max(m_camera.Far, MinFarDistance);
        return true;
    }
}
