using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Size of the screen in HUD units, and related calculations.</summary>
public sealed class ScreenManager : BaseManager<ScreenManager>
{
    /// <summary>Width of the edge area, as a fraction of half the screen size.</summary>
    private const float EdgeFraction = 0.3f;

    /// <summary>Screen size in HUD units. Not cached, because the window can be resized at any time.</summary>
    private Vector2 hudSize =>
        m_isInit ? new Vector2(SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight) : default;

    public float m_realWidth => hudSize.X;

    public float m_realHeight => hudSize.Y;

    public float m_screenHalfWidth => hudSize.X / 2;

    public float m_screenHalfHeight => hudSize.Y / 2;

    public Vector2 m_screenCenterPos => hudSize / 2;

    public Rect m_screenRect => new(0, 0, hudSize.X, hudSize.Y);

    /// <summary>Screen width in pixels.</summary>
    public int m_screenWidth => m_isInit ? App.ScreenWidth : 0;

    public int m_screenHeight => m_isInit ? App.ScreenHeight : 0;

    public void Init() => m_isInit = true;

    /// <summary>Converts a finger's position from pixels to HUD units.</summary>
    public Vector2 FromPixels(Vector2 position) => position / new Vector2(App.ScreenWidth, App.ScreenHeight) * hudSize;

    /// <summary>Converts a position in HUD units to pixels.</summary>
    public Vector2 ToPixels(Vector2 position) => position / FromPixels(Vector2.One);

    /// <summary>True if a position is close to the screen's border, where a drag scrolls the battlefield.</summary>
    /// <param name="extraWidth">Extra width of the edge area, in HUD units.</param>
    public bool IsInScreenEdgeArea(Vector2 screenPos, float extraWidth)
    {
        var edgeSize = hudSize / 2 * EdgeFraction + new Vector2(extraWidth);
        return screenPos.X < edgeSize.X || screenPos.X > hudSize.X - edgeSize.X
            || screenPos.Y < edgeSize.Y || screenPos.Y > hudSize.Y - edgeSize.Y;
    }

    public bool Contains(Vector2 pos) => m_isInit && m_screenRect.Contains(pos);

    /// <summary>
    /// Returns the point where the line between two points crosses the screen's border; zero if it doesn't.
    /// </summary>
    public Vector2 LimitInScreen(Vector2 beginPos, Vector2 endPos)
    {
        var (topLeft, bottomRight) = (new Vector2(0, hudSize.Y), new Vector2(hudSize.X, 0));
        ReadOnlySpan<(Vector2 From, Vector2 To)> edges =
            [(topLeft, hudSize), (default, bottomRight), (default, topLeft), (bottomRight, hudSize)];
        foreach (var (from, to) in edges)
        {
            if (BattleMathf.IsSegmentIntersectionWithSegment(beginPos, endPos, from, to))
            {
                return BattleMathf.Inter(beginPos, endPos, from, to);
            }
        }

        return default;
    }

    public override void Destroy() => m_isInit = false;
}
