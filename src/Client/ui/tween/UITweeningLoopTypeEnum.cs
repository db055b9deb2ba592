using FleetClient;

namespace UITweening;

/// <summary>Behaviour of a tweener at the end of a pass: stop, restart, or reverse.</summary>
[Scripted]
public enum UITweeningLoopTypeEnum
{
    Once = 0,
    Loop = 1,
    PingPong = 2,
}
