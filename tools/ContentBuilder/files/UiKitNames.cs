using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Short names in UI templates: "Kit/Button" is a template of the UI kit, "Kit/Icon/Close.png" an image.</summary>
internal static partial class UiKitNames
{
    private const string Folder = "Assets/Res/Prefab/UI/Kit/";

    /// <summary>Replaces short names by full asset paths. Line numbers don't change.</summary>
    public static string Expand(string json) => ShortNameRegex().Replace(json, static match =>
        Path.HasExtension(match.Groups[1].Value)
            ? $"\"{Folder}{match.Groups[1].Value}\""
            : $"\"{Folder}{match.Groups[1].Value}{AssetExtensions.Template}\"");

    [GeneratedRegex("\"Kit/([^\"\n]+)\"")]
    private static partial Regex ShortNameRegex();
}
