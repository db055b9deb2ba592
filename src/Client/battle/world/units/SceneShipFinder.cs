using FleetClient;

namespace Orv;

/// <summary>Finds the scene's ship for a unit of the battle world.</summary>
public static class SceneShipFinder
{
    /// <summary>The scene's ship with the unit's id. Null if the unit isn't a ship.</summary>
    public static Spaceship? GetShip(this Unit unit) => BattleStaticMethod.GetEntity((int)unit.Id) as Spaceship;

    public static bool IsInvisible(this Unit unit) => unit.GetShip() is { } ship && ship.IsInvisibility();
}
