namespace FleetClient;

/// <summary>How rich pictures and effects are.</summary>
public enum EQualityLevel
{
    Low = 0,
    Middle = 1,
    High = 2,
}
