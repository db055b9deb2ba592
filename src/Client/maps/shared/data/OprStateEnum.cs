namespace FleetClient;

/// <summary>What a tap on the map means to the scripts.</summary>
public enum OprStateEnum
{
    Normal = 0,
    MoveTo = 1,
    MoveFrom = 2,
}
