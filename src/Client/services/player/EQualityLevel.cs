namespace FleetClient;

/// <summary>Quality level of graphics and effects.</summary>
public enum EQualityLevel
{
    Low = 0,
    Middle = 1,
    High = 2,
}
