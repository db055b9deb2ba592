namespace FleetClient;

// Cache of closed panels, and their destruction.
public sealed partial class UIManagerBase
{
    private readonly List<PanelContainer> closedPanels = [];

    /// <summary>Closes and destroys a panel, ignoring its cache time.</summary>
    internal void DiscardPanel(int panelId)
    {
        ClosePanelContainer(panelId);
        if (GetPanelCtrl(panelId) is { } panel && closedPanels.Remove(panel))
        {
            DestroyPanel(panel);
        }
    }

    /// <summary>Reopens a panel that already exists, cached or open. Null if it doesn't exist.</summary>
    private PanelContainer? ReopenPanel(int panelId)
    {
        if (FindExisting(panelId) is { } panel)
        {
            closedPanels.Remove(panel);
            AddPanelContainer(panel);
            SetPanelSortingOrder(panelId, isOpen: false);
            panel.SetActiveCache(true);
            return panel;
        }

        return null;
    }

    /// <summary>
    /// Returns a panel. If its scene object was destroyed from outside, removes the panel and returns null.
    /// </summary>
    private PanelContainer? FindExisting(int panelId)
    {
        if (GetPanelCtrl(panelId) is not { } panel || !panel.IsRootGoNull())
        {
            return GetPanelCtrl(panelId);
        }

        if (!closedPanels.Remove(panel))
        {
            RemovePanelContainer(panel);
        }

        DestroyPanel(panel);
        return null;
    }

    private void TickCacheClose()
    {
        for (var i = closedPanels.Count - 1; i >= 0; i--)
        {
            if (closedPanels[i] is var panel && panel.UpdateCloseTime())
            {
                closedPanels.RemoveAt(i);
                DestroyPanel(panel);
            }
        }
    }

    private void DestroyPanel(PanelContainer panel)
    {
        panels.Remove(panel.PanelId);
        panel.Destroy();
        templates.Release(panel.PanelId);
    }

    private void DestroyPanels()
    {
        foreach (var panel in panels.Values.ToArray())
        {
            DestroyPanel(panel);
        }

        foreach (var load in loadRequests)
        {
            load.assetRequest!.ReleaseIfLoaded();
            Orv.ReferencePool.Release(load);
        }

        loadRequests.Clear();
        closedPanels.Clear();
        openPanels.Clear();
        panelStack.Clear();
        maskPanels.Clear();
        templates.Clear();
        sortOrders.Clear();
        (animatedPanel, fullScreenCount) = (null, 0);
    }
}
