using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Screen size for the HUD of a map, in canvas units with the origin at the lower left.</summary>
public sealed class DScreenManager : BaseManager<DScreenManager>
{
    /// <summary>Screen width in pixels.</summary>
    public int ScreenWidth => m_isInit ? App.ScreenWidth : 0;

    /// <summary>Screen height in pixels.</summary>
    public int ScreenHeight => m_isInit ? App.ScreenHeight : 0;

    /// <summary>Screen width in canvas units. Not cached, because the window may be resized at any time.</summary>
    public float RealWidth => SceneFitManager.Instance.RealWidth;

    /// <summary>Screen height in canvas units.</summary>
    public float RealHeight => SceneFitManager.Instance.RealHeight;

    public float ScreenHalfWidth => ScreenCenterPos.X;

    public float ScreenHalfHeight => ScreenCenterPos.Y;

    public Vector2 ScreenCenterPos => m_isInit ? new Vector2(RealWidth, RealHeight) / 2f : default;

    public void Init() => m_isInit = true;

    /// <summary>Converts a finger's position from pixels to canvas units.</summary>
    public Vector2 PixelsToHud(Vector2 position) =>
        position / new Vector2(App.ScreenWidth, App.ScreenHeight) * new Vector2(RealWidth, RealHeight);

    public bool Contains(Vector3 pos) =>
        m_isInit && new Rect(0f, 0f, RealWidth, RealHeight).Contains(new Vector2(pos.X, pos.Y));

    public override void Destroy() => m_isInit = false;
}
