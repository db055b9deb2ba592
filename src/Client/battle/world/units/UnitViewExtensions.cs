using FleetEngine;

namespace Orv;

internal static class UnitViewExtensions
{
    /// <summary>Transform that displays the unit in the scene, or null.</summary>
    public static Transform? GetView(this Unit unit) => unit.GetComponent<GameObjectComponent>()?.GameObject?.Transform;
}
