using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// The short names by which templates call the parts that panels are made of: "Kit/Button" is a template of the kit,
/// "Kit/Icon/Close.png" a picture.
/// </summary>
internal static partial class KitNames
{
    private const string Folder = "Assets/Res/Prefab/UI/Kit/";

    /// <summary>Puts the whole paths in their place. All lines stay where they are.</summary>
    public static string Expand(string json) => ShortName().Replace(json, static match =>
        Path.HasExtension(match.Groups[1].Value)
            ? $"\"{Folder}{match.Groups[1].Value}\""
            : $"\"{Folder}{match.Groups[1].Value}{AssetEndings.Template}\"");

    [GeneratedRegex("\"Kit/([^\"\n]+)\"")]
    private static partial Regex ShortName();
}
