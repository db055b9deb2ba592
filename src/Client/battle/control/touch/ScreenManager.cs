using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The screen as the HUD of a battle sees it, in its units.</summary>
public sealed class ScreenManager : BaseManager<ScreenManager>
{
    /// <summary>How much of half the screen is its edge.</summary>
    private const float screenEdgeRate = 0.3f;

    /// <summary>The window may change its size at any time.</summary>
    private Vector2 size =>
        m_isInit ? new Vector2(SceneFitManager.Instance.RealWidth, SceneFitManager.Instance.RealHeight) : default;

    public float m_realWidth => size.X;

    public float m_realHeight => size.Y;

    public float m_screenHalfWidth => size.X / 2;

    public float m_screenHalfHeight => size.Y / 2;

    public Vector2 m_screenCenterPos => size / 2;

    public Rect m_screenRect => new(0, 0, size.X, size.Y);

    /// <summary>Pixels.</summary>
    public int m_screenWidth => m_isInit ? App.ScreenWidth : 0;

    public int m_screenHeight => m_isInit ? App.ScreenHeight : 0;

    public void Init() => m_isInit = true;

    /// <summary>From a place of a finger to one of the HUD.</summary>
    public Vector2 FromPixels(Vector2 position) => position / new Vector2(App.ScreenWidth, App.ScreenHeight) * size;

    /// <param name="errorRange">How much wider the edge is than usual.</param>
    public bool IsInScreenEdgeArea(Vector2 screenPos, float errorRange)
    {
        var edge = size / 2 * screenEdgeRate + new Vector2(errorRange);
        return screenPos.X < edge.X || screenPos.X > size.X - edge.X
            || screenPos.Y < edge.Y || screenPos.Y > size.Y - edge.Y;
    }

    public bool Contains(Vector2 pos) => m_isInit && m_screenRect.Contains(pos);

    /// <summary>Where the way between two points crosses the border of the screen; zero when it doesn't.</summary>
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
