using FleetEngine;

namespace Orv;

/// <summary>A named reference in a <see cref="ReferenceCollector"/>.</summary>
public sealed class ReferenceCollectorData
{
    public string key { get; set; } = "";

    public EngineObject? gameObject { get; set; }
}
