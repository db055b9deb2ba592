using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>
/// Language of the player, with the ids used in the build settings. Content is translated through
/// <see cref="Versions.Language"/>, messages from code through <see cref="Sentences"/>.
/// </summary>
public static class PlayerLanguage
{
    public const int Chinese = 1;
    public const int English = 2;

    /// <summary>Language ids by their code, as used on the command line.</summary>
    public static readonly IReadOnlyDictionary<string, int> Names =
        new Dictionary<string, int> { ["zh"] = Chinese, ["en"] = English };

    public static bool IsEnglish => XmlSetting.Instance.Language == English;

    /// <summary>Applies the language to the content. Call before the content is initialised.</summary>
    public static void Apply() => (Versions.Language, TranslatedText.Chosen) = IsEnglish ? ("en", 1) : ("", 0);

    /// <summary>
    /// Combines a text in both languages, for code that doesn't know the player's language, such as servers.
    /// </summary>
    public static string CombineLanguages(string chinese, string english) => TranslatedText.Join(chinese, english);
}
