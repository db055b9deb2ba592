using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Size of the screen in HUD units, and related calculations.</summary>
public sealed class ScreenManager : BaseManager<ScreenManager>
{
    /// <summary>Width of the edge area, as a fraction of half the screen size.</summary>
    private const float screenEdgeRate = 0.3f;

    /// <summary>Screen size in HUD units. Not cached, because the window can be resized at any time.</summary>
    private Vector2 size =>
        m_isInit ? new Vector2(SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight) : default;

    public float m_realWidth => size.X;

    public float m_realHeight => size.Y;

    public float m_screenHalfWidth => size.X / 2;

    public float m_screenHalfHeight => size.Y / 2;

    public Vector2 m_screenCenterPos => size / 2;

    public Rect m_screenRect => new(0, 0, size.X, size.Y);

    /// <summary>Screen width in pixels.</summary>
    public int m_screenWidth => m_isInit ? App.ScreenWidth : 0;

    public int m_screenHeight => m_isInit ? App.ScreenHeight : 0;

    public void Init() => m_isInit = true;

    /// <summary>Converts a finger's position from pixels to HUD units.</summary>
    public Vector2 FromPixels(Vector2 position) => position / new Vector2(App.ScreenWidth, App.ScreenHeight) * size;

    /// <summary>True if a position is close to the screen's border, where a drag scrolls the battlefield.</summary>
    /// <param name="errorRange">Extra width of the edge area, in HUD units.</param>
    public bool IsInScreenEdgeArea(Vector2 screenPos, float errorRange)
    {
        var edge = size / 2 * screenEdgeRate + new Vector2(errorRange);
        return screenPos.X < edge.X || screenPos.X > size.X - edge.X
            || screenPos.Y < edge.Y || screenPos.Y > size.Y - edge.Y;
    }

    public bool Contains(Vector2 pos) => m_isInit && m_screenRect.Contains(pos);

    /// <summary>
    /// Returns the point where the line between two points crosses the screen's border; zero if it doesn't.
    /// </summary>
    public Vector2 LimitInScreen(Vector2 beginPos, Vector2 endPos)
    {
        var (topLeft, bottomRight) = (new Vector2(0, size.Y), new Vector2(size.X, 0));
        ReadOnlySpan<(Vector2 From, Vector2 To)> edges =
            [(topLeft, size), (default, bottomRight), (default, topLeft), (bottomRight, size)];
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
