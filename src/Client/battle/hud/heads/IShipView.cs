namespace FleetClient;

/// <summary>HUD element that belongs to one ship.</summary>
public interface IShipView
{
    int GetOwnerSPEI();

    /// <summary>True if the ship no longer needs the element.</summary>
    bool IsNeedDestroy();

    void Update();

    /// <summary>Destroys the element and its scene object.</summary>
    void Destroy();
}
