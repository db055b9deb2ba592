using FleetEngine;

namespace FleetClient;

public static class ClientMemory
{
    /// <summary>Frees unused assets and memory. Slow, so call it between scenes.</summary>
    public static void Clear()
    {
        Ports.Scripts.ClearMemory();
        CarriedAssets.UnloadUnused();
        GC.Collect();
    }
}
