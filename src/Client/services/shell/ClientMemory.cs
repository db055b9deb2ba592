using FleetEngine;

namespace FleetClient;

public static class ClientMemory
{
    /// <summary>Unloads unused assets and collects garbage. Slow, so call it between scenes.</summary>
    public static void Clear()
    {
        Ports.Scripts.ClearMemory();
        CarriedAssets.UnloadUnused();
        GC.Collect();
    }
}
