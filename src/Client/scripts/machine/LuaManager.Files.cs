using FleetEngine;

namespace FleetClient;

// Loads Lua modules, only from the content bundles.
public sealed partial class LuaManager
{
    private const string LoadPathFormat = "Assets/Res/Lua/{0}.lua.txt";
    private const string AreaPrefix = "Module/";

    /// <summary>Returns the content path of a Lua module from its "require" path.</summary>
    internal static string PathOf(string module) => string.Format(LoadPathFormat, module);

    private static void AddModules(ScriptMachine machine)
    {
        machine.AddModule("rapidjson", nameof(RapidJson));
        machine.AddModule("pb", nameof(ProtoBuffers));
    }

    /// <summary>
    /// Returns the source of a module by its "require" path. If there is none, the text is null and the name contains the
    /// reason.
    /// </summary>
    private (byte[]? Text, string Name) CustomLoader(string filePath)
    {
        if (filePath is "lpeg" or "ffi")
        {
            return (null, "this client doesn't include it");
        }

        InitFileModule(filePath);
        var path = PathOf(filePath);
        var handle = ResManager.Instance.LoadLuaAsset(path, typeof(TextAsset));
        var text = (handle?.asset as TextAsset)?.Bytes;
        handle?.Release();
        return text is null ? (null, $"there is no {path}")
            : (XmlSetting.Instance.encryptLuaFile ? ScriptCipher.Decrypt([.. text]) : text, $"{filePath}.lua");
    }

    /// <summary>Creates a global table for the area of a module: "Module/Bag/Main" needs the table "Bag".</summary>
    private void InitFileModule(string filePath)
    {
        var parts = filePath.Split('/');
        if (filePath.StartsWith(AreaPrefix, StringComparison.Ordinal) && parts.Length > 1)
        {
            MyLuaEnv?.EnsureTable(parts[1]);
        }
    }
}
