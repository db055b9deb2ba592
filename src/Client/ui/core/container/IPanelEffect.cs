namespace FleetClient;

/// <summary>Visual effect in a panel. Drawn in front of the panel and hidden together with it.</summary>
public interface IPanelEffect
{
    /// <summary>Updates the sort order after the panel's own order has changed.</summary>
    void CheckSortingLayer(int order);

    /// <summary>Shows or hides the effect without stopping it.</summary>
    void SetRendererEnable(bool isEnabled);
}
