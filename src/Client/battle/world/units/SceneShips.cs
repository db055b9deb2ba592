using FleetClient;

namespace Orv;

/// <summary>The ships of the scene behind the units of the world.</summary>
public static class SceneShips
{
    /// <summary>None when the unit is something else.</summary>
    public static Spaceship? GetShip(this Unit unit) => BattleStaticMethod.GetEntity((int)unit.Id) as Spaceship;

    public static bool IsInvisible(this Unit unit) => unit.GetShip() is { } ship && ship.IsInvisibility();
}
