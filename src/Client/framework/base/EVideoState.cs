namespace Orv;

/// <summary>What the video that plays leads to.</summary>
public enum EVideoState
{
    None = 0,
    BeginOnlyPlay = 1,
    BeginToBattle = 2,
    ColonyBuild = 3,
    Recharge = 4,
}
