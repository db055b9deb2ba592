using System.Numerics;
using FleetEngine;

namespace FleetClient;

// From the field to the screen, through the battle's camera.
public static partial class BattleMathf
{
    /// <summary>The side in pixels of the picture that a device is shown on.</summary>
    private const float PreviewSize = 1024f;

    private const float PreviewHeightOffset = 30f;
    private const float StraightBehind = 0.001f;
    private const float FollowHeight = 100f;

    /// <summary>What clock, mission and the leader's bar take from the screen, with the way that numbers rise below.</summary>
    private const float HeadHeight = 310f;

    /// <summary>How far below a ship its numbers begin at most.</summary>
    private const float FollowDepth = 60f;

    private const float PreviewFollowHeight = 20f;

    /// <summary>In units of the HUD. What is behind the camera lies outside the screen, on the side to turn to.</summary>
    public static Vector3 WorldToScreenPoint(Vector3 pos)
    {
        var screen = ScreenManager.Instance;
        return new Vector3(ToViewport(pos) * new Vector2(screen.m_realWidth, screen.m_realHeight), 0);
    }

    /// <summary>The same, a little nearer to the middle, for what stands over a ship.</summary>
    public static Vector3 WorldToScreenPointHP(Vector3 pos)
    {
        var point = WorldToScreenPoint(pos);
        return point with { X = ToMiddle(point.X, ScreenManager.Instance.m_realWidth) };
    }

    /// <summary>On the picture that a device is shown on.</summary>
    public static Vector2 WorldToScreenPointSkillPre(Vector3 pos)
    {
        var point = ToViewport(pos) * PreviewSize;
        return new Vector2(ToMiddle(point.X, PreviewSize), point.Y + PreviewHeightOffset);
    }

    /// <summary>Where the numbers of a ship that stands here belong: over it, unless the clock is there.</summary>
    public static Vector2 FollowPoint(Vector3 pos)
    {
        var point = WorldToScreenPoint(pos);
        var height = MathF.Min(point.Y + FollowHeight, ScreenManager.Instance.m_realHeight - HeadHeight);
        return new Vector2(point.X, MathF.Max(height, point.Y - FollowDepth));
    }

    /// <summary>The same on the picture that a device is shown on.</summary>
    public static Vector2 FollowPointSkillPre(Vector3 pos) =>
        WorldToScreenPointSkillPre(pos) + new Vector2(0, PreviewFollowHeight);

    public static Vector2 WorldToLocalPointInRectangle(UiRect rect, Vector3 worldPos)
    {
        var point = BattleCameraManager.Instance.WorldToScreenPoint(worldPos);
        return UIManagerCS.Instance.ScreenPointToLocalPointInRectangle(rect, new Vector2(point.X, point.Y));
    }

    private static Vector2 ToViewport(Vector3 pos)
    {
        var point = BattleCameraManager.Instance.WorldToViewportPoint(pos);
        var place = new Vector2(point.X, point.Y);
        if (point.Z >= 0)
        {
            return place;
        }

        // Behind the camera its picture is turned about the middle. What is straight behind lies below.
        var middle = new Vector2(0.5f);
        var way = middle - place;
        var length = MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        return middle + (length < StraightBehind ? -Vector2.UnitY : way / MathF.Min(length, 1f));
    }

    private static float ToMiddle(float x, float width) =>
        x + (width * 0.5f - x) * BattleCameraManager.Instance.OffsetXRate;
}
