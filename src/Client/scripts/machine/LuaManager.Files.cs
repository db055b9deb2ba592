using FleetEngine;

namespace FleetClient;

// Where modules come from: the content's bundles and nowhere else.
public sealed partial class LuaManager
{
    private const string LoadPathFormat = "Assets/Res/Lua/{0}.lua.txt";
    private const string AreaPrefix = "Module/";

    /// <summary>Where the content has a module.</summary>
    internal static string PathOf(string module) => string.Format(LoadPathFormat, module);

    private static void AddModules(ScriptMachine machine)
    {
        machine.AddModule("rapidjson", nameof(RapidJson));
        machine.AddModule("pb", nameof(ProtoBuffers));
    }

    /// <summary>The text of a module, by its path as a script requires it; without one, why there is none.</summary>
    private (byte[]? Text, string Name) CustomLoader(string filePath)
    {
        if (filePath is "lpeg" or "ffi")
        {
            return (null, "this client comes without it");
        }

        InitFileModule(filePath);
        var path = PathOf(filePath);
        var handle = ResManager.Instance.LoadLuaAsset(path, typeof(TextAsset));
        var text = (handle?.asset as TextAsset)?.Bytes;
        handle?.Release();
        return text is null ? (null, $"there is no {path}")
            : (XmlSetting.Instance.encryptLuaFile ? ScriptCipher.Decrypt([.. text]) : text, $"{filePath}.lua");
    }

    /// <summary>An area's modules find a global table of its name: "Module/Bag/Main" makes sure of "Bag".</summary>
    private void InitFileModule(string filePath)
    {
        var parts = filePath.Split('/');
        if (filePath.StartsWith(AreaPrefix, StringComparison.Ordinal) && parts.Length > 1)
        {
            MyLuaEnv?.EnsureTable(parts[1]);
        }
    }
}
