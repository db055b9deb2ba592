using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Moves labels of fleets so that they don't cover each other, labels of elements or, where possible, ships and elements, and
/// stay nearer to their own ships than to others. Labels added later give way, so the others stay still when fleets pass each
/// other.
/// </summary>
internal sealed class FleetLabelLayout
{
    /// <summary>
    /// Greatest distance from a label to the centre of its ship, in HUD units. Farther away it isn't clear to which fleet it
    /// belongs.
    /// </summary>
    private const float MaxOffset = 220f;

    /// <summary>
    /// The same for places that don't cover a ship. Smaller, because in a crowd readable labels matter more than visible ships.
    /// </summary>
    private const float MaxOffsetAwayFromShips = 180f;
    private const float LabelSpacing = 4f;

    /// <summary>Distance in HUD units by which other ships should be farther from a label than its own ship.</summary>
    private const float ShipClearance = 20f;

    /// <summary>Cost of covering a whole element.</summary>
    private const float ElementCost = 600f;

    /// <summary>Cost per HUD unit by which another ship is too near, see <see cref="ShipClearance"/>.</summary>
    private const float ConfusionCost = 16f;

    /// <summary>Cost per HUD unit of a move to another place. With a lower value, labels jump back and forth.</summary>
    private const float MoveCost = 1.2f;

    /// <summary>
    /// Number of labels that are arranged. With more of them the screen is unreadable anyway, so the rest isn't moved.
    /// </summary>
    private const int MaxLabels = 60;

    /// <summary>Height of the map's title bar, in HUD units.</summary>
    private const float TitleBarHeight = 112f;

    /// <summary>Distance from the top of the screen to the lower edge of the hint below the title bar, in HUD units.</summary>
    public const float HintBottom = 186f;

    /// <summary>Size of the area at the upper left with the fleets and the selection, in HUD units.</summary>
    private static readonly Vector2 sidePanel = new(540f, 560f);

    /// <summary>Size of the area at the upper left that ends with the longest hint below the title bar, in HUD units.</summary>
    private static readonly Vector2 hintArea = new(1740f, HintBottom);

    /// <summary>
    /// Sideways shifts to try, as multiples of the label's width. All but the first are tried at the ship's height as well.
    /// </summary>
    private static readonly float[] sideShifts = [0f, 0.7f, -0.7f, 1f, -1f];

    private static readonly List<Rect> noAreas = [];

    private readonly List<Rect> occupiedAreas = [];
    private readonly List<Rect> shipAreas = [];
    private readonly List<Rect> elementAreas = [];

    /// <summary>Whether the title bar or the hint below it would cover a part of this area.</summary>
    public static bool IsBehindHeader(Rect area)
    {
        var topDistance = DScreenManager.Instance.RealHeight - area.Max.Y;
        return topDistance < TitleBarHeight || (topDistance < hintArea.Y && area.X < hintArea.X);
    }

    /// <summary>Moves overlapping labels apart. Call every frame after all labels were updated.</summary>
    public void Update(HudItemCollection labels, HudItemCollection upperLabels)
    {
        if (FrameOptimizeManager.Instance.m_is4Frame)
        {
            ArrangeLabels(labels, upperLabels);
        }

        foreach (var item in labels.All)
        {
            (item as FleetLabel)?.MoveTowardsTarget();
        }
    }

    private void ArrangeLabels(HudItemCollection labels, HudItemCollection upperLabels)
    {
        occupiedAreas.Clear();
        shipAreas.Clear();
        elementAreas.Clear();
        var screen = new Rect(0f, 0f, DScreenManager.Instance.RealWidth, DScreenManager.Instance.RealHeight);
        occupiedAreas.Add(screen with { Y = screen.Height - TitleBarHeight, Height = TitleBarHeight });
        occupiedAreas.Add(new Rect(new Vector2(0f, screen.Height - sidePanel.Y), sidePanel));
        occupiedAreas.Add(new Rect(new Vector2(0f, screen.Height - hintArea.Y), hintArea));
        AddOccupiedAreas(labels, screen);
        AddOccupiedAreas(upperLabels, screen);
        FadeBehindShips(labels);
        FadeBehindShips(upperLabels);
        var count = 0;
        foreach (var item in labels.All)
        {
            if (item is FleetLabel label)
            {
                var (area, shipCenter, currentOffset) = (label.UnshiftedArea, label.ShipArea.Center, label.Way);
                label.Way = default;
                if (area.Overlaps(screen) && count++ < MaxLabels)
                {
                    label.Way = FindFreeOffset(area, shipCenter, currentOffset, screen, MaxOffsetAwayFromShips, shipAreas)
                        ?? FindFreeOffset(area, shipCenter, currentOffset, screen, MaxOffset, noAreas) ?? default;
                    occupiedAreas.Add(OffsetArea(area, label.Way));
                }
            }
        }
    }

    private void AddOccupiedAreas(HudItemCollection items, Rect screen)
    {
        foreach (var item in items.All)
        {
            var (area, areas) = item is FleetLabel label ? (label.ShipArea, shipAreas) : (item.Area, occupiedAreas);
            if (item.Visible && area.Overlaps(screen))
            {
                areas.Add(area);
            }

            if (item is ElementHudBottomItem { ElementArea: { Width: > 0f } element } && element.Overlaps(screen))
            {
                elementAreas.Add(element);
            }
        }
    }

    private void FadeBehindShips(HudItemCollection items)
    {
        foreach (var item in items.All)
        {
            if (item is ElementHudItem label)
            {
                // The middle of the label, because most texts are shorter than the space for them.
                var area = label.Area;
                area = new Rect(area.X + area.Width * 0.2f, area.Y, area.Width * 0.6f, area.Height);
                label.IsBehindShip = false;
                foreach (var ship in shipAreas)
                {
                    label.IsBehindShip |= ship.Overlaps(area);
                }
            }
        }
    }

    /// <summary>Returns the shift to the best free place; null if there is none.</summary>
    /// <param name="shipCenter">Centre of the label's ship.</param>
    /// <param name="currentOffset">
    /// Current shift. Places close to it are preferred, so that the label doesn't jump back and forth.
    /// </param>
    private Vector2? FindFreeOffset(
        Rect area, Vector2 shipCenter, Vector2 currentOffset, Rect screen, float maxOffset, List<Rect> extraAreas)
    {
        var (bestShift, minCost) = (default(Vector2?), float.MaxValue);
        foreach (var sideShift in sideShifts)
        {
            foreach (var height in (ReadOnlySpan<float>)(sideShift == 0f ? [0f] : [0f, shipCenter.Y - area.Center.Y]))
            {
                var offset = new Vector2(sideShift * area.Width, height);
                foreach (var isAbove in (ReadOnlySpan<bool>)[true, false])
                {
                    var shift =
                        offset with { Y = height + FindFreeHeight(OffsetArea(area, offset), isAbove, maxOffset, extraAreas) };
                    var shiftedArea = OffsetArea(area, shift);
                    var cost = GetConfusionCost(shiftedArea, shipCenter) + GetOverlapCost(
                        shiftedArea) + shift.Length() * 0.3f + Vector2.Distance(shift, currentOffset) * MoveCost;
                    if (cost < minCost && DistanceTo(shiftedArea, shipCenter) <= maxOffset
                        && shiftedArea.X >= MathF.Min(0f, area.X) && shiftedArea.Max.X <= MathF.Max(screen.Width, area.Max.X)
                        && (shift == default || (shiftedArea.Y >= 0f && shiftedArea.Max.Y <= screen.Height)))
                    {
                        (bestShift, minCost) = (shift, cost);
                    }
                }
            }
        }

        return bestShift;
    }

    /// <summary>Distance of a label from its ship. Much more if another ship is about as near.</summary>
    private float GetConfusionCost(Rect label, Vector2 shipCenter)
    {
        var (ownDistance, nearestDistance) = (DistanceTo(label, shipCenter), float.MaxValue);
        foreach (var shipArea in shipAreas)
        {
            if (shipArea.Center != shipCenter)
            {
                nearestDistance = MathF.Min(nearestDistance, DistanceTo(label, shipArea.Center));
            }
        }

        return ownDistance + MathF.Max(0f, ownDistance + ShipClearance - nearestDistance) * ConfusionCost;
    }

    /// <summary>Cost of covering elements, by the fraction of each that is covered.</summary>
    private float GetOverlapCost(Rect label)
    {
        var coverage = 0f;
        foreach (var element in elementAreas)
        {
            var coveredSize = label.Intersect(element).Size;
            coverage += coveredSize.X * coveredSize.Y / (element.Width * element.Height);
        }

        return coverage * ElementCost;
    }

    /// <summary>
    /// Vertical distance to the next free place; negative for down. If there is none, the result is too far from the ship: the
    /// place above the ship and the one below it are up to twice the greatest distance apart.
    /// </summary>
    private float FindFreeHeight(Rect labelArea, bool isAbove, float maxOffset, List<Rect> extraAreas)
    {
        var verticalShift = 0f;
        for (var i = 0; i < occupiedAreas.Count + extraAreas.Count && MathF.Abs(verticalShift) <= 2f * maxOffset; i++)
        {
            var area = i < occupiedAreas.Count ? occupiedAreas[i] : extraAreas[i - occupiedAreas.Count];
            if (area.Overlaps(OffsetArea(labelArea, new Vector2(0f, verticalShift))))
            {
                verticalShift = (isAbove ? area.Max.Y + LabelSpacing : area.Y - LabelSpacing - labelArea.Height) - labelArea.Y;
                i = -1;
            }
        }

        return verticalShift;
    }

    private static float DistanceTo(Rect area, Vector2 point) =>
        Vector2.Distance(Vector2.Clamp(point, area.Min, area.Max), point);

    private static Rect OffsetArea(Rect area, Vector2 offset) => new(area.Min + offset, area.Size);
}
