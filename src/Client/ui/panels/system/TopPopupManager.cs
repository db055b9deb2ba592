namespace FleetClient;

/// <summary>Queue of message boxes. Keeps their panel open while there are any.</summary>
public sealed class TopPopupManager : BaseSingleton<TopPopupManager>
{
    private readonly Queue<TopPopupInfo> topPopupInfoQueue = [];

    public void Init() => AddOrRemoveListeners(isAdd: true);

    /// <summary>Removes and returns the next message box. Null if the queue is empty.</summary>
    public TopPopupInfo? GetNextTopPopupInfo() => topPopupInfoQueue.TryDequeue(out var info) ? info : null;

    public override void Destroy()
    {
        base.Destroy();
        AddOrRemoveListeners(isAdd: false);
        topPopupInfoQueue.Clear();
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        CommonEvents.ShowTopPopup.Listen(OnShowTopPopup, isAdd);
        UIEvents.Closed.Listen(OnPanelClosed, isAdd);
    }

    private void OnShowTopPopup(TopPopupInfo info)
    {
        topPopupInfoQueue.Enqueue(info);
        Open();
    }

    /// <summary>Reopens the panel if a message arrived while it was closing.</summary>
    private void OnPanelClosed(int panelId, bool isOverlay)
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
