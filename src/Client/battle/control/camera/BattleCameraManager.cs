using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The camera of a battle, which the player, a path or the end of the battle moves. What the player does with it has no
/// effect while something else does. Rotations are degrees.
/// </summary>
public sealed class BattleCameraManager : BaseManager<BattleCameraManager>
{
    public BattleCameraStateTypeEnum BattleCameraStateType => BattleCameraStateTypeEnum.None;

    public Transform? CameraRootTran => null;

    /// <summary>Where the camera is.</summary>
    public Vector3 Position { get; set; }

    /// <summary>How far what stands over ships is pulled to the middle of the screen.</summary>
    public float OffsetXRate { get; set; }

    public void Init(Transform? parent)
    {
    }

    public bool IsExcuteCPBCS() => false;

    public void ChangeCameraState(BattleCameraStateTypeEnum state)
    {
    }

    public Vector3 WorldToViewportPoint(Vector3 pos) => default;

    public Vector3 WorldToScreenPoint(Vector3 pos) => default;

    public Vector3 ScreenToWorldPoint(Vector3 screenPos) => default;

    public Ray ScreenPointToRay(Vector2 screenPos) => default;

    public void SetCameraEnabled(bool enabled)
    {
    }

    public void SetParam(Vector3 focusPos, float zoom, float rotationY)
    {
    }

    public void SetCameraLockState(BattleCameraLockEnum lockEnum)
    {
    }

    public void UpdateTouchValue(float zoomDelta, float angleDelta)
    {
    }

    public void TwoTouchOver()
    {
    }

    public void SetIsZoomRun(bool isZoomRun)
    {
    }

    public void MoveCamera(Vector3 offset)
    {
    }

    public void LerpCameraToZoom(float zoom)
    {
    }

    public void LerpCameraToRotate(float rotationY)
    {
    }

    public void SetIsFollowSP(bool isFollow)
    {
    }

    public void SetFocusPoint(Vector3 pos)
    {
    }

    /// <summary>Flies a path from a place, then calls back.</summary>
    public void ChangeExcuteCPState(Vector3 targetPos, float dir, string cpRes, Action? finishCallBack)
    {
    }

    /// <summary>Flies a path that goes along with something.</summary>
    public void ChangeExcuteCPState(Transform target, string cpRes, Action? finishCallBack)
    {
    }

    /// <summary>Follows what a ship fires from a device.</summary>
    public void ChangeEncircleTargetBullet(int shipId, int deviceId, Action? finishCallBack)
    {
    }

    public void ChangeBattleOverState(CombatUnit unit, Action<bool>? finishCallBack)
    {
    }

    public void ChangeFocusTargetState(CombatUnit unit)
    {
    }
}
