using FleetEngine;

namespace FleetClient;

/// <summary>Anchors that follow ships, for what hangs on them for a while.</summary>
public sealed class HUDFollowSPPanel(Transform? rootTran)
{
    private readonly Transform? rootTran = rootTran;

    public void Update()
    {
    }

    public void Destroy()
    {
    }
}
