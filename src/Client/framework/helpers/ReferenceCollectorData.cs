using FleetEngine;

namespace Orv;

/// <summary>One named part of a <see cref="ReferenceCollector"/>.</summary>
public readonly record struct ReferenceCollectorData(string key, EngineObject gameObject);
