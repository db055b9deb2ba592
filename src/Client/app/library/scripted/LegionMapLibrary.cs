/*
 * Forwards script calls to the entrance data model, the entrance manager, the dungeon loader and a
 * position helper, and holds no state itself. Enter and Exit each switch both the model and the
 * manager.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>Gives scripts access to the legions' big map.</summary>
internal sealed class LegionMapLibrary : ILegionMapLibrary
{
    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Enter()
    {
        Model.Enter();
        LegionEntranceManager.Instance.Init();
    }

    public void Exit()
    {
        // Reverse order of Enter: the manager is destroyed before the model exits.
        LegionEntranceManager.Instance.Destroy();
        Model.Exit();
    }

    public void LeaveInnerMap(bool isInDungeonScene) => DungeonLoadingMgr.Instance.Unload(isInDungeonScene);

    public Vector3 GetCellPosition(int row, int column) => LegionEntranceUtil.GetMapWorlVector3ByIndex(row, column);

    public bool CanReach(int galaxyId) => Model.IsGalaxyCanReach(galaxyId);

    public IReadOnlyList<int> FindPath(int fromGalaxyId, int toGalaxyId) => Model.GetFindPathList(fromGalaxyId, toGalaxyId);

    public float GetTravelTime(int fromGalaxyId, int toGalaxyId, out Vector3 gatePosition) =>
        Model.GetFindPathTimesWithPassPosition(fromGalaxyId, toGalaxyId, out gatePosition);

    /// <summary>
    /// The result is null if either the map agent or the galaxy's data is missing.
    /// </summary>
    public Vector3? GetGalaxyBottomPosition(int galaxyId) =>
        LegionEntranceManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(galaxyId)?.m_bottomPosition;
}
