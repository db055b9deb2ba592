using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>The way from the opening film into the game.</summary>
internal static class OpeningTransfer
{
    private const int FirstBattle = 10001;

    /// <summary>Milliseconds for the loading screen to be seen before the scripts start, which takes a while.</summary>
    private const int TimeToCover = 50;

    public static async OrvTask Begin()
    {
        try
        {
            UIManagerCS.Instance.Close(PanelIdEnum.Login);
            UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs
            {
                update = LoadingDefine.ELoadingUpdate.EventCustom,
                loadingIds = BattleCategory.Instance?.Get(FirstBattle)?.beginLoading,
            });
            await TimerComponent.Instance!.WaitAsync(TimeToCover);
            Ports.Scripts.Start();
        }
        catch (Exception error)
        {
            // The player stands before the loading screen, which nothing would end.
            Logger.LogErrorUnlimited($"The game did not begin after the opening film: {error}");
            BackToLogin.Offer(LanguageManager.Instance.GetText(101600));
        }
    }
}
