using System.Globalization;
using FleetEngine;

namespace FleetClient;

// Panels, texts and the loading screen.
public static partial class LuaCallFunc
{
    /// <summary>Opens a panel of the client's own.</summary>
    public static void OpenCSUI(int uiDefineId) => UIManagerCS.Instance.Open(uiDefineId, isAsync: true);

    /// <summary>Opens one whose controller takes a parameter.</summary>
    public static void OpenCSUI(int uiDefineId, bool isAsync, bool t) =>
        UIManagerCS.Instance.Open((PanelIdEnum)uiDefineId, isAsync, t);

    public static void ShowTips(string tips) => Ports.Panels.ShowToast(tips);

    /// <summary>Opens the loading screen with one of these rows of its table, if the way to update exists.</summary>
    public static void OpenLoading(int loadingUpdate, ScriptTable? loadingIds)
    {
        var update = (LoadingDefine.ELoadingUpdate)loadingUpdate;
        if (Enum.IsDefined(update) && loadingIds is not null)
        {
            UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs
            {
                update = update,
                loadingIds = [.. loadingIds.Values<int>()],
            });
        }
    }

    public static void CloseLoading() => UIEvents.CloseLoading.Raise();

    /// <summary>Keeps all open panels away from the screen's edges.</summary>
    /// <param name="val">In hundredths.</param>
    /// <param name="isLeftRight">Whether from the left and right, or from above and below.</param>
    public static void SetAutoScreen(int val, bool isLeftRight) =>
        UIManagerBase.Instance.SetAutoScreen(val / 100f, isLeftRight);

    /// <summary>Counts from the number that a text shows to another one.</summary>
    /// <returns>The tween, which stays usable after its end until the script kills it or the text goes.</returns>
    public static Tween NumberChangeDT(Action<int> setter, int entValue, float duration, TextCus textCus) =>
        Tweens.To(() => int.Parse(textCus.Text, CultureInfo.InvariantCulture), setter, entValue, duration)
            .SetEase(Ease.Linear).SetOwner(textCus).Keep();

    public static string GetTextStringFormat(string? stringFormat, object?[] args) =>
        LanguageManager.Instance.GetTextStringFormat(stringFormat, args);

    /// <summary>The characters of a text as a table; none for an empty text.</summary>
    public static char[]? StringToLuaTable(string? str) => string.IsNullOrEmpty(str) ? null : str.ToCharArray();
}
