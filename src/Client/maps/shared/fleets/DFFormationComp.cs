using System.Globalization;
using PB;

namespace FleetClient;

/// <summary>
/// Shows a fleet as a single ship, its flagship. The other ships only add hit points. A fleet without ships is invisible.
/// </summary>
public sealed class DFFormationComp
{
    private readonly DFleet owner;
    private DSpaceship? flagship;

    public DFFormationComp(DFleet owner)
    {
        this.owner = owner;
        if (FindFlagship(owner) is { } flagshipData)
        {
            flagship = DSPManager.Instance.AddDSP(owner, flagshipData);
            TransformUtil.SetParent(flagship.RootTran!, owner.RootTran);
        }
    }

    public bool IsEmpty => flagship is null;

    /// <summary>Returns the flagship; null while the fleet is hidden.</summary>
    public DSpaceship? GetDSPByRandom() => flagship is { RootGO.ActiveInHierarchy: true } ? flagship : null;

    public void RefreshData() => flagship?.RefreshData();

    public void StartWeapon(DFleet enemy) => flagship?.StartWeapon(enemy);

    public void StopWeapon() => flagship?.StopWeapon();

    public void ShowOrHideStealth(bool isVisible) => flagship?.ShowOrHideStealth(isVisible);

    /// <summary>Explodes the flagship and removes the fleet.</summary>
    public void Explosion() => flagship?.Explosion(isRemoveFleet: true);

    /// <summary>
    /// Explodes the flagship if it is the given ship and the fleet has no hit points left. Otherwise it stays visible for
    /// the fleet.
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

    /// <summary>Finds the most expensive ship, which the scripts know; otherwise the first one.</summary>
    private static DungeonShip? FindFlagship(DFleet owner)
    {
        var ships = owner.m_dungeonFleet?.ships ?? [];
        if (ships.Count < 2)
        {
            return ships.FirstOrDefault();
        }

        var flagshipId = CSharpCallLuaPort.Instance.GetMaxFleetCostShipId(owner.m_entityId);
        return long.TryParse(flagshipId, CultureInfo.InvariantCulture, out var id)
            && ships.Find(ship => ship.id == id) is { } ship
            ? ship : ships[0];
    }
}
