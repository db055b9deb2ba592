using System.Numerics;

namespace FleetClient;

/// <summary>What scripts ask of the legions' big map.</summary>
internal interface ILegionMapLibrary
{
    void Enter();

    void Exit();

    void LeaveInnerMap(bool isInDungeonScene);

    /// <summary>Where a cell of the grid lies in the world.</summary>
    Vector3 GetPlace(int row, int column);

    bool CanReach(int galaxyId);

    IReadOnlyList<int> FindPath(int from, int to);

    /// <summary>Seconds from one galaxy to another, 0 without a way, and where the way passes the gate.</summary>
    float GetTravelTime(int from, int to, out Vector3 gate);

    /// <summary>None while the map is closed or lacks the galaxy.</summary>
    Vector3? GetGalaxyBottom(int galaxyId);
}
