namespace FleetClient;

public sealed partial class BuffIconItem
{
    /// <summary>Which of the two ways an icon blinks before its buff ends.</summary>
    public enum BuffDTState { None = 0, DT1 = 1, DT2 = 2 }
}
