using System.Globalization;
using PB;

namespace FleetClient;

/// <summary>
/// The ship that a fleet is seen as: its flagship, in the middle of the fleet. The others count as points only. A fleet
/// without ships is seen as nothing.
/// </summary>
public sealed class DFFormationComp
{
    private readonly DFleet owner;
    private DSpaceship? flagship;

    public DFFormationComp(DFleet owner)
    {
        this.owner = owner;
        if (FindFlagship(owner) is { } record)
        {
            flagship = DSPManager.Instance.AddDSP(owner, record);
            TransformUtil.SetParent(flagship.RootTran!, owner.RootTran);
        }
    }

    public bool IsEmpty => flagship is null;

    /// <summary>The ship, while the fleet is shown.</summary>
    public DSpaceship? GetDSPByRandom() => flagship is { RootGO.ActiveInHierarchy: true } ? flagship : null;

    public void RefreshData() => flagship?.RefreshData();

    public void StartWeapon(DFleet enemy) => flagship?.StartWeapon(enemy);

    public void StopWeapon() => flagship?.StopWeapon();

    public void ShowOrHideStealth(bool isShow) => flagship?.ShowOrHideStealth(isShow);

    /// <summary>Ends the fleet with its ship.</summary>
    public void Explosion() => flagship?.Explosion(isRemoveFleet: true);

    /// <summary>
    /// Takes a ship that is lost out of the fleet. One that still has points keeps the ship that stands for it.
    /// </summary>
    public void Explosion(int shipEntityId)
    {
        if (flagship?.m_entityId == shipEntityId && owner.GetCurHp() <= 0)
        {
            flagship.Explosion(isRemoveFleet: false);
            flagship = null;
        }
    }

    public void Destroy()
    {
        if (flagship is not null)
        {
            DSPManager.Instance.RemoveDSP(flagship);
            flagship.Destroy();
            flagship = null;
        }
    }

    /// <summary>The scripts know which ship is worth most.</summary>
    private static DungeonShip? FindFlagship(DFleet owner)
    {
        var ships = owner.m_dungeonFleet?.ships ?? [];
        if (ships.Count < 2)
        {
            return ships.FirstOrDefault();
        }

        var named = CSharpCallLuaPort.Instance.GetMaxFleetCostShipId(owner.m_entityId);
        return long.TryParse(named, CultureInfo.InvariantCulture, out var id) && ships.Find(ship => ship.id == id) is { } ship
            ? ship : ships[0];
    }
}
