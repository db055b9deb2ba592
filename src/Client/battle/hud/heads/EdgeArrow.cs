using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Arrow at the edge of the screen that points to a position off screen.</summary>
public sealed class EdgeArrow(SceneObject root)
{
    /// <summary>Height of the command buttons along the lower edge of the screen. Arrows stay above them.</summary>
    private const float ButtonsHeight = 215f;

    private readonly UiRect rootRT = UiRect.Of(root);

    /// <summary>
    /// Points the arrow at a world position. Returns false if that is on screen, so that no arrow is needed.
    /// </summary>
    public bool PointTo(Vector3 goal)
    {
        var point = BattleMathf.WorldToScreenPoint(goal);
        var place = new Vector2(point.X, point.Y);
        if (ScreenManager.Instance.Contains(place))
        {
            return false;
        }

        var screenCenter = ScreenManager.Instance.m_screenCenterPos;
        var edge = ScreenManager.Instance.LimitInScreen(place, screenCenter);
        rootRT.AnchoredPosition = edge with { Y = MathF.Max(edge.Y, ButtonsHeight) };
        var way = screenCenter - place;
        rootRT.Transform.LocalEuler = new Vector3(0, 0, PortableMath.Atan2(-way.X, way.Y) * Maths.RadiansToDegrees);
        return true;
    }
}
