using FleetEngine;

namespace FleetClient;

/// <summary>
/// Texts for the startup, which are shipped with the application because the game's tables aren't loaded yet.
/// </summary>
public static class LocalTextConfig
{
    private const string Path = "Config/LocalText";

    private static readonly Dictionary<int, LocalTextData> localTexts = [];

    /// <summary>Loads the texts shipped with the application. If an id occurs twice, the last text is used.</summary>
    public static void Init()
    {
        var json = ApplicationAssets.Load<TextAsset>(Path)?.Text ?? "[]";
        foreach (var text in Orv.JsonHelper.FromJson<LocalTextData[]>(json) ?? [])
        {
            localTexts[text.id] = text;
        }
    }

    /// <summary>Returns the text with this id, or an error text if the id is unknown.</summary>
    public static string GetText(int id) =>
        !localTexts.TryGetValue(id, out var text) ? $"读取文本异常(read exc):{id}"
        : PlayerLanguage.IsEnglish ? text.enContent
        : text.content;

    public static void Dispose() => localTexts.Clear();
}
