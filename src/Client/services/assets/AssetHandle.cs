using FleetEngine;

namespace FleetClient;

/// <summary>An asset that is loaded or on its way. Whoever asked for it releases it.</summary>
public sealed class AssetHandle(string path) : LoadHandle(path)
{
    /// <summary>None until it is done, and when it could not be loaded.</summary>
    public EngineObject? asset { get; internal set; }
}
