namespace FleetClient;

/// <summary>The servers that a build belongs to. Travels by its name, before the settings are read as "0".</summary>
public enum EAppEnv
{
    develop = 1,
    test = 2,
    gray = 3,
    audit = 4,
    normal = 5,
}
