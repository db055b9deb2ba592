using FleetEngine;

namespace FleetClient;

/// <summary>Arrows at the edge of the screen to the ships beyond it.</summary>
public sealed class PositionIndicatorPanel(Transform? rootTran)
{
    private readonly Transform? rootTran = rootTran;

    public void Update()
    {
    }

    public void Destroy()
    {
    }
}
