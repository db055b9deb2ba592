using System.Numerics;

namespace FleetClient;

// Big maps of the legions and of the Reprisal mode.
public static partial class LuaCallFunc
{
    /// <summary>Implements the functions for the map. Null until the map code registers itself at startup.</summary>
    internal static ILegionMapLibrary? LegionMap { get; set; }

    /// <inheritdoc cref="LegionMap"/>
    internal static IReprisalMapLibrary? ReprisalMap { get; set; }

    public static void EnterLegionEntranceMap() => LegionMap?.Enter();

    public static void ExitLegionEntranceMap() => LegionMap?.Exit();

    /// <summary>Closes the inner map of a legion's galaxy.</summary>
    public static void NewDungeonUnload(bool isInDungeonScene) => LegionMap?.LeaveInnerMap(isInDungeonScene);

    public static Vector3 GetLEMapWorldVector3(int row, int col) => LegionMap?.GetCellPosition(row, col) ?? Vector3.Zero;

    public static bool IsLEMapGalaxyCanReachable(int galaxyId) => LegionMap?.CanReach(galaxyId) ?? false;

    /// <summary>Returns the galaxies on the route between two galaxies.</summary>
    public static IReadOnlyList<int> GetLEMapFindPath(int startGalaxyId, int endGalaxyId) =>
        LegionMap?.FindPath(startGalaxyId, endGalaxyId) ?? [];

    /// <summary>Travel time in seconds; 0 if there is no route.</summary>
    public static float GetLEFindPath2GalaxyTimes(int startGalaxyId, int endGalaxyId) =>
        LegionMap?.GetTravelTime(startGalaxyId, endGalaxyId, out _) ?? 0f;

    /// <summary>
    /// Travel time in seconds; 0 if there is no route. Also returns the position of the gate at which the fleet
    /// arrives.
    /// </summary>
    public static float GetLEFindPathTimesWithPassPosition(
        int startGalaxyId, int endGalaxyId, out Vector3 passWorldPos)
    {
        passWorldPos = Vector3.Zero;
        return LegionMap?.GetTravelTime(startGalaxyId, endGalaxyId, out passWorldPos) ?? 0f;
    }

    public static Vector3 GetLEGalaxyBottomWorldPos(int galaxyId) =>
        LegionMap?.GetGalaxyBottomPosition(galaxyId) ?? Vector3.Zero;

    public static void EnterReprisalMap() => ReprisalMap?.Enter();

    public static void ExitReprisalMap() => ReprisalMap?.Exit();

    public static void MoveToGalaxy(int galaxyId) => ReprisalMap?.MoveToGalaxy(galaxyId);

    public static void TryFirstClick(int galaxyId) => ReprisalMap?.TryFirstClick(galaxyId);

    public static void PlayOpenPerform() => ReprisalMap?.PlayOpeningAnimation();

    // Screen positions at the edges of a galaxy, to place UI next to it. (0, 0) if the map is closed or the galaxy is
    // unknown.

    public static Vector2 GetReprisalMapGalaxyScreenRightAnchor(int galaxyId) =>
        ReprisalMap?.GetRightAnchor(galaxyId) ?? Vector2.Zero;

    public static Vector2 GetReprisalMapGalaxyScreenTopAnchor(int galaxyId) =>
        ReprisalMap?.GetTopAnchor(galaxyId) ?? Vector2.Zero;

    public static Vector2 GetReprisalMapGalaxyScreenBottomAnchor(int galaxyId) =>
        ReprisalMap?.GetBottomAnchor(galaxyId) ?? Vector2.Zero;

    /// <summary>
    /// The player's progress in a galaxy, with the keys "id", "pass" and "getRewards". Null if the galaxy is unknown.
    /// </summary>
    public static Dictionary<string, object>? GetReprisalInfoById(int galaxyId) =>
        ReprisalMap?.GetGalaxyProgress(galaxyId) is var (pass, getRewards)
            ? new() { ["id"] = galaxyId, ["pass"] = pass, ["getRewards"] = getRewards }
            : null;
}
