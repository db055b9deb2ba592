namespace Orv;

/// <summary>Loads config tables and records them. One stands in the process scene.</summary>
public sealed class ConfigComponent : Entity, IAwake, IDestroy
{
    /// <summary>The component while it exists.</summary>
    public static ConfigComponent? Instance { get; set; }

    /// <summary>What the last load of each table class gave: the table, or none when its file was damaged.</summary>
    public Dictionary<Type, object?> AllConfig { get; } = [];

    public IConfigLoader? ConfigLoader { get; set; }
}
