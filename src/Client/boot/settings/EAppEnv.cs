namespace FleetClient;

/// <summary>Server environment of a build. Sent by name, or as "0" before the settings are loaded.</summary>
public enum EAppEnv
{
    develop = 1,
    test = 2,
    gray = 3,
    audit = 4,
    normal = 5,
}
