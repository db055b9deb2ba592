using System.Globalization;
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Localised texts by id. Tables are loaded on first use. Unknown ids return an empty text. Main thread only.
/// </summary>
public sealed class LanguageManager : BaseSingleton<LanguageManager>
{
    private bool isTextTableRequested;
    private bool isUiTextTableRequested;

    /// <summary>Returns a text and replaces {0}, {1} and so on if there are arguments.</summary>
    /// <exception cref="FormatException">The text has more placeholders than there are arguments.</exception>
    public string GetText(int textId, params object?[] args)
    {
        Load<TextCategory>(ref isTextTableRequested);
        return GetTextStringFormat(TextCategory.Instance?.Get(textId)?.content, args);
    }

    /// <summary>Replaces {0}, {1} and so on in a text. Without arguments, returns the text unchanged.</summary>
    public string GetTextStringFormat(string? format, params object?[] args) =>
        string.IsNullOrEmpty(format) ? ""
        : args.Length == 0 ? format
        : string.Format(CultureInfo.InvariantCulture, format, args);

    /// <summary>Finds the text of a UI label. Returns false and an empty text if the id is unknown.</summary>
    public bool GetUIComText(int textId, out string content)
    {
        Load<UIComTextCategory>(ref isUiTextTableRequested);
        var row = UIComTextCategory.Instance?.Get(textId);
        content = row?.content ?? "";
        return row is not null;
    }

    /// <summary>Makes the tables load again on their next use. Call after the language was changed.</summary>
    public override void Destroy() => (isTextTableRequested, isUiTextTableRequested) = (false, false);

    /// <summary>Loads a text table on first use. A failed load isn't repeated.</summary>
    private static void Load<T>(ref bool isRequested)
    {
        if (isRequested || ConfigComponent.Instance is not { } configs)
        {
            return;
        }

        isRequested = true;
        try
        {
            configs.LoadConfig(typeof(T));
        }
        catch (FileNotFoundException error)
        {
            Logger.LogErrorUnlimited($"LanguageManager : {error.Message}");
        }
    }
}
