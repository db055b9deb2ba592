namespace Orv;

/// <summary>Purpose of the current video, which decides what follows at its end.</summary>
public enum EVideoState
{
    None = 0,
    BeginOnlyPlay = 1,
    BeginToBattle = 2,
    ColonyBuild = 3,
    Recharge = 4,
}
