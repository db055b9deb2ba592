/*
 * Manages the end of a panel's life: closed panels wait in a cache, from which ReopenPanel brings
 * them back or TickCacheClose destroys them when their time is up. Both destruction of single
 * panels and the complete teardown in DestroyPanels go through DestroyPanel, which also releases
 * the template.
 */
namespace FleetClient;

// Closed panels stay ready for their cache time, and all of them end.
public sealed partial class UIManagerBase
{
    private readonly List<PanelContainer> m_cacheClosePanelContainers = [];

    /// <summary>Opens a panel that exists already, put away or in sight.</summary>
    private PanelContainer? ReopenPanel(int panelId)
    {
        if (FindLiving(panelId) is { } panel)
        {
            // Taken out of the cache first, or TickCacheClose could destroy the panel while it is
            // open.
            m_cacheClosePanelContainers.Remove(panel);
            AddPanelContainer(panel);
            SetPanelSortingOrder(panelId, isOpen: false);
            panel.SetActiveCache(true);
            return panel;
        }

        return null;
    }

    /// <summary>The panel, unless somebody has destroyed its object: then it is forgotten here.</summary>
    private PanelContainer? FindLiving(int panelId)
    {
        if (GetPanelCtrl(panelId) is not { } panel || !panel.IsRootGoNull())
        {
            return GetPanelCtrl(panelId);
        }

        // A panel that wasn't in the cache still counts as open, so it must leave the open panels
        // instead.
        if (!m_cacheClosePanelContainers.Remove(panel))
        {
            RemovePanelContainer(panel);
        }

        DestroyPanel(panel);
        return null;
    }

    private void TickCacheClose()
    {
        // Runs backwards, so that RemoveAt doesn't shift entries that are still to be checked.
        for (var i = m_cacheClosePanelContainers.Count - 1; i >= 0; i--)
        {
            if (m_cacheClosePanelContainers[i] is var panel && panel.UpdateCloseTime())
            {
                m_cacheClosePanelContainers.RemoveAt(i);
                DestroyPanel(panel);
            }
        }
    }

    private void DestroyPanel(PanelContainer panel)
    {
        m_panelContainerDic.Remove(panel.PanelId);
        panel.Destroy();
        templates.Release(panel.PanelId);
    }

    private void DestroyPanels()
    {
        // Iterates over a copy, because DestroyPanel removes entries from the dictionary.
        foreach (var panel in m_panelContainerDic.Values.ToArray())
        {
            DestroyPanel(panel);
        }

        foreach (var load in m_loadingARs)
        {
            // Released before the request returns to the pool, since clearing a request drops its
            // asset reference. Waiting callbacks aren't called.
            load.assetRequest!.ReleaseIfLoaded();
            Orv.ReferencePool.Release(load);
        }

        m_loadingARs.Clear();
        m_cacheClosePanelContainers.Clear();
        m_panelContainers.Clear();
        m_panelSortedContainers.Clear();
        maskPanels.Clear();
        templates.Clear();
        orders.Clear();
        (m_animPanelContainer, m_fullScreenUINums) = (null, 0);
    }
}
