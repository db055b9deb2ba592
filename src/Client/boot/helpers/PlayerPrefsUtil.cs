using System.Globalization;
using System.Text.Json;
using FleetEngine;

namespace FleetClient;

/// <summary>Access to the preferences. Every change is saved to disk immediately. Main thread only.</summary>
public static class PlayerPrefsUtil
{
    private const float DefaultVolume = 0.8f;

    /// <summary>Account whose settings are used by the methods ending in "BindAccount".</summary>
    public static string LoginAccount { get; private set; } = "";

    private static PreferenceStore Store => EngineHost.Current.Preferences;

    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue = 0f) => Store.GetFloat(key, defaultValue);

    /// <summary>Returns the remembered password in encrypted form, because Lua scripts may call this method.</summary>
    public static string GetString(string key, string defaultValue = "") => Store.GetString(key, defaultValue);

    internal static string GetPassword() => PasswordCipher.Decrypt(Store.GetString(PPDefine.PP_LastLoginPassword));

    public static void SetInt(string key, int value)
    {
        Store.SetInt(key, value);
        Store.Save();
    }

    public static void SetFloat(string key, float value)
    {
        Store.SetFloat(key, value);
        Store.Save();
    }

    /// <summary>
    /// Saves a text. Encrypts it if the key is that of the remembered password; if that fails, deletes the password and
    /// doesn't log it.
    /// </summary>
    public static void SetString(string key, string value)
    {
        try
        {
            Store.SetString(key, IsPasswordKey(key) && value.Length > 0 ? PasswordCipher.Encrypt(value) : value);
        }
        catch (Exception error)
        {
            Store.DeleteKey(key);
            EngineLog.Error($"PlayerPrefsUtil.SetString : key({key}) : ({error.Message})");
        }

        Store.Save();
    }

    public static bool HasKey(string key) => Store.HasKey(key);

    public static void DeleteKey(string key)
    {
        Store.DeleteKey(key);
        Store.Save();
    }

    /// <summary>Deletes all preferences, including those that belong to the device and not to an account.</summary>
    public static void ClearAll()
    {
        Store.DeleteAll();
        Store.Save();
    }

    public static void SetAccountKey(string account) => LoginAccount = account;

    public static void SetIntBindAccount(string key, int value) => SetInt(GetAccountKey(key), value);

    public static void SetFloatBindAccount(string key, float value) => SetFloat(GetAccountKey(key), value);

    public static void SetStringBindAccount(string key, string value) => SetString(GetAccountKey(key), value);

    public static int GetIntBindAccount(string key, int defaultValue = 0) => GetInt(GetAccountKey(key), defaultValue);

    public static float GetFloatBindAccount(string key, float defaultValue = 0f) =>
        GetFloat(GetAccountKey(key), defaultValue);

    public static string GetStringBindAccount(string key, string defaultValue = "") =>
        GetString(GetAccountKey(key), defaultValue);

    public static bool HasKeyBindAccount(string key) => HasKey(GetAccountKey(key));

    /// <summary>Returns the saved music volume, 0 to 1.</summary>
    public static float GetBgmValue() => GetVolume(PPDefine.PP_Bgm);

    /// <summary>Returns the saved volume of sounds and voices, 0 to 1.</summary>
    public static float GetSoundValue() => GetVolume(PPDefine.PP_Sound);

    private static bool IsPasswordKey(string key) => key.EndsWith(PPDefine.PP_LastLoginPassword, StringComparison.Ordinal);

    private static string GetAccountKey(string key) => $"{LoginAccount}_{key}";

    private static float GetVolume(string settingName)
    {
        var settings = GetString(PPDefine.PP_SETTING_DATA);
        if (settings.Length == 0)
        {
            return DefaultVolume;
        }

        try
        {
            using var document = JsonDocument.Parse(settings);
            return document.RootElement.TryGetProperty(settingName, out var value)
                && float.TryParse(value.ToString(), CultureInfo.InvariantCulture, out var volume)
                && volume is >= 0f and <= 1f
                    ? volume
                    : DefaultVolume;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return DefaultVolume;
        }
    }
}
