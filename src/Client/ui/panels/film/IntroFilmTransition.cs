using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Transition from the intro film to the game.</summary>
internal static class IntroFilmTransition
{
    private const int FirstBattleId = 10001;

    /// <summary>
    /// Delay in milliseconds that lets the loading screen appear before the scripts start, which blocks for a while.
    /// </summary>
    private const int LoadingScreenDelayMs = 50;

    public static async OrvTask Begin()
    {
        try
        {
            UIManagerCS.Instance.Close(PanelIdEnum.Login);
            UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs
            {
                update = LoadingDefine.ELoadingUpdate.EventCustom,
                loadingIds = BattleCategory.Instance?.Get(FirstBattleId)?.beginLoading,
            });
            await TimerComponent.Instance!.WaitAsync(LoadingScreenDelayMs);
            Ports.Scripts.Start();
        }
        catch (Exception error)
        {
            // Return to the login, because nothing else would close the loading screen.
            Logger.LogErrorUnlimited($"The game can't be started after the opening film: {error}");
            BackToLogin.ShowMessage(LanguageManager.Instance.GetText(101600));
        }
    }
}
