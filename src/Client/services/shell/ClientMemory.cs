using FleetEngine;

namespace FleetClient;

public static class ClientMemory
{
    /// <summary>Lets go of whatever nothing uses any more. Takes a while, so best between scenes.</summary>
    public static void Clear()
    {
        Ports.Scripts.ClearMemory();
        CarriedAssets.UnloadUnused();
        GC.Collect();
    }
}
