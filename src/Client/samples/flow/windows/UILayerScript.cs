using FleetEngine;

namespace Orv;

/// <summary>Marks a scene object as the root of a UI layer.</summary>
public sealed class UILayerScript : Component
{
    [Authored] public UILayer UILayer { get; set; }
}
