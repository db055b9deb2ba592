using System.Numerics;

namespace FleetClient;

// Camera commands from the player and from tutorials. Ignored while another camera state is active.
public sealed partial class BattleCameraManager
{
    private PlayerOptBCS? Player => m_cameraState as PlayerOptBCS;

    /// <inheritdoc cref="PlayerOptBCS.IsPlayerControlled"/>
    public bool IsPlayerControlled
    {
        get => Player?.IsPlayerControlled ?? false;
        set => Player?.IsPlayerControlled = value;
    }

    public bool IsFollowing => Player?.IsFollowing ?? false;

    public void SetParam(Vector3 focusPos, float zoom, float rotationY) => Player?.SetParam(focusPos, zoom, rotationY);

    public void SetCameraLockState(BattleCameraLockEnum lockFlags) => Player?.Lock = lockFlags;

    public void UpdateTouchValue(float zoomDelta, float angleDelta) => Player?.UpdateTouchValue(zoomDelta, angleDelta);

    public void TwoTouchOver() => Player?.IsZoomRun = false;

    public void SetIsZoomRun(bool isZoomRun) => Player?.IsZoomRun = isZoomRun;

    /// <param name="offset">Distance in screen pixels: x to the camera's right, z forwards.</param>
    public void MoveCamera(Vector3 offset) => Player?.MoveCamera(offset);

    public void LerpCameraToZoom(float zoom) => Player?.LerpToZoom(zoom);

    public void GlideCameraToZoom(float zoom) => Player?.GlideToZoom(zoom);

    public void LerpCameraToRotate(float rotationY) => Player?.LerpToRotate(rotationY);

    /// <summary>Starts or stops following the selected ship. Follows nothing unless exactly one ship is selected.</summary>
    public void SetIsFollowSP(bool isFollow) => Player?.SetIsFollowSP(isFollow);

    /// <summary>
    /// Moves the camera smoothly to a position and gives control back to the player. Does nothing during a camera path or
    /// once the battle has ended.
    /// </summary>
    /// <param name="isByScript">
    /// True if a script moves the position smoothly itself. Otherwise the camera is slower in replays, so that it would lose
    /// the ships that the script keeps in view.
    /// </param>
    public void SetFocusPoint(Vector3 pos, bool isByScript = false)
    {
        if (!BattleManager.Instance.IsBattleEnd() && !IsExcuteCPBCS())
        {
            ChangeCameraState(BattleCameraStateTypeEnum.PlayerOpt);
            Player?.GlideTo(pos, isByScript);
        }
    }
}
