namespace FleetClient;

/// <summary>How the icon of a buff blinks: not at all, slowly, or in a hurry.</summary>
public enum BuffDTState
{
    None = 0,
    DT1 = 1,
    DT2 = 2,
}
