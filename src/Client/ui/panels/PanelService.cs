using PB;

namespace FleetClient;

/// <summary>Lets folders that can't reference the panels open and close some of them; see <see cref="Ports"/>.</summary>
public sealed class PanelService : IPanelService
{
    /// <summary>Shows a short text that disappears by itself. Ignored while the panel for toasts isn't open.</summary>
    public void ShowToast(string text) => NotifyPanel.Instance?.ShowTips(text);

    public void OpenLoginQueue(LoginQueueInfo queueInfo) =>
        UIManagerCS.Instance.Open(PanelIdEnum.LoginQueue, isAsync: false, queueInfo);

    public void CloseLoginQueue() => UIManagerCS.Instance.Close(PanelIdEnum.LoginQueue);

    public void PlayOpeningFilm() => VideoCtrl.PlayOpening(isNewOpening: true);

    /// <summary>
    /// Closes the notice board. Also cancels one that is still loading, which would otherwise open over the lobby.
    /// </summary>
    public void CloseNoticeBoard()
    {
        UIManagerBase.Instance.ClearLoadingRes((int)PanelIdEnum.NoticePanel);
        UIManagerCS.Instance.Close(PanelIdEnum.NoticePanel);
    }
}
