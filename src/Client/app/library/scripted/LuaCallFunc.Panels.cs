using System.Globalization;
using FleetEngine;

namespace FleetClient;

public static partial class LuaCallFunc
{
    /// <summary>Opens a panel that is implemented in C#.</summary>
    public static void OpenCSUI(int uiDefineId) => UIManagerCS.Instance.Open(uiDefineId, isAsync: true);

    /// <summary>Opens a C# panel and passes <paramref name="t"/> to its controller.</summary>
    public static void OpenCSUI(int uiDefineId, bool isAsync, bool t) =>
        UIManagerCS.Instance.Open((PanelIdEnum)uiDefineId, isAsync, t);

    public static void ShowTips(string tips) => Ports.Panels.ShowToast(tips);

    /// <summary>Returns true if the player can have read the current toast. The more texts wait, the less time it gets.</summary>
    public static bool IsTipsRead(int waitingCount) => NotifyPanel.Instance?.IsRead(waitingCount) ?? true;

    /// <summary>
    /// Opens the loading screen with one of the given rows of its table. Ignored if <paramref name="loadingUpdate"/> isn't a
    /// valid <see cref="LoadingDefine.ELoadingUpdate"/>.
    /// </summary>
    public static void OpenLoading(int loadingUpdate, ScriptTable? loadingIds)
    {
        var update = (LoadingDefine.ELoadingUpdate)loadingUpdate;
        if (Enum.IsDefined(update) && loadingIds is not null)
        {
            UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs
            {
                update = update,
                loadingIds = [.. loadingIds.GetValues<int>()],
            });
        }
    }

    public static void CloseLoading() => UIEvents.CloseLoading.Raise();

    /// <summary>Sets the margin between all open panels and the screen's edges.</summary>
    /// <param name="marginPercent">Margin in percent.</param>
    /// <param name="isLeftRight">True for the left and right edges, false for top and bottom.</param>
    public static void SetAutoScreen(int marginPercent, bool isLeftRight) =>
        UIManagerBase.Instance.SetAutoScreen(marginPercent / 100f, isLeftRight);

    /// <summary>Animates a number from a text's current value to another one.</summary>
    /// <returns>The tween. It can be reused after its end, until the script kills it or the text is destroyed.</returns>
    public static Tween NumberChangeDT(Action<int> setter, int endValue, float duration, TextCus textCus) =>
        Tweens.To(() => int.Parse(textCus.Text, CultureInfo.InvariantCulture), setter, endValue, duration)
            .SetEase(Ease.Linear).SetOwner(textCus).Keep();

    public static string GetTextStringFormat(string? stringFormat, object?[] args) =>
        LanguageManager.Instance.GetTextStringFormat(stringFormat, args);

    /// <summary>Splits a text into its characters; null if it is empty.</summary>
    public static char[]? StringToLuaTable(string? str) => string.IsNullOrEmpty(str) ? null : str.ToCharArray();
}
