using System.Globalization;
using System.Numerics;
using Orv.Config;

namespace FleetClient;

// Ways between galaxies and the time that they take.
public sealed partial class LegionEntranceDataMgr
{
    /// <summary>The map as searches see it; none since it has changed.</summary>
    private Dictionary<int, LegionMapNode>? m_nodes;

    /// <summary>Cells of the grid per second, and the seconds that a fleet needs to leave a galaxy.</summary>
    private (float Move, float JumpOut)? m_speeds;

    private (float Move, float JumpOut) Speeds => m_speeds ??=
        (ReadSetting(GameSettingDefine.LEGION_GVE_GALAXY_MOVE_SPEED_ID),
            ReadSetting(GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID));

    /// <inheritdoc cref="LegionMapAStarPath.FindPath"/>
    public IReadOnlyList<int> GetFindPathList(int startGalaxyId, int endGalaxyId) =>
        LegionMapAStarPath.FindPath(startGalaxyId, endGalaxyId);

    /// <summary>Seconds from one galaxy to another; 0 without a way.</summary>
    public float GetFindPath2GalaxyTimes(int startGalaxyId, int endGalaxyId) =>
        CalcFindPathCostTimes(GetFindPathList(startGalaxyId, endGalaxyId));

    /// <summary>The same, and where on the last galaxy's inner map the fleet arrives; zero when no table tells.</summary>
    public float GetFindPathTimesWithPassPosition(int startGalaxyId, int endGalaxyId, out Vector3 passWorldPos)
    {
        var path = GetFindPathList(startGalaxyId, endGalaxyId);
        passWorldPos = path.Count > 1 ? GetEntrance(endGalaxyId, path[^2]) : default;
        return CalcFindPathCostTimes(path);
    }

    /// <summary>Seconds; 0 for an empty way.</summary>
    public float CalcFindPathCostTimes(IReadOnlyList<int>? path)
    {
        if (path is not { Count: > 0 })
        {
            return 0f;
        }

        var length = 0f;
        for (var i = 1; i < path.Count; i++)
        {
            length += Vector2.Distance(GetCell(path[i - 1]), GetCell(path[i]));
        }

        return Speeds.JumpOut + length / Speeds.Move;
    }

    /// <summary>None for a galaxy that the map lacks, or one that no road leads from.</summary>
    internal LegionMapNode? GetNode(int galaxyId) => (m_nodes ??= BuildNodes()).GetValueOrDefault(galaxyId);

    private Dictionary<int, LegionMapNode> BuildNodes()
    {
        var nodes = m_galaxyLocationDict.Where(static galaxy => galaxy.Value.m_connectGalaxyList is not null).ToDictionary(
            static galaxy => galaxy.Key, static galaxy => new LegionMapNode(galaxy.Value));
        foreach (var (id, node) in nodes)
        {
            node.Neighbours = [.. GetRoads(id).Select(nodes.GetValueOrDefault).OfType<LegionMapNode>()];
        }

        return nodes;
    }

    private Vector2 GetCell(int galaxyId) => GetGalaxyMapIndex(galaxyId) is var (row, column) ? new(row, column) : default;

    private static Vector3 GetEntrance(int galaxyId, int from)
    {
        var row = LegionGveGalaxyCategory.Instance?.Get(galaxyId);
        var road = Array.IndexOf(row?.connectGalaxyList ?? [], from);
        var places = road < 0 ? null : Orv.JsonHelper.FromJson<int[][]>(row?.entrancePosition ?? "[]");
        return places?.ElementAtOrDefault(road) is [var x, var z, ..] ? new Vector3(x, 0f, z) : default;
    }

    private static float ReadSetting(int id)
    {
        var text = GameSettingCategory.Instance?.Get(id)?.settingValue;
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out var value))
        {
            Logger.LogErrorUnlimited($"Legion Map : setting {id} is no number : ({text})");
        }

        return value;
    }
}
