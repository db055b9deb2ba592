using System.Numerics;

namespace FleetClient;

/// <summary>What scripts ask of the reprisals' big map. What a closed map can't tell is none.</summary>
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
