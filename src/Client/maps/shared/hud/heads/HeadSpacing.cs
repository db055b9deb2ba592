using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Keeps heads of fleets off each other and off the labels of elements, and off ships where there is room nearby. Whoever
/// came later moves to the nearest room, so that fleets can pass each other without a dance of their heads.
/// </summary>
internal sealed class HeadSpacing
{
    /// <summary>Farther from its fleet nobody would know whose head it is.</summary>
    private const float Farthest = 260f;

    /// <summary>No way to go for the sake of a ship: in a crowd one reads heads, and taps them.</summary>
    private const float FarthestOffShips = 220f;
    private const float Gap = 4f;

    /// <summary>More on a screen can't be read in any order; the others stand where they are.</summary>
    private const int MostHeads = 60;

    /// <summary>At the top of the screen the map's own panel has its title.</summary>
    public const float TopBar = 112f;

    /// <summary>How far aside it may stand, in its own widths; the first are just beside its ship.</summary>
    private static readonly float[] sides = [0f, 0.7f, -0.7f, 1f, -1f];

    private readonly List<Rect> taken = [];
    private readonly List<Rect> ships = [];

    /// <summary>To be called on every frame, after all have followed their points.</summary>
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
        var screen = new Rect(0f, 0f, DScreenManager.Instance.RealWidth, DScreenManager.Instance.RealHeight);
        taken.Add(screen with { Y = screen.Height - TopBar, Height = TopBar });
        Take(labels, screen);
        Take(overElements, screen);
        var count = 0;
        foreach (var item in labels.All)
        {
            if (item is FleetHead head)
            {
                head.Way = default;
                if (head.WantedArea is var place && place.Overlaps(screen) && ++count <= MostHeads)
                {
                    head.Way = FindRoom(place, head.Moved, screen, FarthestOffShips, ships)
                        ?? FindRoom(place, head.Moved, screen, Farthest, []) ?? default;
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
        }
    }

    /// <summary>The shortest way to a free place; none in a crowd that leaves no room.</summary>
    /// <param name="present">Where it has gone before: it rather stays there than goes back and forth.</param>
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

    /// <summary>How far up, or with less than nothing down, there is room.</summary>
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
