using PB;

namespace FleetClient;

/// <summary>
/// The visible ships of all fleets on an inner map, including exploding ships of fleets that were already removed.
/// </summary>
public sealed class DSPManager : MapRootManager<DSPManager>
{
    private readonly List<DSpaceship> m_dsps = [];
    private readonly StaggeredQueue<DSpaceship> m_waitVisibleQueue = new(static ship => ship.Visible());

    /// <summary>
    /// Creates the ship of a fleet. Its model is queued and created later, or never if the fleet is invisible.
    /// </summary>
    public DSpaceship AddDSP(DFleet owner, DungeonShip shipData)
    {
        var ship = new DSpaceship(owner, shipData);
        m_dsps.Add(ship);
        if (!owner.IsNoRenderFleet)
        {
            m_waitVisibleQueue.Add(ship);
        }

        DEntityManager.Instance.Add(ship);
        return ship;
    }

    public override void Update()
    {
        for (var i = 0; i < m_dsps.Count; i++)
        {
            m_dsps[i].Update();
        }
    }

    /// <summary>Removes a ship from the list. The caller must destroy it.</summary>
    public void RemoveDSP(DSpaceship ship)
    {
        m_dsps.Remove(ship);
        if (DEntityManager.Instance.Get(ship.m_entityId) == ship)
        {
            DEntityManager.Instance.Remove(ship);
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            m_dsps.ForEach(static ship => ship.Destroy());
            m_dsps.Clear();
            m_waitVisibleQueue.Clear();
            base.Destroy();
        }
    }
}
