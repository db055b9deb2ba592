using System.Numerics;

namespace FleetClient;

/// <summary>Keeps the arrows at the screen border apart. Arrows that were added later are moved along the border.</summary>
internal static class ArrowSpacing
{
    /// <summary>Minimum distance between the centres of two arrows, in HUD units.</summary>
    private const float Room = 76f;
    private const float Step = Room + 1f;

    /// <summary>Moves overlapping arrows apart. Call every frame after all arrows were updated.</summary>
    public static void Update(FollowItems arrows)
    {
        for (var i = 1; i < arrows.All.Length; i++)
        {
            if (arrows.All[i] is UIFollow3DInsideScreenItemBase { IsOutside: true } arrow)
            {
                MoveAside(arrow, arrows.All[..i]);
            }
        }
    }

    private static void MoveAside(UIFollow3DInsideScreenItemBase arrow, ReadOnlySpan<UIFollow3DItemBase> earlier)
    {
        var (screen, place) = (DScreenManager.Instance.ScreenCenterPos * 2f, arrow.Spot);
        var toBorder = Vector2.Min(place, screen - place);
        var along = toBorder.X < toBorder.Y ? Vector2.UnitY : Vector2.UnitX;
        var way = 0f;
        for (var i = 0; i < earlier.Length; i++)
        {
            if (earlier[i] is UIFollow3DInsideScreenItemBase { IsOutside: true } other
                && Vector2.Abs(place - other.Spot) is { X: < Room, Y: < Room })
            {
                // Keep the direction of the first move until no other arrow overlaps.
                way = way != 0f ? way : Vector2.Dot(place - other.Spot, along) < 0f ? -Step : Step;
                place += along * (Vector2.Dot(other.Spot - place, along) + way);
                i = -1;
            }
        }

        arrow.Spot = place;
    }
}
