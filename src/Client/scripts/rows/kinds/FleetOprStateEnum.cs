namespace FleetClient;

/// <summary>Current control mode of a fleet on a dungeon map.</summary>
[Scripted]
public enum FleetOprStateEnum
{
    Normal = 0,
    MoveCtrl = 1,
    Teleport = 2,
    Teleporting = 3,
}
