using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>What fingers and the HUD need of the camera over a map, whichever map it is.</summary>
public interface IMapCamera
{
    /// <summary>That of the open map.</summary>
    static IMapCamera Current =>
        DungeonCameraManager.Instance.IsInit ? DungeonCameraManager.Instance : DungeonCameraMgr.Instance;

    /// <summary>The middle of the map while there is no camera.</summary>
    Vector3 Position { get; }

    /// <summary>How far what stands over things is pulled to the middle of the screen.</summary>
    float OffsetXRate { get; }

    /// <summary>How far the player can bring it nearer and back again, in world units.</summary>
    float ZoomRange { get; }

    /// <summary>None before the map's scene has brought one.</summary>
    Transform? CameraTransform { get; }

    /// <summary>From a point of the screen in pixels.</summary>
    Ray ScreenPointToRay(Vector3 pos);

    Vector3 WorldToViewportPoint(Vector3 worldPos);

    /// <summary>1 where the map opens, more from nearer.</summary>
    float GetZoomRate();

    /// <summary>Brings the camera nearer by less than nothing, as long as a pinch goes on.</summary>
    void ZoomCamera(float zoomDelta);

    /// <summary>The pinch is over: a zoom beyond the limits springs back.</summary>
    void OverZoomCamera();

    /// <summary>Drags the camera by x and z, in pixels.</summary>
    void MoveCamera(Vector3 offsetV3);

    /// <summary>Tells when a drag is over.</summary>
    void SetIsMoving(bool isMoving);

    /// <summary>Looks at a point from now on.</summary>
    void InitFocusPoint(Vector3 pos);

    /// <inheritdoc cref="PlayerOptBaseCS.SetFocusPoint"/>
    void SetFocusPos(Vector3 pos, bool isFollowMoveDFleet);

    /// <summary>Ends a glide where the camera is.</summary>
    void CancelLerpMove();

    /// <inheritdoc cref="PlayerOptBaseCS.CalOffset"/>
    float CalOffset();

    /// <summary>Moves it, when all else of the frame has moved.</summary>
    void LateUpdate();
}
