using System.Numerics;

namespace FleetClient;

// What players and lessons do with the camera. It has no effect while something else moves it.
public sealed partial class BattleCameraManager
{
    private PlayerOptBCS? Player => m_cameraState as PlayerOptBCS;

    public void SetParam(Vector3 focusPos, float zoom, float rotationY) => Player?.SetParam(focusPos, zoom, rotationY);

    public void SetCameraLockState(BattleCameraLockEnum lockEnum) => Player?.Lock = lockEnum;

    public void UpdateTouchValue(float zoomDelta, float angleDelta) => Player?.UpdateTouchValue(zoomDelta, angleDelta);

    public void TwoTouchOver() => Player?.IsZoomRun = false;

    public void SetIsZoomRun(bool isZoomRun) => Player?.IsZoomRun = isZoomRun;

    /// <param name="offset">Pixels of the screen along x and z.</param>
    public void MoveCamera(Vector3 offset) => Player?.MoveCamera(offset);

    public void LerpCameraToZoom(float zoom) => Player?.LerpToZoom(zoom);

    public void LerpCameraToRotate(float rotationY) => Player?.LerpToRotate(rotationY);

    /// <summary>Goes along with the one selected ship, or no longer.</summary>
    public void SetIsFollowSP(bool isFollow) => Player?.SetIsFollowSP(isFollow);

    /// <summary>Glides to a place. Takes the camera back from everything but a path and the end of the battle.</summary>
    public void SetFocusPoint(Vector3 pos)
    {
        if (!BattleManager.Instance.IsBattleEnd() && !IsExcuteCPBCS())
        {
            ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
            Player?.GlideTo(pos);
        }
    }
}
