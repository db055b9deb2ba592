namespace Orv.Config;

/// <summary>Command that developers can enter to change the game, with a description.</summary>
public sealed class DebugCheat : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? cmd { get; set; }
    [Column(3)] public string? desc { get; set; }
}

[Config]
public sealed class DebugCheatCategory : ConfigTable<DebugCheatCategory, DebugCheat>;
