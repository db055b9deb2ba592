using System.Text.RegularExpressions;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Translates messages from code and servers into the player's language. The original messages are in Chinese; a table
/// shipped with the application translates them to English. A few messages are originally in English, and the table
/// contains both languages for them. Toasts, message boxes and ship reports call this automatically; other code that
/// displays such messages must do it. Main thread only.
/// </summary>
public static partial class Sentences
{
    /// <summary>Path of the translation table. Its entries may contain placeholders such as {0}.</summary>
    public const string Path = "Config/Sentences";

    private static Dictionary<string, string>? translations;
    private static List<(Regex Form, string English)>? patterns;

    /// <summary>Returns the translation of a message, or the message itself if the table doesn't contain it.</summary>
    public static string Translate(string? sentence)
    {
        var isChinese = sentence?.Any(IsChinese) == true;
        if (string.IsNullOrEmpty(sentence) || (isChinese && !PlayerLanguage.IsEnglish))
        {
            return sentence ?? "";
        }

        if (translations is null)
        {
            var json = ApplicationAssets.Load<TextAsset>(Path)?.Text ?? "{}";
            translations = Orv.JsonHelper.FromJson<Dictionary<string, string>>(json) ?? [];
            patterns =
            [
                .. translations.Where(static entry => entry.Key.Contains("{0")).Select(
                    static entry => (ToPattern(entry.Key), entry.Value)),
            ];
        }

        if (translations.TryGetValue(sentence, out var translation))
        {
            return TranslatedText.ResolveTranslations(translation);
        }

        foreach (var (pattern, translated) in isChinese ? patterns! : [])
        {
            if (pattern.Match(sentence) is { Success: true } match)
            {
                return string.Format(translated, [.. match.Groups.Values.Skip(1).Select(static group => Translate(group.Value))]);
            }
        }

        return sentence;
    }

    public static bool IsChinese(char letter) => letter is >= '\u4E00' and <= '\u9FFF';

    private static Regex ToPattern(string sentence) =>
        new($"^{PlaceholderRegex().Replace(Regex.Escape(sentence), "(.*?)")}$",
            RegexOptions.Singleline | RegexOptions.CultureInvariant);

    [GeneratedRegex(@"\\\{\d+}")]
    private static partial Regex PlaceholderRegex();
}
