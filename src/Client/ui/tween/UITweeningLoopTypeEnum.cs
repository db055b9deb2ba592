using FleetClient;

namespace UITweening;

/// <summary>What a tweener does at the end of a pass: finish, begin again, or turn round.</summary>
[Scripted]
public enum UITweeningLoopTypeEnum
{
    Once = 0,
    Loop = 1,
    PingPong = 2,
}
