/*
 * Forwards calls to the big map's manager and its agents, and reads galaxy progress from a
 * separate data manager. Enter initialises the map and Exit destroys it. While an agent is null,
 * commands to it do nothing and anchor queries return null.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Gives scripts access to the Reprisal's big map.</summary>
internal sealed class ReprisalMapLibrary : IReprisalMapLibrary
{
    private static ReprisalBigMapManager View => ReprisalBigMapManager.Instance;

    public void Enter() => View.Init();

    public void Exit() => View.Destroy();

    public void MoveToGalaxy(int galaxyId) => View.MapMoveAgent?.MoveShipToGalaxy(galaxyId);

    public void TryFirstClick(int galaxyId) => View.MapMoveAgent?.TryFirstClick(galaxyId);

    public void PlayOpeningAnimation() => View.MapLineAgent?.PlayOpenPerform();

    /// <summary>
    /// Converts the galaxy's stored anchor to a screen position here, whereas the agent itself
    /// supplies the top and bottom anchors.
    /// </summary>
    public Vector2? GetRightAnchor(int galaxyId) => View.MapGalaxyAgent?.GetMapGalaxyData(galaxyId) is { } galaxy
        ? DMathfUtil.WorldToScreenPointOffset(galaxy.m_rightAnchor)
        : null;

    public Vector2? GetTopAnchor(int galaxyId) => View.MapGalaxyAgent?.GetGalaxyScreenTopAnchor(galaxyId);

    public Vector2? GetBottomAnchor(int galaxyId) => View.MapGalaxyAgent?.GetGalaxyScreenBottomAnchor(galaxyId);

    public (bool Pass, bool GetRewards)? GetGalaxyProgress(int galaxyId) =>
        ReprisalBigMapDataMgr.Instance.GetReprisalNodeInfoById(galaxyId) is { } node
            ? (node.pass, node.getRewards)
            : null;
}
