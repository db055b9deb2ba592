using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>
/// The player's settings on this machine: one record of texts, kept in the preferences, and what the picture is to be
/// like. Main thread.
/// </summary>
public sealed partial class Player : BaseManager<Player>
{
    private VoiceLanguageTypeEnum voiceLanguageType;

    /// <summary>The settings by name; every value is a text. A new player has all but volumes and voice at "1".</summary>
    public JsonObject playerPrefJd { get; private set; } = [];

    /// <summary>Who the player is in the game, as the last login has told.</summary>
    public PB.RoleInfo? RoleInfo { get; set; }

    /// <summary>Kept for the scripts.</summary>
    public bool IsCloseDebugger { get; set; }

    public void Init()
    {
        playerPrefJd = Read(PlayerPrefsUtil.GetString(PPDefine.PP_SETTING_DATA));

        // A logout has forgotten the settings that it came from.
        voiceLanguageType = VoiceLanguageTypeEnum.None;
        ReadQuality();
        ReadScreen();
        m_isInit = true;
    }

    /// <summary>A volume from 0 to 1 as the settings hold it.</summary>
    public static string WriteVolume(float volume) => volume.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Changes one setting and stores them all.</summary>
    public void ChangeSetting(ESettingType type, string value)
    {
        playerPrefJd[type.ToString()] = value;
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, playerPrefJd.ToJsonString());
    }

    /// <summary>The setting as a number; 0 when there is none, or no such number.</summary>
    public float GetSettingFloat(ESettingType type) =>
        float.TryParse(GetSettingString(type.ToString()), CultureInfo.InvariantCulture, out var value) ? value : 0f;

    /// <inheritdoc cref="GetSettingFloat"/>
    public int GetSettingInt(ESettingType type) => GetSettingInt(type.ToString());

    /// <inheritdoc cref="GetSettingFloat"/>
    public int GetSettingInt(string key) =>
        int.TryParse(GetSettingString(key), CultureInfo.InvariantCulture, out var value) ? value : 0;

    public string GetSettingString(string key) => playerPrefJd[key]?.ToString() ?? "";

    /// <summary>
    /// The language of voices: that of the texts until the player has chosen one. It is remembered from the first call
    /// until a refresh.
    /// </summary>
    public VoiceLanguageTypeEnum GetVoiceLanguageType(bool isRefresh = false)
    {
        if (isRefresh || voiceLanguageType == VoiceLanguageTypeEnum.None)
        {
            var wanted = (VoiceLanguageTypeEnum)GetSettingInt(ESettingType.Voice);
            voiceLanguageType = wanted is VoiceLanguageTypeEnum.CN or VoiceLanguageTypeEnum.EN ? wanted
                : PlayersLanguage.IsEnglish ? VoiceLanguageTypeEnum.EN
                : VoiceLanguageTypeEnum.CN;
        }

        return voiceLanguageType;
    }

    /// <summary>
    /// Forgets who has played here. Volumes, frame rate and quality belong to the device and stay.
    /// </summary>
    public static void ForgetAccount()
    {
        string[] kept = [PPDefine.PP_QualityLevel, PPDefine.PP_FrameRate];
        var values = Array.ConvertAll(kept, static key => PlayerPrefsUtil.GetInt(key, -1));
        var settings = PlayerPrefsUtil.HasKey(PPDefine.PP_SETTING_DATA) ? NewSettings() : null;
        PlayerPrefsUtil.ClearAll();
        for (var i = 0; i < kept.Length; i++)
        {
            if (values[i] >= 0)
            {
                PlayerPrefsUtil.SetInt(kept[i], values[i]);
            }
        }

        if (settings is not null)
        {
            PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, settings.ToJsonString());
        }
    }

    /// <summary>What an older version has stored may lack settings that came later.</summary>
    private static JsonObject Read(string stored)
    {
        var settings = NewSettings();
        foreach (var (name, value) in (stored.Length > 0 ? Parse(stored) : null) ?? [])
        {
            if (value is not null)
            {
                settings[name] = value.DeepClone();
            }
        }

        return settings;
    }

    /// <summary>The volumes are those that one hears already, and nobody has chosen a voice.</summary>
    private static JsonObject NewSettings()
    {
        var settings = new JsonObject(Enum.GetNames<ESettingType>().Select(
            static name => KeyValuePair.Create<string, JsonNode?>(name, JsonValue.Create("1"))));
        settings[PPDefine.PP_Bgm] = WriteVolume(PlayerPrefsUtil.GetBgmValue());
        settings[nameof(ESettingType.Voice)] = "0";
        settings[PPDefine.PP_Sound] = WriteVolume(PlayerPrefsUtil.GetSoundValue());
        return settings;
    }

    private static JsonObject? Parse(string stored)
    {
        try
        {
            // What stands there twice is found here, not by the first who asks for it.
            var unique = new JsonDocumentOptions { AllowDuplicateProperties = false };
            return (JsonNode.Parse(stored, documentOptions: unique) ?? throw new JsonException("null")).AsObject();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Logger.LogErrorUnlimited($"The stored settings can't be read, so new ones begin: {error.Message}");
            return null;
        }
    }
}
