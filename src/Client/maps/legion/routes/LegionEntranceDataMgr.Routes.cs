using System.Globalization;
using System.Numerics;
using Orv.Config;

namespace FleetClient;

// Routes between galaxies and their travel times.
public sealed partial class LegionEntranceDataMgr
{
    /// <summary>Graph for the route search, by galaxy id. Null if it must be rebuilt after a change of the map.</summary>
    private Dictionary<int, LegionMapNode>? m_nodes;

    /// <summary>Speed in cells per second, and the seconds that a fleet needs to leave a galaxy.</summary>
    private (float Move, float JumpOut)? m_speeds;

    private (float Move, float JumpOut) Speeds => m_speeds ??=
        (ReadSetting(GameSettingDefine.LEGION_GVE_GALAXY_MOVE_SPEED_ID),
            ReadSetting(GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID));

    /// <inheritdoc cref="LegionMapAStarPath.FindPath"/>
    public IReadOnlyList<int> GetFindPathList(int startGalaxyId, int endGalaxyId) =>
        LegionMapAStarPath.FindPath(startGalaxyId, endGalaxyId);

    /// <summary>Travel time in seconds; 0 if there is no route.</summary>
    public float GetFindPath2GalaxyTimes(int startGalaxyId, int endGalaxyId) =>
        CalcFindPathCostTimes(GetFindPathList(startGalaxyId, endGalaxyId));

    /// <summary>
    /// Travel time in seconds. Also returns the position at which the fleet arrives on the last galaxy's inner map, or zero if
    /// the tables have none.
    /// </summary>
    public float GetFindPathTimesWithPassPosition(int startGalaxyId, int endGalaxyId, out Vector3 passWorldPos)
    {
        var path = GetFindPathList(startGalaxyId, endGalaxyId);
        passWorldPos = path.Count > 1 ? GetEntrancePosition(endGalaxyId, path[^2]) : default;
        return CalcFindPathCostTimes(path);
    }

    /// <summary>Travel time in seconds; 0 for an empty route.</summary>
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

    /// <summary>Node of a galaxy in the graph. Null if the galaxy is unknown or has no roads.</summary>
    internal LegionMapNode? GetNode(int galaxyId) => (m_nodes ??= BuildNodes()).GetValueOrDefault(galaxyId);

    private Dictionary<int, LegionMapNode> BuildNodes()
    {
        var nodes = m_galaxyLocationDict.Where(static galaxy => galaxy.Value.m_connectGalaxyList is not null).ToDictionary(
            static galaxy => galaxy.Key, static galaxy => new LegionMapNode(galaxy.Value));
        foreach (var (id, node) in nodes)
        {
            node.Neighbours = [.. GetConnectedGalaxies(id).Select(nodes.GetValueOrDefault).OfType<LegionMapNode>()];
        }

        return nodes;
    }

    private Vector2 GetCell(int galaxyId) => GetGalaxyMapIndex(galaxyId) is var (row, column) ? new(row, column) : default;

    private static Vector3 GetEntrancePosition(int galaxyId, int fromGalaxyId)
    {
        var row = LegionGveGalaxyCategory.Instance?.Get(galaxyId);
        var roadIndex = Array.IndexOf(row?.connectGalaxyList ?? [], fromGalaxyId);
        var positions = roadIndex < 0 ? null : Orv.JsonHelper.FromJson<int[][]>(row?.entrancePosition ?? "[]");
        return positions?.ElementAtOrDefault(roadIndex) is [var x, var z, ..] ? new Vector3(x, 0f, z) : default;
    }

    private static float ReadSetting(int settingId)
    {
        var text = GameSettingCategory.Instance?.Get(settingId)?.settingValue;
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out var value))
        {
            Logger.LogErrorUnlimited($"Legion Map : setting {settingId} is not a number : ({text})");
        }

        return value;
    }
}
