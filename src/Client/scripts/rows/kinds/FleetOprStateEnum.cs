namespace FleetClient;

/// <summary>What the player has a fleet do on a dungeon's map.</summary>
[Scripted]
public enum FleetOprStateEnum
{
    Normal = 0,
    MoveCtrl = 1,
    Teleport = 2,
    Teleporting = 3,
}
