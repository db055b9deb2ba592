namespace Orv;

/// <summary>Layers of windows, from back to front.</summary>
public enum UILayer
{
    Hidden = 0,
    Low = 10,
    Mid = 20,
    High = 30,
}
