using System.Numerics;

namespace FleetClient;

// What the player and the game do with the camera. It has no effect while something else moves it.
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

    /// <summary>Looks at a point from now on.</summary>
    public void InitFocusPoint(Vector3 pos) => Player("FocusPoint ")?.InitFocusPoint(pos);

    /// <inheritdoc cref="PlayerOptBaseCS.SetFocusPoint"/>
    public void SetFocusPos(Vector3 pos, bool isFollowMoveDFleet) =>
        Player("FocusPos ")?.SetFocusPoint(pos, isFollowMoveDFleet);

    /// <summary>Ends a glide where the camera is.</summary>
    public void CancelLerpMove() => Player("")?.CancelLerpMove();

    /// <inheritdoc cref="PlayerOptBaseCS.CalOffset"/>
    public float CalOffset() => Player("Offset ")?.CalOffset() ?? 0f;

    public float GetZoomRate() => Player("Offset ")?.GetZoomRate() ?? 0f;

    /// <summary>The player's way to move the camera, if that is the present one.</summary>
    /// <param name="what">What it is asked for, for the log.</param>
    /// <param name="problem">What the log says is wrong.</param>
    protected PlayerOptBaseCS? Player(string what, string problem = "can not find data")
    {
        if (m_baseDungeonCameraState is not (null or PlayerOptBaseCS))
        {
            Report($"{what}: {problem}", m_baseDungeonCameraState.m_dungeonCameraStateType);
        }

        return m_baseDungeonCameraState as PlayerOptBaseCS;
    }

    /// <summary>Something else moves the camera, or nothing does what was asked for.</summary>
    protected virtual void Report(string problem, DungeonCameraStateTypeEnum type) =>
        Logger.LogErrorUnlimited($"Dungeon Camera {problem} : dungeonCameraStateType({type})");
}
