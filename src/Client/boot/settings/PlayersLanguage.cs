using vorpack;

namespace FleetClient;

/// <summary>
/// The language that the player reads, as the build settings number it. Texts of the content come in it by themselves,
/// see <see cref="Versions.Language"/>.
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
    public static void Apply() => Versions.Language = IsEnglish ? "en" : "";
}
