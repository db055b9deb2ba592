using PB;

namespace FleetClient;

/// <summary>What lies below the panels reaches them through this.</summary>
public sealed class PanelPort : IPanels
{
    /// <summary>Dropped while the toasts' panel is not open.</summary>
    public void ShowToast(string text) => NotifyPanel.Instance?.ShowTips(text);

    public void OpenLoginQueue(LoginQueueInfo place) =>
        UIManagerCS.Instance.Open(PanelIdEnum.LoginQueue, isAsync: false, place);

    public void CloseLoginQueue() => UIManagerCS.Instance.Close(PanelIdEnum.LoginQueue);

    public void PlayOpeningFilm() => VideoCtrl.PlayOpening(isNewOpening: true);

    /// <summary>Also keeps one away that is still on its way, which would open over the lobby.</summary>
    public void CloseNoticeBoard()
    {
        UIManagerBase.Instance.ClearLoadingRes((int)PanelIdEnum.NoticePanel);
        UIManagerCS.Instance.Close(PanelIdEnum.NoticePanel);
    }
}
