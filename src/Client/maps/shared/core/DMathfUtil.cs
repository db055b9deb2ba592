using System.Numerics;

namespace FleetClient;

/// <summary>Converts world positions to HUD positions through the camera of the open map.</summary>
public static class DMathfUtil
{
    /// <summary>Converts to HUD units. Positions behind the camera are mirrored to the opposite side.</summary>
    public static Vector3 WorldToScreenPoint(Vector3 pos)
    {
        var viewportPoint = IMapCamera.Current.WorldToViewportPoint(pos);
        var (screen, sign) = (DScreenManager.Instance, viewportPoint.Z < 0 ? -1 : 1);
        return new Vector3(viewportPoint.X * sign * screen.RealWidth, viewportPoint.Y * sign * screen.RealHeight, 0f);
    }

    /// <summary>
    /// Like <see cref="WorldToScreenPoint"/>, but moved slightly towards the middle of the screen. For HUD elements above
    /// objects.
    /// </summary>
    public static Vector2 WorldToScreenPointOffset(Vector3 pos)
    {
        var point = WorldToScreenPoint(pos);
        var toCenter = DScreenManager.Instance.RealWidth * 0.5f - point.X;
        return new Vector2(point.X + toCenter * IMapCamera.Current.OffsetXRate, point.Y);
    }

    /// <summary>Magnification compared with the distance at which the map opened.</summary>
    public static float GetCameraZoomRate() => IMapCamera.Current.GetZoomRate();
}
