using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Arrow at the edge of the screen that points to a position off screen.</summary>
public sealed class EdgeArrow(SceneObject root)
{
    /// <summary>Height of the command buttons along the lower edge of the screen. Arrows stay above them.</summary>
    private const float ButtonsHeight = 215f;

    private readonly UiRect arrowRect = UiRect.Of(root);

    /// <summary>
    /// Points the arrow at a world position. Returns false if that is on screen, so that no arrow is needed.
    /// </summary>
    /// <param name="canBeBehindButtons">True to point also at positions behind the lower row of buttons.</param>
    public bool PointTo(Vector3 worldPosition, bool canBeBehindButtons = false)
    {
        var point = BattleMathf.WorldToScreenPoint(worldPosition);
        var position = new Vector2(point.X, point.Y);
        var isOnScreen = ScreenManager.Instance.Contains(position);
        if (isOnScreen && !(canBeBehindButtons && position.Y < ButtonsHeight / 2))
        {
            return false;
        }

        var screenCenter = ScreenManager.Instance.m_screenCenterPos;
        var edgePosition = isOnScreen ? position : ScreenManager.Instance.LimitInScreen(position, screenCenter);
        arrowRect.AnchoredPosition = edgePosition with { Y = MathF.Max(edgePosition.Y, ButtonsHeight) };
        var direction = screenCenter - position;
        arrowRect.Transform.LocalEuler =
            new Vector3(0, 0, PortableMath.Atan2(-direction.X, direction.Y) * Maths.RadiansToDegrees);
        return true;
    }
}
