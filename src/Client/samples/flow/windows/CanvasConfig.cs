using FleetEngine;

namespace Orv;

/// <summary>Stores the name of a canvas.</summary>
public sealed class CanvasConfig : Component
{
    [Authored] public string CanvasName { get; set; } = "";
}
