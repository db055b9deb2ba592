namespace FleetClient;

// Open panels from top to bottom: adding, raising and removing them.
public sealed partial class UIManagerBase
{
    private const string DiscardedPanelError =
        "请检查 当前界面【{0}】({1})还在使用，不应该配置【uimanage】字段m_discarded = 1！！！";

    private readonly PanelSortOrders sortOrders = new();

    /// <summary>All open panels, in the order they were opened.</summary>
    private readonly List<PanelContainer> openPanels = [];

    /// <summary>Open panels without overlays, topmost first.</summary>
    private readonly List<PanelContainer> panelStack = [];

    /// <summary>All existing panels by id, open or cached.</summary>
    private readonly Dictionary<int, PanelContainer> panels = [];

    /// <summary>Open panels with a background mask, in the order they were opened.</summary>
    public List<PanelContainer> maskPanels { get; } = [];

    public List<PanelContainer> GetAllPanelContainers() => openPanels;

    /// <summary>Id of the topmost panel, ignoring overlays. 0 if there is none.</summary>
    public int GetTopPanelId() => panelStack.Find(static panel => panel.IsActve)?.PanelId ?? 0;

    public bool IsTopPanelId(int panelId) => GetTopPanelId() == panelId;

    /// <summary>True if a panel that is being opened will be the topmost one.</summary>
    public bool IsWillBeTopPanelId(int panelId)
    {
        if (sortOrders.GetReservedOrder(panelId) is not { } order)
        {
            return false;
        }

        if (GetLoadingSortingOrder() is >= 1 and var loadingOrder)
        {
            return order > loadingOrder;
        }

        var topId = GetTopPanelId();
        return topId == 0 || topId == panelId || order > panels[topId].SortingOrder;
    }

    /// <summary>Moves an open panel to the front of its layer.</summary>
    public void ToTop(int panelId)
    {
        if (GetPanelCtrl(panelId) is not { } panel || sortOrders.GetHighestOrder(panel.Layer) is not { } highestOrder
            || panel.SortingOrder == highestOrder)
        {
            return;
        }

        var previousTopId = GetTopPanelId();
        panel.SortingOrder = sortOrders.GetNewSortOrder(panel.Layer);
        SortStack();
        var topId = GetTopPanelId();
        if (previousTopId != panelId && topId != previousTopId && GetPanelCtrl(topId) is { } newTopPanel)
        {
            newTopPanel.SetActiveByFramework(true);
            newTopPanel.BackTopView();
            if (newTopPanel.FullScreen)
            {
                GetPanelCtrl(previousTopId)?.SetActiveByFramework(false);
            }
        }
    }

    /// <summary>Closes a panel. It is destroyed, or cached if it has a cache time.</summary>
    public void ClosePanelContainer(int panelId)
    {
        if (!isInit)
        {
            return;
        }

        if (GetPanelCtrl(panelId) is not { } panel)
        {
            templates.DestroyPrepared(UIManageStorage.Instance.GetDataByPanelId(panelId)?.m_resNameFull ?? "");
            return;
        }

        if (!openPanels.Contains(panel))
        {
            return;
        }

        RemovePanelContainer(panel);
        if (panel.CacheTime < 1)
        {
            DestroyPanel(panel);
        }
        else
        {
            closedPanels.Add(panel);
            panel.SetActiveCache(false);
        }

        if (!IsIgnoreUI(panelId))
        {
            ShowStack(shouldNotify: static (_, isFirst) => isFirst);
        }
    }

    private void SortStack() =>
        panelStack.Sort(static (first, second) => second.SortingOrder.CompareTo(first.SortingOrder));

    private void AddPanelContainer(PanelContainer panel)
    {
        if (panel.Settings.m_discarded == 1)
        {
            Logger.LogErrorUnlimited(string.Format(DiscardedPanelError, panel.PanelId, panel.Settings.m_resNameFull));
        }

        if (openPanels.Count > 0 && openPanels[^1] == panel)
        {
            return;
        }

        if (!openPanels.Remove(panel))
        {
            if (!IsIgnoreUI(panel.PanelId))
            {
                panelStack.Add(panel);
            }

            fullScreenCount += panel.FullScreen ? 1 : 0;
        }

        openPanels.Add(panel);
        if (panel.needMask)
        {
            maskPanels.Remove(panel);
            maskPanels.Add(panel);
        }

        sortOrders.Add(panel);
    }

    private void RemovePanelContainer(PanelContainer panel)
    {
        openPanels.Remove(panel);
        panelStack.Remove(panel);
        maskPanels.Remove(panel);
        if (panel.FullScreen && --fullScreenCount < 1)
        {
            CSharpCallLuaPort.Instance.SetScreenCameraActiveByUI(true);
        }

        sortOrders.RemovePanel(panel);
        OnEventUIAnimPlayEnd(panel.PanelId);
    }

    /// <summary>Applies the reserved sort order to a panel, and shows or covers it accordingly.</summary>
    /// <param name="isOpen">True if the panel was just created and will show itself.</param>
    private void SetPanelSortingOrder(int panelId, bool isOpen)
    {
        if (GetPanelCtrl(panelId) is not { } panel || sortOrders.GetReservedOrder(panelId) is not { } order)
        {
            return;
        }

        panel.SortingOrder = order;
        sortOrders.ClearReservation(panelId);
        if (IsIgnoreUI(panelId))
        {
            panel.SetActiveByFramework(true);
            return;
        }

        var topId = GetTopPanelId();
        SortStack();
        if (!isOpen)
        {
            ShowReopenedPanel(panel, topId == 0 ? null : GetPanelCtrl(topId));
        }
    }

    /// <summary>Shows a reopened panel, unless the previous topmost panel covers it.</summary>
    private static void ShowReopenedPanel(PanelContainer panel, PanelContainer? topPanel)
    {
        if (panel != topPanel && panel.IsLoading())
        {
            panel.SetActiveByFramework(false);
        }
        else if (panel != topPanel && panel.SortingOrder < (topPanel?.SortingOrder ?? 0))
        {
            panel.SetActiveByFramework(!topPanel!.FullScreen);
        }
        else
        {
            panel.SetActiveByFramework(true);
            panel.BackTopView();
            if (panel != topPanel && panel.FullScreen && panel.UIState == UIState.Show)
            {
                topPanel?.SetActiveByFramework(false);
            }
        }
    }
}
