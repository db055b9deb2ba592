using System.Globalization;
using System.Xml;
using FleetEngine;

namespace FleetClient;

// Reads the build settings from the XML file shipped with the application.
public sealed partial class XmlSetting
{
    private const string Asset = "setting";

    /// <summary>Loads the settings unless they are already loaded.</summary>
    /// <exception cref="InvalidDataException">The file or a setting is missing or invalid.</exception>
    public void Load()
    {
        if (!haveInit)
        {
            Read();
        }
    }

    /// <summary>Loads the settings again, even if they are already loaded.</summary>
    /// <inheritdoc cref="Load"/>
    public void BuildLoad() => GetBoolValue(Read(), "UseSettingTW");

    /// <summary>Reads a boolean: "True" or "False" in any case.</summary>
    /// <inheritdoc cref="Load"/>
    public bool GetBoolValue(XmlNode settings, string settingName) =>
        bool.TryParse(GetStringValue(settings, settingName), out var value) ? value : throw CreateInvalidValueError(settingName);

    /// <summary>Reads an integer, which may have a sign.</summary>
    /// <exception cref="InvalidDataException">The setting is missing or no integer.</exception>
    public int GetIntValue(XmlNode settings, string settingName) =>
        int.TryParse(
            GetStringValue(settings, settingName), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw CreateInvalidValueError(settingName);

    /// <summary>Reads a text without surrounding whitespace.</summary>
    /// <exception cref="InvalidDataException">The setting is missing.</exception>
    public string GetStringValue(XmlNode settings, string settingName) =>
        settings[settingName]?.InnerText.Trim()
        ?? throw new InvalidDataException($"The build setting {settingName} is missing.");

    /// <summary>Logs the settings and the selected cluster. Debug builds only.</summary>
    public void LogLoadResult()
    {
        if (!isDebug)
        {
            return;
        }

        EngineLog.Info(
            $"XmlSetting::Sid={sid}, HotUpdate={hotUpdate}, Encrypt={encrypt}, EncryptLuaFile={encryptLuaFile}, "
            + $"IsDebug={isDebug}, UseHttps={useHttps}, Channel={channel}, Language={language} Version={version}");
        var server = UsingServer;
        EngineLog.Info(
            $"XmlSetting::server={server.Id}, name={server.Name}, host={server.Host}, port={server.Port}, "
            + $"url={server.Url}");
    }

    private XmlElement Read()
    {
        var settings = Open();
        isDistribution = GetBoolValue(settings, "IsDistribution");
        hotUpdate = GetBoolValue(settings, "HotUpdate");
        encrypt = GetBoolValue(settings, "Encrypt");
        encryptLuaFile = GetBoolValue(settings, "EncryptLuaFile");
        isDebug = GetBoolValue(settings, "IsDebug");
        useHttps = GetBoolValue(settings, "UseHttps");
        channel = GetIntValue(settings, "Channel");
        language = GetIntValue(settings, "Language");
        version = GetStringValue(settings, "Version");
        if (GetStringValue(settings, "Env") is { Length: > 0 } environment)
        {
            AppEnv = Enum.TryParse<EAppEnv>(environment, out var appEnvironment) ? appEnvironment
                : throw CreateInvalidValueError("Env");
        }

        isLog = isDebug;
        haveInit = true;
        return settings;
    }

    private static XmlElement Open()
    {
        var xml = ApplicationAssets.Load<TextAsset>(Asset)?.Text
            ?? throw new InvalidDataException("The application package contains no build settings.");
        try
        {
            var document = new XmlDocument { XmlResolver = null };
            using var reader = XmlReader.Create(
                new StringReader(xml), new XmlReaderSettings { IgnoreComments = true });
            document.Load(reader);
            return document["Root"]?["Setting"]
                ?? throw new InvalidDataException("The build settings have no element Root/Setting.");
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"The build settings can't be read: {error.Message}", error);
        }
    }

    private static InvalidDataException CreateInvalidValueError(string name) =>
        new($"The build setting {name} has an invalid value.");
}
