using FleetEngine;

namespace FleetClient;

/// <summary>Scales new prefab instances to the type of the open map.</summary>
internal static class MapScaling
{
    public static LineRenderer ScaleLineWidth(this LineRenderer line)
    {
        line.WidthMultiplier *= LegionEntranceUtil.MarkerScale;
        return line;
    }

    /// <summary>Scales the children of a marker but not the marker itself, whose scale is set by its owner.</summary>
    public static void ScaleChildrenToMap(this Transform marker)
    {
        for (var i = 0; i < marker.ChildCount; i++)
        {
            marker.GetChild(i).LocalScale *= LegionEntranceUtil.MarkerScale;
        }
    }
}
