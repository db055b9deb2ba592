using System.Numerics;

namespace FleetClient;

/// <summary>From the open map to its HUD, through the camera of that map.</summary>
public static class DMathfUtil
{
    /// <summary>In units of the HUD. What is behind the camera lies on the opposite side.</summary>
    public static Vector3 WorldToScreenPoint(Vector3 pos)
    {
        var view = IMapCamera.Current.WorldToViewportPoint(pos);
        var (screen, side) = (DScreenManager.Instance, view.Z < 0 ? -1 : 1);
        return new Vector3(view.X * side * screen.RealWidth, view.Y * side * screen.RealHeight, 0f);
    }

    /// <summary>The same, a little nearer to the middle, for what stands over something.</summary>
    public static Vector2 WorldToScreenPointOffset(Vector3 pos)
    {
        var point = WorldToScreenPoint(pos);
        var toMiddle = DScreenManager.Instance.RealWidth * 0.5f - point.X;
        return new Vector2(point.X + toMiddle * IMapCamera.Current.OffsetXRate, point.Y);
    }

    /// <summary>How much larger things look than when the map was opened.</summary>
    public static float GetCameraZoomRate() => IMapCamera.Current.GetZoomRate();
}
