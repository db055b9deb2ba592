namespace Orv;

/// <summary>Loads config tables and stores them. There is one instance, in the process scene.</summary>
public sealed class ConfigComponent : Entity, IAwake, IDestroy
{
    /// <summary>The current instance. Null if the component doesn't exist.</summary>
    public static ConfigComponent? Instance { get; set; }

    /// <summary>Last loaded table of each class. Null if its file was damaged.</summary>
    public Dictionary<Type, object?> AllConfig { get; } = [];

    public IConfigLoader? ConfigLoader { get; set; }
}
