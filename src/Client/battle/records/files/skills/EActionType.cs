namespace Orv;

/// <summary>Type of an action in a skill's timeline.</summary>
public enum EActionType
{
    None = 0,
    Log = 1,
    Event = 2,
    AttackEvent = 3,
    PlayAnimation = 4,
    Teleport = 5,
    PlayEffect = 6,
    Summon = 7,
    PlayAudio = 8,
}
