namespace FleetEngine;

/// <summary>
/// Strings that contain a translation for each language, for senders that don't know the reader's language, such as
/// servers. A <see cref="Label"/> shows only the chosen language.
/// </summary>
public static class TranslatedText
{
    private const char Begin = '\uFFF9';
    private const char Next = '\uFFFA';
    private const char End = '\uFFFB';

    /// <summary>Index of the current language. Main thread only.</summary>
    public static int Chosen { get; set; }

    /// <summary>
    /// Combines the translations of one text, always in the same order of languages. The result can be inserted into other
    /// texts.
    /// </summary>
    public static string Join(params IEnumerable<string> translations) => $"{Begin}{string.Join(Next, translations)}{End}";

    /// <summary>True if the text contains such translations.</summary>
    public static bool ContainsTranslations(ReadOnlySpan<char> text) => text.Contains(Begin);

    /// <summary>
    /// Replaces each group of translations by that of the current language, or by the last one if it is missing.
    /// </summary>
    public static string ResolveTranslations(string text)
    {
        while (text.IndexOf(Begin) is >= 0 and var begin && text.IndexOf(End, begin) is >= 0 and var end)
        {
            var translations = text[(begin + 1)..end].Split(Next);
            text = text[..begin] + translations[Math.Min(Chosen, translations.Length - 1)] + text[(end + 1)..];
        }

        return text;
    }
}
