using FleetClient;

namespace UITweening;

/// <summary>Which way a tweener goes; neither before it first played or snapped.</summary>
[Scripted]
public enum UITweeningDirection
{
    Reverse = -1,
    Forward = 1,
}
