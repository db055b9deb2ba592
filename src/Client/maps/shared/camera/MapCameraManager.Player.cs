using System.Numerics;

namespace FleetClient;

// Camera commands from the player and the game. Ignored while another state controls the camera.
public abstract partial class MapCameraManager<T>
{
    public float ZoomRange => (m_baseDungeonCameraState as PlayerOptBaseCS)?.ZoomRange ?? 0f;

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

    /// <summary>
    /// The player's camera state if it is active, otherwise null. Logs an error if another state is active.
    /// </summary>
    /// <param name="what">Name of the command, for the log.</param>
    /// <param name="problem">Error text for the log.</param>
    protected PlayerOptBaseCS? Player(string what, string problem = "can not find data")
    {
        if (m_baseDungeonCameraState is not (null or PlayerOptBaseCS))
        {
            Report($"{what}: {problem}", m_baseDungeonCameraState.m_dungeonCameraStateType);
        }

        return m_baseDungeonCameraState as PlayerOptBaseCS;
    }

    /// <summary>Logs that a camera command was ignored.</summary>
    protected virtual void Report(string problem, DungeonCameraStateTypeEnum type) =>
        Logger.LogErrorUnlimited($"Dungeon Camera {problem} : dungeonCameraStateType({type})");
}
