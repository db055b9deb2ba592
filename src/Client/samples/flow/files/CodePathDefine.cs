/*
 * Builds asset paths by putting a name between a fixed folder and a fixed extension, without
 * checking that the asset exists.
 */
using FleetEngine;

namespace Orv;

/// <summary>Paths of the framework's assets by name.</summary>
public class CodePathDefine
{
    public static string GetTexturePath(string fileName) => $"Assets/Res/Sprite/{fileName}.png";

    /// <summary>
    /// Names are passed without extension, since it is appended here: "Unit" gives
    /// "Assets/Res/Data/Config/Unit.bytes".
    /// </summary>
    public static string GetConfigDataPath(string fileName) => $"Assets/Res/Data/Config/{fileName}.bytes";

    public static string GetUIPath(string fileName) => $"Assets/Res/Prefab/UI/{fileName}{AssetExtensions.Template}";

    public static string GetSoundPath(string fileName) => $"Assets/Res/Sound/{fileName}{AssetExtensions.Template}";

    public static string GetEffectPath(string fileName) => $"Assets/Res/Effect/{fileName}{AssetExtensions.Template}";

    public static string GetScenePath(string fileName) => $"Assets/Res/Scene/{fileName}{AssetExtensions.Scene}";

    public static string GetHotfixDllPath(string fileName) => $"Assets/Res/Code/{fileName}.dll.bytes";

    /// <summary>
    /// The same name as for GetHotfixDllPath gives the symbol file beside that assembly.
    /// </summary>
    public static string GetHotfixPdbPath(string fileName) => $"Assets/Res/Code/{fileName}.pdb.bytes";
}
