namespace FleetClient;

public sealed partial class IsSPNotMoveCond
{
    /// <summary>Whose rest is meant.</summary>
    public enum IsSPNotMoveTypeEnum { Self = 0, TargetSP = 1 }
}
