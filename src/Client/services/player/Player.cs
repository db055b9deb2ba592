using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace FleetClient;

/// <summary>
/// The player's settings on this device, saved in the preferences, and the graphics options. Main thread only.
/// </summary>
public sealed partial class Player : BaseManager<Player>
{
    private VoiceLanguageTypeEnum voiceLanguageType;

    /// <summary>
    /// Settings by name. All values are strings. The default is "1", except for volumes and the voice language.
    /// </summary>
    public JsonObject playerPrefJd { get; private set; } = [];

    /// <summary>The player's character data from the last login. Null before the first login.</summary>
    public PB.RoleInfo? RoleInfo { get; set; }

    /// <summary>Has no effect; kept as part of the script API.</summary>
    public bool IsCloseDebugger { get; set; }

    public void Init()
    {
        playerPrefJd = Read(PlayerPrefsUtil.GetString(PPDefine.PP_SETTING_DATA));
        LoadQualitySettings();
        LoadScreenSettings();
        m_isInit = true;
    }

    /// <summary>Converts a volume from 0 to 1 to the text that is saved in the settings.</summary>
    public static string FormatVolume(float volume) => volume.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>Changes a setting and saves all settings.</summary>
    public void ChangeSetting(ESettingType type, string value)
    {
        playerPrefJd[type.ToString()] = value;
        PlayerPrefsUtil.SetString(PPDefine.PP_SETTING_DATA, playerPrefJd.ToJsonString());
    }

    /// <summary>Returns a setting as a number, or 0 if it is missing or not a number.</summary>
    public float GetSettingFloat(ESettingType type) =>
        float.TryParse(GetSettingString(type.ToString()), CultureInfo.InvariantCulture, out var value) ? value : 0f;

    /// <inheritdoc cref="GetSettingFloat"/>
    public int GetSettingInt(ESettingType type) => GetSettingInt(type.ToString());

    /// <inheritdoc cref="GetSettingFloat"/>
    public int GetSettingInt(string key) =>
        int.TryParse(GetSettingString(key), CultureInfo.InvariantCulture, out var value) ? value : 0;

    public string GetSettingString(string key) => playerPrefJd[key]?.ToString() ?? "";

    /// <summary>
    /// Returns the voice language, by default that of the texts. The result is cached until <paramref name="isRefresh"/>
    /// is true.
    /// </summary>
    public VoiceLanguageTypeEnum GetVoiceLanguageType(bool isRefresh = false)
    {
        if (isRefresh || voiceLanguageType == VoiceLanguageTypeEnum.None)
        {
            var savedLanguage = (VoiceLanguageTypeEnum)GetSettingInt(ESettingType.Voice);
            voiceLanguageType = savedLanguage is VoiceLanguageTypeEnum.CN or VoiceLanguageTypeEnum.EN ? savedLanguage
                : PlayerLanguage.IsEnglish ? VoiceLanguageTypeEnum.EN
                : VoiceLanguageTypeEnum.CN;
        }

        return voiceLanguageType;
    }

    /// <summary>
    /// Saves the settings of the last account and loads those of another one. An empty name logs out and loads the default
    /// settings. Volumes belong to the device and stay.
    /// </summary>
    internal void SwitchAccount(string account)
    {
        // Settings that were changed before the first login become those of the new account.
        var settings = playerPrefJd.ToJsonString();
        if (PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount) is { Length: > 0 } lastAccount)
        {
            PlayerPrefsUtil.SetAccountKey(lastAccount);
            PlayerPrefsUtil.SetStringBindAccount(PPDefine.PP_SETTING_DATA, settings);
            settings = "";
        }

        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginAccount, account);
        PlayerPrefsUtil.SetAccountKey(account);
        playerPrefJd = Read(account.Length > 0 ? PlayerPrefsUtil.GetStringBindAccount(PPDefine.PP_SETTING_DATA, settings) : "");
        playerPrefJd[PPDefine.PP_Bgm] = FormatVolume(PlayerPrefsUtil.GetBgmValue());
        ChangeSetting(ESettingType.Sound, FormatVolume(PlayerPrefsUtil.GetSoundValue()));
        voiceLanguageType = VoiceLanguageTypeEnum.None;
    }

    /// <summary>Parses saved settings. Settings that an older version didn't have get their default values.</summary>
    private static JsonObject Read(string savedJson)
    {
        var settings = CreateDefaultSettings();
        foreach (var (name, value) in (savedJson.Length > 0 ? Parse(savedJson) : null) ?? [])
        {
            if (value is not null)
            {
                settings[name] = value.DeepClone();
            }
        }

        return settings;
    }

    /// <summary>
    /// Returns the default settings with the current volumes. Voice "0" means that the player has chosen no voice
    /// language.
    /// </summary>
    private static JsonObject CreateDefaultSettings()
    {
        var settings = new JsonObject(Enum.GetNames<ESettingType>().Select(
            static name => KeyValuePair.Create<string, JsonNode?>(name, JsonValue.Create("1"))));
        settings[PPDefine.PP_Bgm] = FormatVolume(PlayerPrefsUtil.GetBgmValue());
        settings[nameof(ESettingType.Voice)] = "0";
        settings[PPDefine.PP_Sound] = FormatVolume(PlayerPrefsUtil.GetSoundValue());
        return settings;
    }

    private static JsonObject? Parse(string savedJson)
    {
        try
        {
            // Reject duplicate names while parsing; by default they would throw at the first access.
            var options = new JsonDocumentOptions { AllowDuplicateProperties = false };
            return (JsonNode.Parse(savedJson, documentOptions: options) ?? throw new JsonException("null")).AsObject();
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Logger.LogErrorUnlimited($"The saved settings can't be read and were reset: {error.Message}");
            return null;
        }
    }
}
