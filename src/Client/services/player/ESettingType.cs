namespace FleetClient;

/// <summary>Keys of the player's settings. Saved by name, so don't rename them.</summary>
public enum ESettingType
{
    Bgm = 0,
    Sound = 1,
    Visual = 2,
    Transcribe = 3,
    Action = 4,
    Challenge = 5,
    Embattle = 6,
    Opening = 7,
    NightMode = 8,
    DiggingWarn = 9,
    FreeSupply = 10,
    MerchandiseNews = 11,
    Arena = 12,
    Task = 13,
    LegionWar = 14,
    Industrial = 15,
    Construction = 16,
    Science = 17,
    Limit = 18,
    FightPower = 19,
    ScreenLR = 20,
    Bloom = 21,
    AO = 22,
    IS_SHOW_LOG = 23,

    /// <summary>Voice language: a <see cref="VoiceLanguageTypeEnum"/> value.</summary>
    Voice = 24,
}
