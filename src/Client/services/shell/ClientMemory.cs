using FleetEngine;

namespace FleetClient;

public static class ClientMemory
{
    /// <summary>Unloads unused assets and collects garbage. Slow, so call it between scenes.</summary>
    public static void Clear()
    {
        Ports.Scripts.ClearMemory();
        ApplicationAssets.UnloadUnused();
        GC.Collect();
    }

    /// <summary>
    /// Moves all objects to the oldest generation, so that garbage collections during the game stay short: otherwise the
    /// first ones would move everything that was just loaded. Call it behind the loading screen.
    /// </summary>
    public static void CompactAfterLoading()
    {
        GC.Collect(1);
        GC.Collect(1); // each collection moves an object by only one generation
    }
}
