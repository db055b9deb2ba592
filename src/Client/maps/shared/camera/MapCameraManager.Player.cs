using System.Numerics;

namespace FleetClient;

// What the player and the game do with the camera. It has no effect while something else moves it.
public abstract partial class MapCameraManager<T>
{
    public float ZoomRange => (m_baseDungeonCameraState as PlayerOptBaseCS)?.ZoomRange ?? 0f;

    public void ZoomCamera(float zoomDelta) => Player("Zoom ")?.ZoomCamera(zoomDelta);

    public void OverZoomCamera() => Player("Zoom ")?.OverZoomCamera();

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
    protected PlayerOptBaseCS? Player(string what)
    {
        if (m_baseDungeonCameraState is not (null or PlayerOptBaseCS))
        {
            Report(what, m_baseDungeonCameraState.m_dungeonCameraStateType);
        }

        return m_baseDungeonCameraState as PlayerOptBaseCS;
    }

    private static void Report(string what, DungeonCameraStateTypeEnum type) => Logger.LogErrorUnlimited(
        $"Dungeon Camera {what}: can not find data : dungeonCameraStateType({type})");
}
