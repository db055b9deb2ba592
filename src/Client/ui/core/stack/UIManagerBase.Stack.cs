namespace FleetClient;

// Open panels from top to bottom: adding, raising and removing them.
public sealed partial class UIManagerBase
{
    private const string RetiredPanel = "请检查 当前界面【{0}】({1})还在使用，不应该配置【uimanage】字段m_discarded = 1！！！";

    private readonly PanelSortOrders orders = new();

    /// <summary>All open panels, in the order they were opened.</summary>
    private readonly List<PanelContainer> openPanels = [];

    /// <summary>Open panels without overlays, topmost first.</summary>
    private readonly List<PanelContainer> stack = [];

    /// <summary>All existing panels by id, open or cached.</summary>
    private readonly Dictionary<int, PanelContainer> panels = [];

    /// <summary>Open panels with a background mask, in the order they were opened.</summary>
    public List<PanelContainer> maskPanels { get; } = [];

    public List<PanelContainer> GetAllPanelContainers() => openPanels;

    /// <summary>Id of the topmost panel, ignoring overlays. 0 if there is none.</summary>
    public int GetTopPanelId() => stack.Find(static panel => panel.IsActve)?.PanelId ?? 0;

    public bool IsTopPanelId(int panelId) => GetTopPanelId() == panelId;

    /// <summary>True if a panel that is being opened will be the topmost one.</summary>
    public bool IsWillBeTopPanelId(int panelId)
    {
        if (orders.ReservedFor(panelId) is not { } order)
        {
            return false;
        }

        if (GetLoadingSortingOrder() is >= 1 and var loading)
        {
            return order > loading;
        }

        var top = GetTopPanelId();
        return top == 0 || top == panelId || order > panels[top].SortingOrder;
    }

    /// <summary>Moves an open panel to the front of its layer.</summary>
    public void ToTop(int panelId)
    {
        if (GetPanelCtrl(panelId) is not { } panel || orders.HighestOf(panel.Layer) is not { } highest
            || panel.SortingOrder == highest)
        {
            return;
        }

        var before = GetTopPanelId();
        panel.SortingOrder = orders.GetNewSortOrder(panel.Layer);
        SortStack();
        var top = GetTopPanelId();
        if (before != panelId && top != before && GetPanelCtrl(top) is { } raised)
        {
            raised.SetActiveByFramework(true);
            raised.BackTopView();
            if (raised.FullScreen)
            {
                GetPanelCtrl(before)?.SetActiveByFramework(false);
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
            templates.DropPrepared(UIManageStorage.Instance.GetDataByPanelId(panelId)?.m_resNameFull ?? "");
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
            ShowStack(isBack: static (_, isFirst) => isFirst);
        }
    }

    private void SortStack() =>
        stack.Sort(static (one, other) => other.SortingOrder.CompareTo(one.SortingOrder));

    private void AddPanelContainer(PanelContainer panel)
    {
        if (panel.Settings.m_discarded == 1)
        {
            Logger.LogErrorUnlimited(string.Format(RetiredPanel, panel.PanelId, panel.Settings.m_resNameFull));
        }

        if (openPanels.Count > 0 && openPanels[^1] == panel)
        {
            return;
        }

        if (!openPanels.Remove(panel))
        {
            if (!IsIgnoreUI(panel.PanelId))
            {
                stack.Add(panel);
            }

            fullScreenCount += panel.FullScreen ? 1 : 0;
        }

        openPanels.Add(panel);
        if (panel.needMask)
        {
            maskPanels.Remove(panel);
            maskPanels.Add(panel);
        }

        orders.Join(panel);
    }

    private void RemovePanelContainer(PanelContainer panel)
    {
        openPanels.Remove(panel);
        stack.Remove(panel);
        maskPanels.Remove(panel);
        if (panel.FullScreen && --fullScreenCount < 1)
        {
            CSharpCallLuaPort.Instance.SetScreenCameraActiveByUI(true);
        }

        orders.Leave(panel);
        OnEventUIAnimPlayEnd(panel.PanelId);
    }

    /// <summary>Applies the reserved sort order to a panel, and shows or covers it accordingly.</summary>
    /// <param name="isOpen">True if the panel was just created and will show itself.</param>
    private void SetPanelSortingOrder(int panelId, bool isOpen)
    {
        if (GetPanelCtrl(panelId) is not { } panel || orders.ReservedFor(panelId) is not { } order)
        {
            return;
        }

        panel.SortingOrder = order;
        orders.Forget(panelId);
        if (IsIgnoreUI(panelId))
        {
            panel.SetActiveByFramework(true);
            return;
        }

        var top = GetTopPanelId();
        SortStack();
        if (!isOpen)
        {
            Uncover(panel, top == 0 ? null : GetPanelCtrl(top));
        }
    }

    /// <summary>Shows a reopened panel, unless the previous topmost panel covers it.</summary>
    private static void Uncover(PanelContainer panel, PanelContainer? top)
    {
        if (panel != top && panel.IsLoading())
        {
            panel.SetActiveByFramework(false);
        }
        else if (panel != top && panel.SortingOrder < (top?.SortingOrder ?? 0))
        {
            panel.SetActiveByFramework(!top!.FullScreen);
        }
        else
        {
            panel.SetActiveByFramework(true);
            panel.BackTopView();
            if (panel != top && panel.FullScreen && panel.UIState == UIState.Show)
            {
                top?.SetActiveByFramework(false);
            }
        }
    }
}
