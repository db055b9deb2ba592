using System.Numerics;

namespace FleetClient;

/// <summary>Functions of the Reprisal's big map for scripts. Values are null while the map is closed.</summary>
internal interface IReprisalMapLibrary
{
    void Enter();

    void Exit();

    void MoveTo(int galaxyId);

    void ClickFirst(int galaxyId);

    void PlayOpening();

    Vector2? GetRightAnchor(int galaxyId);

    Vector2? GetTopAnchor(int galaxyId);

    Vector2? GetBottomAnchor(int galaxyId);

    (bool Pass, bool GetRewards)? GetProgress(int galaxyId);
}
