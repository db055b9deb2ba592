using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>Drones of both sides.</summary>
public sealed class DroneManager : BaseManager<DroneManager>
{
    private readonly List<Drone> ownSideDrones = [];
    private readonly List<Drone> enemyDrones = [];

    public void Init(Transform? parent)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(DroneManager), parent);
            BattleEvents.StateChanged.Listen(OnBattleStateChange);
            m_isInit = true;
        }
    }

    /// <summary>Adds a drone created by the battle world. Ignores it if its ship doesn't exist.</summary>
    public void Add(FightDrone fightDrone)
    {
        if (EntityManager.Instance.Get((int)(fightDrone.@base?.ownerId ?? -1)) is Spaceship ship)
        {
            Add(new Drone(ship, new DroneRData(fightDrone)));
        }
    }

    public void Add(Drone drone)
    {
        if (!m_isInit)
        {
            return;
        }

        drone.RootTran?.SetParent(m_rootTran);
        drone.LocalScale = new Vector3(BattleDefine.BFSCParam);
        GetDrones(drone.m_campId)?.Add(drone);
        EntityManager.Instance.Add(drone);
    }

    public Drone? GetDroneByEI(int droneId) =>
        ownSideDrones.Find(drone => drone.EntityId == droneId)
        ?? enemyDrones.Find(drone => drone.EntityId == droneId);

    public void DestroyDrone(int droneId)
    {
        if (GetDroneByEI(droneId) is { } drone)
        {
            ownSideDrones.Remove(drone);
            enemyDrones.Remove(drone);
            Remove(drone);
            drone.Destroy();
        }
    }

    /// <summary>Unregisters the entity. The drone remains in the list of its side.</summary>
    public void Remove(Drone drone)
    {
        if (m_isInit)
        {
            EntityManager.Instance.Remove(drone);
        }
    }

    /// <summary>Destroys the drones of a ship that was destroyed or has left.</summary>
    public void ExplodeDroneBySPEI(int shipId)
    {
        DestroyDrones(ownSideDrones, shipId);
        DestroyDrones(enemyDrones, shipId);
    }

    /// <summary>Drones of the side's enemies. Null for an unknown side.</summary>
    public List<Drone>? GetEnemyDrones(int campId)
    {
        var battleData = BattleRDataManager.Instance;
        return !m_isInit ? null
            : campId == battleData.m_ownSideCampId ? enemyDrones
            : campId == battleData.m_enemyCampId ? ownSideDrones : null;
    }

    /// <summary>Clears the lists. <see cref="EntityManager"/> destroys the drones themselves.</summary>
    public override void Destroy()
    {
        if (m_isInit)
        {
            BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
            ownSideDrones.Clear();
            enemyDrones.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }

    private List<Drone>? GetDrones(int campId) =>
        campId == BattleRDataManager.Instance.m_ownSideCampId ? ownSideDrones
        : campId == BattleRDataManager.Instance.m_enemyCampId ? enemyDrones : null;

    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsBattleEnd())
        {
            DestroyDrones(ownSideDrones, shipId: null);
            DestroyDrones(enemyDrones, shipId: null);
        }
    }

    /// <summary>Destroys drones. Iterates backwards, as each may be removed from the list at once.</summary>
    /// <param name="shipId">Entity id of their ship. Null for all drones.</param>
    private static void DestroyDrones(List<Drone> drones, int? shipId)
    {
        for (var i = drones.Count - 1; i >= 0; i--)
        {
            if (i < drones.Count && (shipId is null || drones[i].m_ownerSP?.EntityId == shipId))
            {
                MonoBridge.Instance.SetDroneCurHp(drones[i].EntityId, 0, isDestroy: true);
            }
        }
    }
}
