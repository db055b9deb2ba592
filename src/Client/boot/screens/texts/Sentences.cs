using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// What code and servers say to players, in the player's language. They say it in Chinese, word for word, and the
/// application carries a table from that to English; the few that they say in English are there in both. Whoever shows
/// such a text asks here: toasts, boxes and what ships report do it for all others. Main thread.
/// </summary>
public static partial class Sentences
{
    /// <summary>Where the table lies: {0} and so on stand for what differs from time to time.</summary>
    public const string Path = "Config/Sentences";

    private static Dictionary<string, string>? all;
    private static List<(Regex Form, string English)>? forms;

    /// <summary>One that the table lacks stays as it is.</summary>
    public static string Translate(string? sentence)
    {
        var isChinese = sentence?.Any(IsChinese) == true;
        if (string.IsNullOrEmpty(sentence) || (isChinese && !PlayersLanguage.IsEnglish))
        {
            return sentence ?? "";
        }

        if (all is null)
        {
            var table = CarriedAssets.Load<TextAsset>(Path)?.Text ?? "{}";
            all = Orv.JsonHelper.FromJson<Dictionary<string, string>>(table) ?? [];
            forms =
            [
                .. all.Where(static entry => entry.Key.Contains("{0")).Select(static entry => (ToForm(entry.Key), entry.Value)),
            ];
        }

        if (all.TryGetValue(sentence, out var english))
        {
            return Wordings.Choose(english);
        }

        foreach (var (form, translated) in isChinese ? forms! : [])
        {
            if (form.Match(sentence) is { Success: true } match)
            {
                return string.Format(translated, [.. match.Groups.Values.Skip(1).Select(static part => Translate(part.Value))]);
            }
        }

        return sentence;
    }

    public static bool IsChinese(char letter) => letter is >= '\u4E00' and <= '\u9FFF';

    private static Regex ToForm(string sentence) =>
        new($"^{Hole().Replace(Regex.Escape(sentence), "(.*?)")}$", RegexOptions.Singleline | RegexOptions.CultureInvariant);

    [GeneratedRegex(@"\\\{\d+}")]
    private static partial Regex Hole();
}
