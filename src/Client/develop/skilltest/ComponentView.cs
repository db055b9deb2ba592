using FleetEngine;

namespace Orv;

/// <summary>Names the framework's object that a scene object stands for.</summary>
public sealed class ComponentView : Component
{
    public object? Component;
}
