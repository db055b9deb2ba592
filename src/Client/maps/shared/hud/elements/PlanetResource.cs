using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>The main resource of a planet: its icon, quality and remaining amount.</summary>
internal static class PlanetResource
{
    /// <summary>Lowest quality for which an arrow leads to the planet.</summary>
    public const int RareQuality = 4;

    /// <summary>Quality of the planet's main resource, from 1 to 5; 0 if it has none.</summary>
    public static int GetQuality(DungeonElement? config) => config?.goodsTips is [> 0, var quality, ..] ? quality : 0;

    /// <summary>Number of pieces that no fleet has started to load.</summary>
    public static int CountRemaining(DungeonElement? config, DungeonMapElement? record)
    {
        var count = 0;
        if (config?.goodsTips is [> 0 and var itemId, _, ..])
        {
            foreach (var resource in record?.resources ?? [])
            {
                count += resource.itemId == itemId && resource.status == ResourceStatus.UN_UPLOAD ? 1 : 0;
            }
        }

        return count;
    }

    public static string? GetIcon(DungeonElement config) => CSharpCallLuaPort.Instance.GetIconByDefineId(config.goodsTips![0]);
}
