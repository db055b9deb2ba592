namespace FleetClient;

/// <summary>A piece of the HUD that belongs to one ship.</summary>
public interface IShipView
{
    int GetOwnerSPEI();

    /// <summary>The ship needs none any more.</summary>
    bool IsNeedDestroy();

    void Update();

    /// <summary>Ends it, with its object.</summary>
    void Destroy();
}
