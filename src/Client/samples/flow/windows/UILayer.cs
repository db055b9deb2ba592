namespace Orv;

/// <summary>Where windows lie, from back to front.</summary>
public enum UILayer
{
    Hidden = 0,
    Low = 10,
    Mid = 20,
    High = 30,
}
