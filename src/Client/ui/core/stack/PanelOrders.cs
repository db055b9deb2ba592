namespace FleetClient;

/// <summary>
/// Gives panels their places in front of each other: 100 in each layer, the next one for each opening. When a layer has
/// none left, what is open there takes the first places again, in the order in which it came.
/// </summary>
internal sealed class PanelOrders
{
    public const int LayerInterval = 1000;
    public const int PanelInterval = 10;

    /// <summary>The open panels of each layer.</summary>
    private readonly Dictionary<int, List<PanelContainer>> m_pcsDicByLayer = [];

    /// <summary>The highest order that each layer has given out.</summary>
    private readonly Dictionary<int, int> m_maxSortOrderByLyaer = [];

    /// <summary>What is kept for panels on their way to being opened, by panel.</summary>
    private readonly SortedDictionary<int, (int Layer, int Order)> m_sortOrderbyPanelId = [];

    public void Join(PanelContainer panel)
    {
        if (!m_pcsDicByLayer.TryGetValue(panel.Layer, out var open))
        {
            m_pcsDicByLayer[panel.Layer] = open = [];
        }

        if (!open.Contains(panel))
        {
            open.Add(panel);
        }
    }

    public void Leave(PanelContainer panel) => m_pcsDicByLayer.GetValueOrDefault(panel.Layer)?.Remove(panel);

    /// <summary>Keeps the next order of a layer for a panel, in place of one that it may have.</summary>
    public void Reserve(int panelId, int layer) => m_sortOrderbyPanelId[panelId] = (layer, GetNewSortOrder(layer));

    public int? ReservedFor(int panelId) =>
        m_sortOrderbyPanelId.TryGetValue(panelId, out var kept) ? kept.Order : null;

    public void Forget(int panelId) => m_sortOrderbyPanelId.Remove(panelId);

    public int? HighestOf(int layer) => m_maxSortOrderByLyaer.TryGetValue(layer, out var order) ? order : null;

    public int GetNewSortOrder(int layer)
    {
        if (TryTake(layer) is { } order)
        {
            return order;
        }

        Renumber(layer);
        return TakeOrShare(layer);
    }

    public void Clear()
    {
        m_pcsDicByLayer.Clear();
        m_maxSortOrderByLyaer.Clear();
        m_sortOrderbyPanelId.Clear();
    }

    private void Renumber(int layer)
    {
        var next = layer * LayerInterval;
        foreach (var panel in m_pcsDicByLayer.GetValueOrDefault(layer) ?? [])
        {
            panel.SortingOrder = Math.Min(next, LastOf(layer));
            next += PanelInterval;
        }

        m_maxSortOrderByLyaer[layer] = next - PanelInterval;
        foreach (var (panelId, kept) in m_sortOrderbyPanelId.ToArray())
        {
            if (kept.Layer == layer)
            {
                m_sortOrderbyPanelId[panelId] = (layer, TakeOrShare(layer));
            }
        }
    }

    private int? TryTake(int layer)
    {
        var next = HighestOf(layer) + PanelInterval ?? layer * LayerInterval;
        return next > LastOf(layer) ? null : m_maxSortOrderByLyaer[layer] = next;
    }

    /// <summary>A layer with 100 panels has room for no more: the last place has to do for all others.</summary>
    private int TakeOrShare(int layer)
    {
        if (TryTake(layer) is { } order)
        {
            return order;
        }

        Logger.LogErrorUnlimited($"More panels are open in layer {layer} than it has places.");
        return LastOf(layer);
    }

    private static int LastOf(int layer) => (layer + 1) * LayerInterval - PanelInterval;
}
