using System.Numerics;

namespace FleetClient;

/// <summary>Keeps the arrows at the screen border apart. Arrows that were added later are moved along the border.</summary>
internal static class ArrowSpacing
{
    /// <summary>Minimum distance between the centres of two arrows, in HUD units.</summary>
    private const float Room = 76f;
    private const float MoveStep = Room + 1f;

    /// <summary>Moves overlapping arrows apart. Call every frame after all arrows were updated.</summary>
    public static void Update(HudItemCollection arrows)
    {
        for (var i = 1; i < arrows.All.Length; i++)
        {
            if (arrows.All[i] is UIFollow3DInsideScreenItemBase { IsOffScreen: true } arrow)
            {
                MoveAside(arrow, arrows.All[..i]);
            }
        }
    }

    private static void MoveAside(UIFollow3DInsideScreenItemBase arrow, ReadOnlySpan<UIFollow3DItemBase> earlierArrows)
    {
        var (screenSize, position) = (DScreenManager.Instance.ScreenCenterPos * 2f, arrow.ScreenPosition);
        var borderDistance = Vector2.Min(position, screenSize - position);
        var slideDirection = borderDistance.X < borderDistance.Y ? Vector2.UnitY : Vector2.UnitX;
        var distance = 0f;
        for (var i = 0; i < earlierArrows.Length; i++)
        {
            if (earlierArrows[i] is UIFollow3DInsideScreenItemBase { IsOffScreen: true } other
                && Vector2.Abs(position - other.ScreenPosition) is { X: < Room, Y: < Room })
            {
                // Keep the direction of the first move until no other arrow overlaps.
                distance = distance != 0f ? distance : Vector2.Dot(position - other.ScreenPosition, slideDirection) < 0f
                    ? -MoveStep : MoveStep;
                position += slideDirection * (Vector2.Dot(other.ScreenPosition - position, slideDirection) + distance);
                i = -1;
            }
        }

        arrow.ScreenPosition = position;
    }
}
