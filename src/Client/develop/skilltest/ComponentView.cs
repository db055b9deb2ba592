using FleetEngine;

namespace Orv;

/// <summary>Links a scene object to a framework object.</summary>
public sealed class ComponentView : Component
{
    public object? Component;
}
