using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Camera of any kind of map, as used by touch input and HUD.</summary>
public interface IMapCamera
{
    /// <summary>Camera of the open map.</summary>
    static IMapCamera Current =>
        DungeonCameraManager.Instance.IsInit ? DungeonCameraManager.Instance : DungeonCameraMgr.Instance;

    /// <summary>World position of the camera; zero while there is none.</summary>
    Vector3 Position { get; }

    /// <summary>
    /// Fraction of the distance to the middle of the screen by which HUD elements above objects are moved horizontally.
    /// </summary>
    float OffsetXRate { get; }

    /// <summary>Difference between the greatest and the smallest camera distance in world units.</summary>
    float ZoomRange { get; }

    /// <summary>Transform of the camera. Null until the map's scene is loaded.</summary>
    Transform? CameraTransform { get; }

    /// <summary>Ray from the camera through a screen position in pixels.</summary>
    Ray ScreenPointToRay(Vector3 pos);

    Vector3 WorldToViewportPoint(Vector3 worldPos);

    /// <summary>Magnification: 1 at the distance at which the map opens, higher when the camera is nearer.</summary>
    float GetZoomRate();

    /// <summary>Changes the camera distance during a pinch. Negative values move it nearer.</summary>
    void ZoomCamera(float zoomDelta);

    /// <summary>Ends a pinch: a camera distance beyond the limits then moves back smoothly.</summary>
    void OverZoomCamera();

    /// <summary>Moves the camera by a drag distance in pixels: x to the right, z forwards.</summary>
    void MoveCamera(Vector3 offsetV3);

    /// <summary>Tells the camera whether it is being dragged. Call with false when a drag has ended.</summary>
    void SetIsMoving(bool isMoving);

    /// <summary>Points the camera at a position at once.</summary>
    void InitFocusPoint(Vector3 pos);

    /// <inheritdoc cref="PlayerOptBaseCS.SetFocusPoint"/>
    void SetFocusPos(Vector3 pos, bool isFollowMoveDFleet);

    /// <summary>Stops a smooth movement at the current position.</summary>
    void CancelLerpMove();

    /// <inheritdoc cref="PlayerOptBaseCS.CalOffset"/>
    float CalOffset();

    /// <summary>Moves the camera. Call after all other objects have moved.</summary>
    void LateUpdate();
}
