using FleetEngine;

namespace FleetClient;

/// <summary>Fits what was just made from its template to the kind of map that is open.</summary>
internal static class MapSizes
{
    public static LineRenderer Fit(this LineRenderer line)
    {
        line.WidthMultiplier *= LegionEntranceUtil.MarkScale;
        return line;
    }

    /// <summary>Fits all that a mark consists of. Its own size belongs to whoever shows it.</summary>
    public static void FitParts(this Transform mark)
    {
        for (var i = 0; i < mark.ChildCount; i++)
        {
            mark.GetChild(i).LocalScale *= LegionEntranceUtil.MarkScale;
        }
    }
}
