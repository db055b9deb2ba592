using FleetEngine;

namespace Orv;

/// <summary>One named part of a <see cref="ReferenceCollector"/>.</summary>
public sealed class ReferenceCollectorData
{
    public string key { get; set; } = "";

    public EngineObject? gameObject { get; set; }
}
