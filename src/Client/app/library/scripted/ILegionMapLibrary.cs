using System.Numerics;

namespace FleetClient;

/// <summary>Functions of the legions' big map that scripts can call.</summary>
internal interface ILegionMapLibrary
{
    void Enter();

    void Exit();

    void LeaveInnerMap(bool isInDungeonScene);

    /// <summary>World position of a map cell.</summary>
    Vector3 GetCellPosition(int row, int column);

    bool CanReach(int galaxyId);

    IReadOnlyList<int> FindPath(int fromGalaxyId, int toGalaxyId);

    /// <summary>
    /// Travel time in seconds, 0 if there is no route. Also returns the position of the gate at which the fleet arrives.
    /// </summary>
    float GetTravelTime(int fromGalaxyId, int toGalaxyId, out Vector3 gatePosition);

    /// <summary>World position of a galaxy's lower edge. Null if the map is closed or the galaxy is unknown.</summary>
    Vector3? GetGalaxyBottomPosition(int galaxyId);
}
