using FleetEngine;

namespace FleetClient;

/// <summary>What stands over the ships.</summary>
public sealed class HeadMsgPanel(Transform? rootTran)
{
    private readonly Transform? rootTran = rootTran;

    public void Update()
    {
    }

    public void LateUpdate()
    {
    }

    public void Destroy()
    {
    }
}
