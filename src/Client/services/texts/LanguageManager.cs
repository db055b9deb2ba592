using System.Globalization;
using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// The texts that players read, by number. Each table is loaded when it is first asked; an unknown number is an empty
/// text. Main thread.
/// </summary>
public sealed class LanguageManager : BaseSingleton<LanguageManager>
{
    private bool isInitedText;
    private bool isInitedUIComText;

    /// <summary>A text, with {0}, {1} and so on replaced when there are arguments.</summary>
    /// <exception cref="FormatException">There are fewer arguments than the text asks for.</exception>
    public string GetText(int textIdDefine, params object?[] args)
    {
        Load<TextCategory>(ref isInitedText);
        return GetTextStringFormat(TextCategory.Instance?.Get(textIdDefine)?.content, args);
    }

    /// <summary>Fills arguments into a text; without any it stays as it is.</summary>
    public string GetTextStringFormat(string? stringFormat, params object?[] args) =>
        string.IsNullOrEmpty(stringFormat) ? ""
        : args.Length == 0 ? stringFormat
        : string.Format(CultureInfo.InvariantCulture, stringFormat, args);

    /// <summary>A text that stands on panels; false and an empty one when there is none of this number.</summary>
    public bool GetUIComText(int comTextId, out string content)
    {
        Load<UIComTextCategory>(ref isInitedUIComText);
        var row = UIComTextCategory.Instance?.Get(comTextId);
        content = row?.content ?? "";
        return row is not null;
    }

    /// <summary>Has the tables loaded again by the next who asks, after the player chose another language.</summary>
    public override void Destroy() => (isInitedText, isInitedUIComText) = (false, false);

    /// <summary>Loads a table at the first request for it; one that fails is not tried again.</summary>
    private static void Load<T>(ref bool isRequested)
    {
        if (isRequested || ConfigComponent.Instance is not { } tables)
        {
            return;
        }

        isRequested = true;
        try
        {
            tables.LoadConfig(typeof(T));
        }
        catch (FileNotFoundException error)
        {
            Logger.LogErrorUnlimited($"LanguageManager : {error.Message}");
        }
    }
}
