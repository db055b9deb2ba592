using System.Numerics;

namespace FleetClient;

/// <summary>Functions of the Reprisal's big map for scripts. Values are null while the map is closed.</summary>
internal interface IReprisalMapLibrary
{
    void Enter();

    void Exit();

    void MoveToGalaxy(int galaxyId);

    void TryFirstClick(int galaxyId);

    void PlayOpeningAnimation();

    Vector2? GetRightAnchor(int galaxyId);

    Vector2? GetTopAnchor(int galaxyId);

    Vector2? GetBottomAnchor(int galaxyId);

    (bool Pass, bool GetRewards)? GetGalaxyProgress(int galaxyId);
}
