using FleetEngine;

namespace Orv;

/// <summary>Names the canvas of a scene object.</summary>
public sealed class CanvasConfig : Component
{
    [Authored] public string CanvasName { get; set; } = "";
}
