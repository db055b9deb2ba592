namespace Orv.Config;

/// <summary>A game-wide setting, kept as text. <see cref="FleetClient.GameSettingDefine"/> names the numbers.</summary>
public sealed class GameSetting : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? settingName { get; set; }

    /// <summary>The value, which every reader converts as it needs.</summary>
    [Column(3)] public string? settingValue { get; set; }

    [Column(4)] public string? dataType { get; set; }
    [Column(5)] public string? info { get; set; }
    [Column(6)] public string? type { get; set; }
}

[Config]
public sealed class GameSettingCategory : ConfigTable<GameSettingCategory, GameSetting>;
