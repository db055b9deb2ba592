namespace FleetClient;

/// <summary>Keeps the messages that wait for an answer, and sees to it that their panel is open while there are any.</summary>
public sealed class TopPopupManager : BaseSingleton<TopPopupManager>
{
    private readonly Queue<TopPopupInfo> topPopupInfoQueue = [];

    public void Init() => Listen(isAdd: true);

    /// <summary>The oldest one, which is then the caller's; none when all have been shown.</summary>
    public TopPopupInfo? GetNextTopPopupInfo() => topPopupInfoQueue.TryDequeue(out var info) ? info : null;

    public override void Destroy()
    {
        base.Destroy();
        Listen(isAdd: false);
        topPopupInfoQueue.Clear();
    }

    private void Listen(bool isAdd)
    {
        CommonEvents.ShowTopPopup.Listen(OnShowTopPopup, isAdd);
        UIEvents.Closed.Listen(OnPanelClosed, isAdd);
    }

    private void OnShowTopPopup(TopPopupInfo info)
    {
        topPopupInfoQueue.Enqueue(info);
        Open();
    }

    /// <summary>A message may have come while the panel was on its way out.</summary>
    private void OnPanelClosed(int panelId, bool isIgnored)
    {
        if (panelId == (int)PanelIdEnum.TopPopupPanel && topPopupInfoQueue.Count > 0)
        {
            Open();
        }
    }

    private static void Open()
    {
        if (!UIManagerCS.Instance.IsOpen(PanelIdEnum.TopPopupPanel))
        {
            UIManagerCS.Instance.Open(PanelIdEnum.TopPopupPanel, isAsync: false);
        }
    }
}
