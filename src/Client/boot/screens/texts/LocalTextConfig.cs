using FleetEngine;

namespace FleetClient;

/// <summary>The texts of the start, which are there before any table is.</summary>
public static class LocalTextConfig
{
    private const string Path = "Config/LocalText";

    private static readonly Dictionary<int, LocalTextData> localTexts = [];

    /// <summary>Reads the texts that the application carries. Of two with one number the later one counts.</summary>
    public static void Init()
    {
        var table = CarriedAssets.Load<TextAsset>(Path)?.Text ?? "[]";
        foreach (var text in Orv.JsonHelper.FromJson<LocalTextData[]>(table) ?? [])
        {
            localTexts[text.id] = text;
        }
    }

    /// <summary>One that is missing says so in its place.</summary>
    public static string GetText(int id) =>
        !localTexts.TryGetValue(id, out var text) ? $"读取文本异常(read exc):{id}"
        : PlayersLanguage.IsEnglish ? text.enContent
        : text.content;

    public static void Dispose() => localTexts.Clear();
}
