using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>
/// The language that the player reads, as the build settings number it. Texts of the content come in it by themselves,
/// see <see cref="Versions.Language"/>, what code says by <see cref="Sentences"/>.
/// </summary>
public static class PlayersLanguage
{
    public const int Chinese = 1;
    public const int English = 2;

    /// <summary>By the names that command lines and sources have for them.</summary>
    public static readonly IReadOnlyDictionary<string, int> Names =
        new Dictionary<string, int> { ["zh"] = Chinese, ["en"] = English };

    public static bool IsEnglish => XmlSetting.Instance.Language == English;

    /// <summary>Has the content follow the settings; to be called before it is looked for.</summary>
    public static void Apply() => (Versions.Language, Wordings.Chosen) = IsEnglish ? ("en", 1) : ("", 0);

    /// <summary>A text in both, for those who know neither the player nor his settings.</summary>
    public static string Both(string chinese, string english) => Wordings.Join(chinese, english);
}
