using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Moves labels of fleets so that they don't cover each other, labels of elements or, where possible, ships. Labels added
/// later move to the nearest free place, so the others stay still when fleets pass each other.
/// </summary>
internal sealed class HeadSpacing
{
    /// <summary>Greatest shift in HUD units. Farther away it isn't clear to which fleet a label belongs.</summary>
    private const float Farthest = 260f;

    /// <summary>
    /// Greatest shift to avoid covering a ship, in HUD units. Smaller, because in a crowd readable labels matter more than
    /// visible ships.
    /// </summary>
    private const float FarthestOffShips = 220f;
    private const float Gap = 4f;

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
    /// Sideways shifts to try, as multiples of the label's width. The first ones are right next to the ship.
    /// </summary>
    private static readonly float[] sides = [0f, 0.7f, -0.7f, 1f, -1f];

    private readonly List<Rect> taken = [];
    private readonly List<Rect> ships = [];

    /// <summary>The arranged labels, with the centres of their ships and the places that they move to.</summary>
    private readonly List<(FleetHead Head, Vector2 Ship, Rect Place)> heads = [];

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
        heads.Clear();
        var screen = new Rect(0f, 0f, DScreenManager.Instance.RealWidth, DScreenManager.Instance.RealHeight);
        taken.Add(screen with { Y = screen.Height - TopBar, Height = TopBar });
        taken.Add(new Rect(new Vector2(0f, screen.Height - sidePanel.Y), sidePanel));
        taken.Add(new Rect(new Vector2(0f, screen.Height - hintLine.Y), hintLine));
        Take(labels, screen);
        Take(overElements, screen);
        FadeBehindShips(labels);
        FadeBehindShips(overElements);
        foreach (var item in labels.All)
        {
            if (item is FleetHead head)
            {
                head.Way = default;
                if (head.WantedArea is var place && place.Overlaps(screen) && heads.Count < MostHeads)
                {
                    head.Way = FindRoom(place, head.Moved, screen, FarthestOffShips, ships)
                        ?? FindRoom(place, head.Moved, screen, Farthest, []) ?? default;
                    taken.Add(Move(place, head.Way));
                    heads.Add((head, head.ShipArea.Center, taken[^1]));
                }
            }
        }

        Untangle();
    }

    /// <summary>
    /// Swaps labels that would be next to each other's ships, for example of two players who have just sent out their fleets.
    /// </summary>
    private void Untangle()
    {
        for (var i = 0; i < heads.Count; i++)
        {
            for (var j = i + 1; j < heads.Count; j++)
            {
                var ((one, ship, here), (other, otherShip, there)) = (heads[i], heads[j]);
                if (here.Size == there.Size
                    && Vector2.Distance(there.Center, ship) + Vector2.Distance(here.Center, otherShip) + Gap
                        < Vector2.Distance(here.Center, ship) + Vector2.Distance(there.Center, otherShip))
                {
                    (one.Way, other.Way) = (one.Way + there.Min - here.Min, other.Way + here.Min - there.Min);
                    (heads[i], heads[j]) = ((one, ship, there), (other, otherShip, here));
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

    /// <summary>Returns the smallest shift to a free place; null if there is none.</summary>
    /// <param name="present">
    /// Current shift. Places close to it are preferred, so that the label doesn't jump back and forth.
    /// </param>
    private Vector2? FindRoom(Rect place, Vector2 present, Rect screen, float farthest, List<Rect> others)
    {
        var (best, least) = (default(Vector2?), float.MaxValue);
        foreach (var side in sides)
        {
            var aside = new Vector2(side * place.Width, 0f);
            foreach (var isAbove in (ReadOnlySpan<bool>)[true, false])
            {
                var way = aside with { Y = Slide(Move(place, aside), isAbove, farthest, others) };
                var cost = way.Length() + Vector2.Distance(way, present) * 0.3f;
                if (cost < least && way.Length() <= farthest
                    && (way == default || Move(place, way) is var to && to.Y >= 0f && to.Max.Y <= screen.Height))
                {
                    (best, least) = (way, cost);
                }
            }

            if (best == Vector2.Zero)
            {
                break;
            }
        }

        return best;
    }

    /// <summary>Vertical distance to the next free place; negative for down.</summary>
    private float Slide(Rect place, bool isAbove, float farthest, List<Rect> others)
    {
        var move = 0f;
        for (var i = 0; i < taken.Count + others.Count && MathF.Abs(move) <= farthest; i++)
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

    private static Rect Move(Rect place, Vector2 way) => new(place.Min + way, place.Size);
}
