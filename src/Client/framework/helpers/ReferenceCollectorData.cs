using FleetEngine;

namespace Orv;

/// <summary>Entry of a <see cref="ReferenceCollector"/>: a name and the object it refers to.</summary>
public sealed class ReferenceCollectorData
{
    public string key { get; set; } = "";

    public EngineObject? gameObject { get; set; }
}
