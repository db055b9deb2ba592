namespace FleetClient;

/// <summary>
/// Gives panels their places in front of each other: 100 in each layer, the next one for each opening. When a layer has
/// none left, what is open there takes the first places again, in the order in which it came.
/// </summary>
internal sealed class PanelSortOrders
{
    public const int LayerInterval = 1000;
    public const int PanelInterval = 10;

    /// <summary>The open panels of each layer.</summary>
    private readonly Dictionary<int, List<PanelContainer>> openPanels = [];

    /// <summary>The highest order that each layer has given out.</summary>
    private readonly Dictionary<int, int> highest = [];

    /// <summary>What is kept for panels on their way to being opened, by panel.</summary>
    private readonly SortedDictionary<int, (int Layer, int Order)> reserved = [];

    public void Join(PanelContainer panel)
    {
        if (!openPanels.TryGetValue(panel.Layer, out var open))
        {
            openPanels[panel.Layer] = open = [];
        }

        if (!open.Contains(panel))
        {
            open.Add(panel);
        }
    }

    public void Leave(PanelContainer panel) => openPanels.GetValueOrDefault(panel.Layer)?.Remove(panel);

    /// <summary>Keeps the next order of a layer for a panel, in place of one that it may have.</summary>
    public void Reserve(int panelId, int layer) => reserved[panelId] = (layer, GetNewSortOrder(layer));

    public int? ReservedFor(int panelId) =>
        reserved.TryGetValue(panelId, out var kept) ? kept.Order : null;

    public void Forget(int panelId) => reserved.Remove(panelId);

    public int? HighestOf(int layer) => highest.TryGetValue(layer, out var order) ? order : null;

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
        openPanels.Clear();
        highest.Clear();
        reserved.Clear();
    }

    private void Renumber(int layer)
    {
        var next = layer * LayerInterval;
        foreach (var panel in openPanels.GetValueOrDefault(layer) ?? [])
        {
            panel.SortingOrder = Math.Min(next, LastOf(layer));
            next += PanelInterval;
        }

        highest[layer] = next - PanelInterval;
        foreach (var (panelId, kept) in reserved.ToArray())
        {
            if (kept.Layer == layer)
            {
                reserved[panelId] = (layer, TakeOrShare(layer));
            }
        }
    }

    private int? TryTake(int layer)
    {
        var next = HighestOf(layer) + PanelInterval ?? layer * LayerInterval;
        return next > LastOf(layer) ? null : highest[layer] = next;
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
