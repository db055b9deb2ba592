using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>The player's settings on this machine, kept in the preferences as one text.</summary>
public sealed class Player : BaseManager<Player>
{
    private VoiceLanguageTypeEnum m_voiceLanguageType;

    /// <summary>The settings by name; every value is a text. A new player has all of them at "1".</summary>
    public JsonObject playerPrefJd { get; private set; } = [];

    /// <summary>Who the player is in the game, as the last login has told.</summary>
    public PB.RoleInfo? RoleInfo { get; set; }

    public EQualityLevel QualityLevel { get; set; }

    /// <summary>How many effects there may be at each level of quality; none leaves that to the client.</summary>
    public int[]? perFrameLimits { get; set; }

    public void Init()
    {
        playerPrefJd = Read(PlayerPrefsUtil.GetString(PPDefine.PP_SETTING_DATA));

        // A logout has forgotten the settings that it came from.
        m_voiceLanguageType = VoiceLanguageTypeEnum.None;
        m_isInit = true;
    }

    /// <summary>Changes one setting and stores them all.</summary>
    public void ChangeSetting(ESettingType type, string value)
    {
        playerPrefJd[type.ToString()] = value;
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, playerPrefJd.ToJsonString());
    }

    /// <summary>The setting as a number; 0 when there is none.</summary>
    /// <exception cref="FormatException">It is no number of this kind.</exception>
    public float GetSettingFloat(ESettingType type) =>
        GetSettingString(type.ToString()) is { Length: > 0 } text
            ? float.Parse(text, CultureInfo.InvariantCulture)
            : 0f;

    /// <inheritdoc cref="GetSettingFloat"/>
    public int GetSettingInt(ESettingType type) => GetSettingInt(type.ToString());

    /// <inheritdoc cref="GetSettingFloat"/>
    public int GetSettingInt(string key) =>
        GetSettingString(key) is { Length: > 0 } text ? int.Parse(text, CultureInfo.InvariantCulture) : 0;

    public string GetSettingString(string key) => playerPrefJd[key]?.ToString() ?? "";

    /// <summary>The language of voices, remembered from the first call until a refresh.</summary>
    public VoiceLanguageTypeEnum GetVoiceLanguageType(bool isRefresh = false)
    {
        if (isRefresh || m_voiceLanguageType == VoiceLanguageTypeEnum.None)
        {
            var wanted = (VoiceLanguageTypeEnum)GetSettingInt(ESettingType.Voice);
            m_voiceLanguageType = wanted == VoiceLanguageTypeEnum.EN ? wanted : VoiceLanguageTypeEnum.CN;
        }

        return m_voiceLanguageType;
    }

    /// <summary>What the names of assets for the player's level of quality end in.</summary>
    /// <param name="isContainMid">
    /// Whether there are assets for the middle level; else those for the low one serve.
    /// </param>
    public string GetSuffixByQuality(bool isContainMid) => QualityLevel switch
    {
        EQualityLevel.Low => "_Low",
        EQualityLevel.Middle => isContainMid ? "_Mid" : "_Low",
        _ => "_High",
    };

    /// <summary>How many of a battle's sounds may begin to load in one frame.</summary>
    public int GetPerFrameLoadCount() => QualityLevel switch
    {
        EQualityLevel.Low => 4,
        EQualityLevel.Middle => 8,
        EQualityLevel.High => 10,
        _ => 6,
    };

    /// <summary>How many objects a battle may have before effects are left out.</summary>
    public int GetPerFrameLimitCount() =>
        !ClientState.IsLimitBulletEffect ? 999
        : perFrameLimits is { } limits && (int)QualityLevel < limits.Length ? limits[(int)QualityLevel]
        : QualityLevel switch
        {
            EQualityLevel.High => 110,
            EQualityLevel.Middle => 85,
            _ => 60,
        };

    private static JsonObject Read(string stored)
    {
        try
        {
            if (stored.Length > 0 && JsonNode.Parse(stored) is JsonObject settings)
            {
                return settings;
            }
        }
        catch (JsonException)
        {
            // What can't be read is no settings.
        }

        return new JsonObject(Enum.GetNames<ESettingType>().Select(
            static name => KeyValuePair.Create<string, JsonNode?>(name, JsonValue.Create("1"))));
    }
}
