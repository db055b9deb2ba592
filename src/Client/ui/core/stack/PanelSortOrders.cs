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
    private readonly Dictionary<int, int> highestOrders = [];

    /// <summary>Sort orders reserved for panels that are still being opened, by panel id.</summary>
    private readonly SortedDictionary<int, (int Layer, int Order)> reservations = [];

    public void Add(PanelContainer panel)
    {
        if (!openPanels.TryGetValue(panel.Layer, out var layerPanels))
        {
            openPanels[panel.Layer] = layerPanels = [];
        }

        if (!layerPanels.Contains(panel))
        {
            layerPanels.Add(panel);
        }
    }

    public void RemovePanel(PanelContainer panel) => openPanels.GetValueOrDefault(panel.Layer)?.Remove(panel);

    /// <summary>Reserves the next sort order of a layer for a panel. Replaces an earlier reservation.</summary>
    public void Reserve(int panelId, int layer) => reservations[panelId] = (layer, GetNewSortOrder(layer));

    public int? GetReservedOrder(int panelId) =>
        reservations.TryGetValue(panelId, out var reservation) ? reservation.Order : null;

    public void ClearReservation(int panelId) => reservations.Remove(panelId);

    public int? GetHighestOrder(int layer) => highestOrders.TryGetValue(layer, out var order) ? order : null;

    public int GetNewSortOrder(int layer)
    {
        if (TryAssignNextOrder(layer) is { } order)
        {
            return order;
        }

        ReassignOrders(layer);
        return AssignNextOrder(layer);
    }

    public void Clear()
    {
        openPanels.Clear();
        highestOrders.Clear();
        reservations.Clear();
    }

    private void ReassignOrders(int layer)
    {
        var nextOrder = layer * LayerInterval;
        foreach (var panel in openPanels.GetValueOrDefault(layer) ?? [])
        {
            panel.SortingOrder = Math.Min(nextOrder, GetLastOrder(layer));
            nextOrder += PanelInterval;
        }

        highestOrders[layer] = nextOrder - PanelInterval;
        foreach (var (panelId, reservation) in reservations.ToArray())
        {
            if (reservation.Layer == layer)
            {
                reservations[panelId] = (layer, AssignNextOrder(layer));
            }
        }
    }

    private int? TryAssignNextOrder(int layer)
    {
        var nextOrder = GetHighestOrder(layer) + PanelInterval ?? layer * LayerInterval;
        return nextOrder > GetLastOrder(layer) ? null : highestOrders[layer] = nextOrder;
    }

    /// <summary>
    /// Returns the next sort order of a layer. If the layer has more than 100 open panels, the excess ones share the last one.
    /// </summary>
    private int AssignNextOrder(int layer)
    {
        if (TryAssignNextOrder(layer) is { } order)
        {
            return order;
        }

        Logger.LogErrorUnlimited($"Too many panels are open in layer {layer}: no sort order is left.");
        return GetLastOrder(layer);
    }

    private static int GetLastOrder(int layer) => (layer + 1) * LayerInterval - PanelInterval;
}
