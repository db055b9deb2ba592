using FleetClient.LocalServer;
using FleetEngine;
using PB;

namespace FleetClient.Testing;

/// <summary>
/// Creates ships for the local judge without running or showing a battle. Requires the tables of <see cref="BattleTables"/>.
/// Deterministic for a given seed.
/// </summary>
public sealed class FiringRange : IDisposable
{
    /// <exception cref="InvalidOperationException">The tables don't contain the battle.</exception>
    public FiringRange(S2CFightEnter fight, int seed)
    {
        var battleData = BattleRDataManager.Instance;
        battleData.Destroy();
        battleData.SetS2CFightEnter(fight);
        if (!battleData.Init(fight.roomId))
        {
            throw new InvalidOperationException($"Unknown battle {fight.battleId}.");
        }

        Orv.MathHelper.InitRandom(seed);
        TimerWraperPool.Instance.Init();
        JudgeManagers.Init(null);
        Ships = [.. battleData.m_battleRData!.m_spRDataDic.Values.OrderBy(static ship => ship.m_entityId).Select(Add)];
    }

    /// <summary>Ships in the order of their entity ids.</summary>
    public IReadOnlyList<Spaceship> Ships { get; }

    /// <summary>Updates the judge for one frame. Call after the engine's frame.</summary>
    public static void Update()
    {
        BattleTimeManager.Instance.Update();
        LocalServerManager.Instance.Update();
    }

    /// <summary>Creates an empty ship model.</summary>
    public static SceneObject CreateModel() => new SceneObject("model").AddComponent<SPDemolitionMC>().Owner;

    public void Dispose()
    {
        JudgeManagers.DestroyUnits();
        JudgeManagers.Destroy();
        TimerWraperPool.Instance.Destroy();
        BattleRDataManager.Instance.Destroy();
    }

    /// <summary>Adds a ship to the judge's data. An empty object takes the place of its model.</summary>
    private static Spaceship Add(SpaceshipRData shipData)
    {
        var ship = new Spaceship(shipData.m_entityId, shipData, CreateModel());
        SPManager.Instance.Add(ship, shipData.m_initPos, shipData.m_initDir);
        return ship;
    }
}
