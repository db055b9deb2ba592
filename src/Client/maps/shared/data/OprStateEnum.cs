namespace FleetClient;

/// <summary>Mode of taps on the map, set by the scripts.</summary>
public enum OprStateEnum
{
    Normal = 0,
    MoveTo = 1,
    MoveFrom = 2,
}
