using FleetClient;

namespace UITweening;

/// <summary>Playback direction of a tweener. 0 before the first playback.</summary>
[Scripted]
public enum UITweeningDirection
{
    Reverse = -1,
    Forward = 1,
}
