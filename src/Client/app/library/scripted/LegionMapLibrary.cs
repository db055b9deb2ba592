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
        LegionEntranceManager.Instance.Destroy();
        Model.Exit();
    }

    public void LeaveInnerMap(bool isInDungeonScene) => DungeonLoadingMgr.Instance.Unload(isInDungeonScene);

    public Vector3 GetPlace(int row, int column) => LegionEntranceUtil.GetMapWorlVector3ByIndex(row, column);

    public bool CanReach(int galaxyId) => Model.IsGalaxyCanReach(galaxyId);

    public IReadOnlyList<int> FindPath(int from, int to) => Model.GetFindPathList(from, to);

    public float GetTravelTime(int from, int to, out Vector3 gate) =>
        Model.GetFindPathTimesWithPassPosition(from, to, out gate);

    public Vector3? GetGalaxyBottom(int galaxyId) =>
        LegionEntranceManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(galaxyId)?.m_bottomPosition;
}
