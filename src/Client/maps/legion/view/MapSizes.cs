using FleetEngine;

namespace FleetClient;

/// <summary>Scales new prefab instances to the type of the open map.</summary>
internal static class MapSizes
{
    public static LineRenderer Fit(this LineRenderer line)
    {
        line.WidthMultiplier *= LegionEntranceUtil.MarkScale;
        return line;
    }

    /// <summary>Scales the children of a marker but not the marker itself, whose scale is set by its owner.</summary>
    public static void FitParts(this Transform mark)
    {
        for (var i = 0; i < mark.ChildCount; i++)
        {
            mark.GetChild(i).LocalScale *= LegionEntranceUtil.MarkScale;
        }
    }
}
