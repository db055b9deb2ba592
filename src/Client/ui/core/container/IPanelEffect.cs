namespace FleetClient;

/// <summary>An effect inside a panel that keeps in step with it: in front of its panel, and gone when that is.</summary>
public interface IPanelEffect
{
    /// <summary>Takes its place above a panel that now has this order.</summary>
    void CheckSortingLayer(int order);

    /// <summary>Shows or hides what it draws; it goes on playing.</summary>
    void SetRendererEnable(bool enable);
}
