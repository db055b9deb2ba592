namespace Orv.Config;

/// <summary>Global game setting, stored as text. See <see cref="FleetClient.GameSettingDefine"/> for the ids.</summary>
public sealed class GameSetting : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? settingName { get; set; }

    /// <summary>Value as text. Callers convert it to the type they need.</summary>
    [Column(3)] public string? settingValue { get; set; }

    [Column(4)] public string? dataType { get; set; }
    [Column(5)] public string? info { get; set; }
    [Column(6)] public string? type { get; set; }
}

[Config]
public sealed class GameSettingCategory : ConfigTable<GameSettingCategory, GameSetting>;
