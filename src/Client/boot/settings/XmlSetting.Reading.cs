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
    public bool GetBoolValue(XmlNode node, string childName) =>
        bool.TryParse(GetStringValue(node, childName), out var value) ? value : throw Unreadable(childName);

    /// <summary>Reads an integer, which may have a sign.</summary>
    /// <exception cref="InvalidDataException">The setting is missing or no integer.</exception>
    public int GetIntValue(XmlNode node, string childName) =>
        int.TryParse(
            GetStringValue(node, childName), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Unreadable(childName);

    /// <summary>Reads a text without surrounding whitespace.</summary>
    /// <exception cref="InvalidDataException">The setting is missing.</exception>
    public string GetStringValue(XmlNode node, string childName) =>
        node[childName]?.InnerText.Trim()
        ?? throw new InvalidDataException($"The build setting {childName} is missing.");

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
        var node = Open();
        isDistribution = GetBoolValue(node, "IsDistribution");
        hotUpdate = GetBoolValue(node, "HotUpdate");
        encrypt = GetBoolValue(node, "Encrypt");
        encryptLuaFile = GetBoolValue(node, "EncryptLuaFile");
        isDebug = GetBoolValue(node, "IsDebug");
        useHttps = GetBoolValue(node, "UseHttps");
        channel = GetIntValue(node, "Channel");
        language = GetIntValue(node, "Language");
        version = GetStringValue(node, "Version");
        if (GetStringValue(node, "Env") is { Length: > 0 } environment)
        {
            AppEnv = Enum.TryParse<EAppEnv>(environment, out var known) ? known : throw Unreadable("Env");
        }

        isLog = isDebug;
        haveInit = true;
        return node;
    }

    private static XmlElement Open()
    {
        var text = ApplicationAssets.Load<TextAsset>(Asset)?.Text
            ?? throw new InvalidDataException("The application package contains no build settings.");
        try
        {
            var document = new XmlDocument { XmlResolver = null };
            using var reader = XmlReader.Create(
                new StringReader(text), new XmlReaderSettings { IgnoreComments = true });
            document.Load(reader);
            return document["Root"]?["Setting"]
                ?? throw new InvalidDataException("The build settings have no element Root/Setting.");
        }
        catch (XmlException error)
        {
            throw new InvalidDataException($"The build settings can't be read: {error.Message}", error);
        }
    }

    private static InvalidDataException Unreadable(string name) =>
        new($"The build setting {name} has an invalid value.");
}
