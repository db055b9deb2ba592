using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Conversions from world positions to the screen, through the battle camera.
public static partial class BattleMathf
{
    /// <summary>Width and height of the device preview's render texture, in pixels.</summary>
    private const float PreviewSize = 1024f;

    private const float PreviewHeightOffset = 30f;
    private const float MinDirectionLength = 0.001f;
    private const float LabelHeight = 50f;
    private const float FollowHeight = 100f;

    /// <summary>
    /// Height of the HUD at the top of the screen (clock, mission, flagship's health bar) plus the distance that floating
    /// numbers rise, in HUD units.
    /// </summary>
    private const float TopHudHeight = 310f;

    /// <summary>Distance of the mission's marks from the upper edge of the screen, below the flagship's health bar.</summary>
    private const float MarkTopDistance = 240f;

    /// <summary>Height of a mission's mark above the label of its ship where nothing covers the mark.</summary>
    private const float DefaultMarkHeight = 70f;

    /// <summary>Greatest distance below a ship at which its floating numbers may start, in HUD units.</summary>
    private const float MaxFollowOffset = 60f;

    private const float PreviewFollowHeight = 20f;

    /// <summary>
    /// Converts a world position to HUD units. A position behind the camera is placed outside the screen, on the side
    /// towards which the camera would have to turn.
    /// </summary>
    public static Vector3 WorldToScreenPoint(Vector3 pos)
    {
        var screen = ScreenManager.Instance;
        return new Vector3(ToViewport(pos) * new Vector2(screen.m_realWidth, screen.m_realHeight), 0);
    }

    /// <summary>
    /// Like <see cref="WorldToScreenPoint"/>, but moved slightly towards the middle of the screen. For HUD elements above
    /// ships.
    /// </summary>
    public static Vector3 WorldToScreenPointHP(Vector3 pos)
    {
        var point = WorldToScreenPoint(pos);
        return point with { X = RelativeToCenter(point.X, ScreenManager.Instance.m_realWidth) };
    }

    /// <summary>HUD position of the label above a ship, which contains its health bar.</summary>
    public static Vector2 GetLabelPosition(Spaceship ship)
    {
        var point = WorldToScreenPointHP(ship.Position + ship.GetTopPos());
        return new Vector2(point.X, point.Y + LabelHeight);
    }

    /// <summary>
    /// HUD position of a mission's mark above the label of its ship: lower where the HUD at the top of the screen would cover it.
    /// </summary>
    /// <param name="labelPosition">Position of the label, from <see cref="GetLabelPosition"/>.</param>
    public static Vector2 GetMarkPosition(Vector2 labelPosition)
    {
        var availableHeight = ScreenManager.Instance.m_realHeight - MarkTopDistance - labelPosition.Y;
        return labelPosition + new Vector2(0, Math.Clamp(availableHeight, -MaxFollowOffset, DefaultMarkHeight));
    }

    /// <summary>Converts a world position to a position on the device preview's render texture.</summary>
    public static Vector2 WorldToScreenPointSkillPre(Vector3 pos)
    {
        var point = ToViewport(pos) * PreviewSize;
        return new Vector2(RelativeToCenter(point.X, PreviewSize), point.Y + PreviewHeightOffset);
    }

    /// <summary>
    /// Screen position for the floating numbers of a ship at this world position: above the ship, or lower where they would
    /// cover the HUD at the top of the screen.
    /// </summary>
    public static Vector2 GetDamageNumberPosition(Vector3 pos)
    {
        var point = WorldToScreenPoint(pos);
        var height = MathF.Min(point.Y + FollowHeight, ScreenManager.Instance.m_realHeight - TopHudHeight);
        return new Vector2(point.X, MathF.Max(height, point.Y - MaxFollowOffset));
    }

    /// <summary>Like <see cref="GetDamageNumberPosition"/>, but for the device preview's render texture.</summary>
    public static Vector2 GetPreviewNumberPosition(Vector3 pos) =>
        WorldToScreenPointSkillPre(pos) + new Vector2(0, PreviewFollowHeight);

    public static Vector2 WorldToLocalPointInRectangle(UiRect rect, Vector3 worldPos)
    {
        var point = BattleCameraManager.Instance.WorldToScreenPoint(worldPos);
        return UIManagerCS.Instance.ScreenPointToLocalPointInRectangle(rect, new Vector2(point.X, point.Y));
    }

    private static Vector2 ToViewport(Vector3 pos)
    {
        var point = BattleCameraManager.Instance.WorldToViewportPoint(pos);
        var position = new Vector2(point.X, point.Y);
        if (point.Z >= 0)
        {
            return position;
        }

        // Positions behind the camera are projected mirrored through the centre: mirror them back and push them off screen.
        // A position straight behind has no direction and goes below the screen.
        var center = new Vector2(0.5f);
        var direction = center - position;
        var length = MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
        return center + (length < MinDirectionLength ? -Vector2.UnitY : direction / MathF.Min(length, 1f));
    }

    private static float RelativeToCenter(float x, float width) =>
        x + (width * 0.5f - x) * BattleCameraManager.Instance.OffsetXRate;
}
