using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Points from the edge of the screen to a place beyond it. It stands where the way from there to the middle enters the
/// screen.
/// </summary>
public sealed class EdgeArrow(SceneObject root)
{
    /// <summary>The commands lie along the lower edge; an arrow stands above them.</summary>
    private const float ButtonsHeight = 215f;

    private readonly UiRect rootRT = UiRect.Of(root);

    /// <summary>Whether the place is out of sight. Only then there is something to show.</summary>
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
