namespace Orv;

/// <summary>What to do after the current video.</summary>
public enum EVideoState
{
    None = 0,
    BeginOnlyPlay = 1,
    BeginToBattle = 2,
    ColonyBuild = 3,
    Recharge = 4,
}
