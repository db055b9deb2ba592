using System.Numerics;

namespace FleetClient;

// The big maps of legions and of reprisals.
public static partial class LuaCallFunc
{
    /// <summary>Who owns the legions' map; none until it joins.</summary>
    internal static ILegionMapLibrary? LegionMap { get; set; }

    /// <inheritdoc cref="LegionMap"/>
    internal static IReprisalMapLibrary? ReprisalMap { get; set; }

    public static void EnterLegionEntranceMap() => LegionMap?.Enter();

    public static void ExitLegionEntranceMap() => LegionMap?.Exit();

    /// <summary>Leaves the inner map of a legion.</summary>
    public static void NewDungeonUnload(bool isInDungeonScene) => LegionMap?.LeaveInnerMap(isInDungeonScene);

    public static Vector3 GetLEMapWorldVector3(int row, int col) => LegionMap?.GetPlace(row, col) ?? Vector3.Zero;

    public static bool IsLEMapGalaxyCanReachable(int galaxyId) => LegionMap?.CanReach(galaxyId) ?? false;

    /// <summary>The galaxies on the way from one to another.</summary>
    public static IReadOnlyList<int> GetLEMapFindPath(int startGalaxyId, int endGalaxyId) =>
        LegionMap?.FindPath(startGalaxyId, endGalaxyId) ?? [];

    /// <summary>In seconds; 0 without a way.</summary>
    public static float GetLEFindPath2GalaxyTimes(int startGalaxyId, int endGalaxyId) =>
        LegionMap?.GetTravelTime(startGalaxyId, endGalaxyId, out _) ?? 0f;

    /// <summary>The same, and where the way passes the gate.</summary>
    public static float GetLEFindPathTimesWithPassPosition(
        int startGalaxyId, int endGalaxyId, out Vector3 passWorldPos)
    {
        passWorldPos = Vector3.Zero;
        return LegionMap?.GetTravelTime(startGalaxyId, endGalaxyId, out passWorldPos) ?? 0f;
    }

    public static Vector3 GetLEGalaxyBottomWorldPos(int galaxyId) =>
        LegionMap?.GetGalaxyBottom(galaxyId) ?? Vector3.Zero;

    public static void EnterReprisalMap() => ReprisalMap?.Enter();

    public static void ExitReprisalMap() => ReprisalMap?.Exit();

    public static void MoveToGalaxy(int galaxyId) => ReprisalMap?.MoveTo(galaxyId);

    public static void TryFirstClick(int galaxyId) => ReprisalMap?.ClickFirst(galaxyId);

    public static void PlayOpenPerform() => ReprisalMap?.PlayOpening();

    // Points of the screen; (0, 0) while the map is closed or lacks the galaxy.

    public static Vector2 GetReprisalMapGalaxyScreenRightAnchor(int galaxyId) =>
        ReprisalMap?.GetRightAnchor(galaxyId) ?? Vector2.Zero;

    public static Vector2 GetReprisalMapGalaxyScreenTopAnchor(int galaxyId) =>
        ReprisalMap?.GetTopAnchor(galaxyId) ?? Vector2.Zero;

    public static Vector2 GetReprisalMapGalaxyScreenBottomAnchor(int galaxyId) =>
        ReprisalMap?.GetBottomAnchor(galaxyId) ?? Vector2.Zero;

    /// <summary>How far the player is in a galaxy, as "id", "pass" and "getRewards"; none for an unknown one.</summary>
    public static Dictionary<string, object>? GetReprisalInfoById(int galaxyId) =>
        ReprisalMap?.GetProgress(galaxyId) is var (pass, getRewards)
            ? new() { ["id"] = galaxyId, ["pass"] = pass, ["getRewards"] = getRewards }
            : null;
}
