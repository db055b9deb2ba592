using FleetEngine;

namespace Orv;

internal static class UnitViewLink
{
    /// <summary>What shows the unit in the scene; none while nothing does.</summary>
    public static Transform? GetView(this Unit unit) => unit.GetComponent<GameObjectComponent>()?.GameObject?.Transform;
}
