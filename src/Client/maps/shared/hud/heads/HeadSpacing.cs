using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Moves labels of fleets so that they don't cover each other, labels of elements or, where possible, ships and elements, and
/// stay nearer to their own ships than to others. Labels added later give way, so the others stay still when fleets pass each
/// other.
/// </summary>
internal sealed class HeadSpacing
{
    /// <summary>
    /// Greatest distance from a label to the centre of its ship, in HUD units. Farther away it isn't clear to which fleet it
    /// belongs.
    /// </summary>
    private const float Farthest = 220f;

    /// <summary>
    /// The same for places that don't cover a ship. Smaller, because in a crowd readable labels matter more than visible ships.
    /// </summary>
    private const float FarthestOffShips = 180f;
    private const float Gap = 4f;

    /// <summary>Distance in HUD units by which other ships should be farther from a label than its own ship.</summary>
    private const float Clearance = 40f;

    /// <summary>Distance in HUD units that a label may move farther away so that it doesn't cover a whole element.</summary>
    private const float ElementCost = 150f;

    /// <summary>
    /// Number of labels that are arranged. With more of them the screen is unreadable anyway, so the rest isn't moved.
    /// </summary>
    private const int MostHeads = 60;

    /// <summary>Height of the map's title bar, in HUD units.</summary>
    private const float TopBar = 112f;

    /// <summary>Distance from the top of the screen to the lower edge of the hint below the title bar, in HUD units.</summary>
    public const float HintBottom = 186f;

    /// <summary>Size of the area at the upper left with the fleets and the selection, in HUD units.</summary>
    private static readonly Vector2 sidePanel = new(540f, 560f);

    /// <summary>Size of the area at the upper left that ends with the longest hint below the title bar, in HUD units.</summary>
    private static readonly Vector2 hintLine = new(1740f, HintBottom);

    /// <summary>
    /// Sideways shifts to try, as multiples of the label's width. All but the first are tried at the ship's height as well.
    /// </summary>
    private static readonly float[] sides = [0f, 0.7f, -0.7f, 1f, -1f];

    private static readonly List<Rect> none = [];

    private readonly List<Rect> taken = [];
    private readonly List<Rect> ships = [];
    private readonly List<Rect> elements = [];

    /// <summary>Whether the title bar or the hint below it would cover a part of this area.</summary>
    public static bool IsBehindHeader(Rect area)
    {
        var top = DScreenManager.Instance.RealHeight - area.Max.Y;
        return top < TopBar || (top < hintLine.Y && area.X < hintLine.X);
    }

    /// <summary>Moves overlapping labels apart. Call every frame after all labels were updated.</summary>
    public void Update(FollowItems labels, FollowItems overElements)
    {
        if (FrameOptimizeManager.Instance.m_is4Frame)
        {
            LookForRoom(labels, overElements);
        }

        foreach (var item in labels.All)
        {
            (item as FleetHead)?.GoToPlace();
        }
    }

    private void LookForRoom(FollowItems labels, FollowItems overElements)
    {
        taken.Clear();
        ships.Clear();
        elements.Clear();
        var screen = new Rect(0f, 0f, DScreenManager.Instance.RealWidth, DScreenManager.Instance.RealHeight);
        taken.Add(screen with { Y = screen.Height - TopBar, Height = TopBar });
        taken.Add(new Rect(new Vector2(0f, screen.Height - sidePanel.Y), sidePanel));
        taken.Add(new Rect(new Vector2(0f, screen.Height - hintLine.Y), hintLine));
        Take(labels, screen);
        Take(overElements, screen);
        FadeBehindShips(labels);
        FadeBehindShips(overElements);
        var count = 0;
        foreach (var item in labels.All)
        {
            if (item is FleetHead head)
            {
                var (place, ship, present) = (head.WantedArea, head.ShipArea.Center, head.Way);
                head.Way = default;
                if (place.Overlaps(screen) && count++ < MostHeads)
                {
                    head.Way = FindRoom(place, ship, present, screen, FarthestOffShips, ships)
                        ?? FindRoom(place, ship, present, screen, Farthest, none) ?? default;
                    taken.Add(Move(place, head.Way));
                }
            }
        }
    }

    private void Take(FollowItems items, Rect screen)
    {
        foreach (var item in items.All)
        {
            var (area, areas) = item is FleetHead head ? (head.ShipArea, ships) : (item.Area, taken);
            if (item.Visible && area.Overlaps(screen))
            {
                areas.Add(area);
            }

            if (item is ElementHudBottomItem { ElementArea: { Width: > 0f } element } && element.Overlaps(screen))
            {
                elements.Add(element);
            }
        }
    }

    private void FadeBehindShips(FollowItems items)
    {
        foreach (var item in items.All)
        {
            if (item is ElementHudItem label)
            {
                // The middle of the label, because most texts are shorter than the space for them.
                var area = label.Area;
                area = new Rect(area.X + area.Width * 0.2f, area.Y, area.Width * 0.6f, area.Height);
                label.IsBehindShip = false;
                foreach (var ship in ships)
                {
                    label.IsBehindShip |= ship.Overlaps(area);
                }
            }
        }
    }

    /// <summary>Returns the shift to the best free place; null if there is none.</summary>
    /// <param name="ship">Centre of the label's ship.</param>
    /// <param name="present">
    /// Current shift. Places close to it are preferred, so that the label doesn't jump back and forth.
    /// </param>
    private Vector2? FindRoom(Rect place, Vector2 ship, Vector2 present, Rect screen, float farthest, List<Rect> others)
    {
        var (best, least) = (default(Vector2?), float.MaxValue);
        foreach (var side in sides)
        {
            foreach (var height in (ReadOnlySpan<float>)(side == 0f ? [0f] : [0f, ship.Y - place.Center.Y]))
            {
                var aside = new Vector2(side * place.Width, height);
                foreach (var isAbove in (ReadOnlySpan<bool>)[true, false])
                {
                    var way = aside with { Y = height + Slide(Move(place, aside), isAbove, farthest, others) };
                    var to = Move(place, way);
                    var cost = Confusion(to, ship) + Cover(to) + way.Length() * 0.3f + Vector2.Distance(way, present) * 0.6f;
                    if (cost < least && DistanceTo(to, ship) <= farthest
                        && to.X >= MathF.Min(0f, place.X) && to.Max.X <= MathF.Max(screen.Width, place.Max.X)
                        && (way == default || (to.Y >= 0f && to.Max.Y <= screen.Height)))
                    {
                        (best, least) = (way, cost);
                    }
                }
            }
        }

        return best;
    }

    /// <summary>Distance of a label from its ship. Much more if another ship is about as near.</summary>
    private float Confusion(Rect label, Vector2 ship)
    {
        var (own, nearest) = (DistanceTo(label, ship), float.MaxValue);
        foreach (var other in ships)
        {
            if (other.Center != ship)
            {
                nearest = MathF.Min(nearest, DistanceTo(label, other.Center));
            }
        }

        return own + MathF.Max(0f, own + Clearance - nearest) * 3f;
    }

    /// <summary>Cost of covering elements, by the fraction of each that is covered.</summary>
    private float Cover(Rect label)
    {
        var sum = 0f;
        foreach (var element in elements)
        {
            var covered = label.Intersect(element).Size;
            sum += covered.X * covered.Y / (element.Width * element.Height);
        }

        return sum * ElementCost;
    }

    /// <summary>
    /// Vertical distance to the next free place; negative for down. If there is none, the result is too far from the ship: the
    /// place above the ship and the one below it are up to twice the greatest distance apart.
    /// </summary>
    private float Slide(Rect place, bool isAbove, float farthest, List<Rect> others)
    {
        var move = 0f;
        for (var i = 0; i < taken.Count + others.Count && MathF.Abs(move) <= 2f * farthest; i++)
        {
            var area = i < taken.Count ? taken[i] : others[i - taken.Count];
            if (area.Overlaps(Move(place, new Vector2(0f, move))))
            {
                move = (isAbove ? area.Max.Y + Gap : area.Y - Gap - place.Height) - place.Y;
                i = -1;
            }
        }

        return move;
    }

    private static float DistanceTo(Rect area, Vector2 point) =>
        Vector2.Distance(Vector2.Clamp(point, area.Min, area.Max), point);

    private static Rect Move(Rect place, Vector2 way) => new(place.Min + way, place.Size);
}
