namespace FleetClient;

/// <summary>
/// Assigns sort orders to panels: 100 per layer, increasing with each opening. When a layer has used all of them, its
/// open panels are renumbered from the start in the same order.
/// </summary>
internal sealed class PanelSortOrders
{
    public const int LayerInterval = 1000;
    public const int PanelInterval = 10;

    /// <summary>Open panels of each layer.</summary>
    private readonly Dictionary<int, List<PanelContainer>> openPanels = [];

    /// <summary>Highest assigned sort order of each layer.</summary>
    private readonly Dictionary<int, int> highest = [];

    /// <summary>Sort orders reserved for panels that are still being opened, by panel id.</summary>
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

    /// <summary>Reserves the next sort order of a layer for a panel. Replaces an earlier reservation.</summary>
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

    /// <summary>
    /// Returns the next sort order of a layer. If the layer has more than 100 open panels, the excess ones share the last one.
    /// </summary>
    private int TakeOrShare(int layer)
    {
        if (TryTake(layer) is { } order)
        {
            return order;
        }

        Logger.LogErrorUnlimited($"Too many panels are open in layer {layer}: no sort order is left.");
        return LastOf(layer);
    }

    private static int LastOf(int layer) => (layer + 1) * LayerInterval - PanelInterval;
}
