using FleetEngine;

namespace FleetClient;

/// <summary>The numbers of hits.</summary>
public sealed class DamageMsgPanel(Transform? rootTran)
{
    private readonly Transform? rootTran = rootTran;

    public void Update()
    {
    }

    public void Destroy()
    {
    }
}
