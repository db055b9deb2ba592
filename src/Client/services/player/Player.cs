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

    /// <summary>The settings by name; every value is a text. A new player has all of them at "1".</summary>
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
        if (isRefresh || voiceLanguageType == VoiceLanguageTypeEnum.None)
        {
            var wanted = (VoiceLanguageTypeEnum)GetSettingInt(ESettingType.Voice);
            voiceLanguageType = wanted == VoiceLanguageTypeEnum.EN ? wanted : VoiceLanguageTypeEnum.CN;
        }

        return voiceLanguageType;
    }

    private static JsonObject Read(string stored) =>
        (stored.Length > 0 ? Parse(stored) : null) ?? new JsonObject(Enum.GetNames<ESettingType>().Select(
            static name => KeyValuePair.Create<string, JsonNode?>(name, JsonValue.Create("1"))));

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
