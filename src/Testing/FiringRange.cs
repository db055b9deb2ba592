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
        var records = BattleRDataManager.Instance;
        records.Destroy();
        records.SetS2CFightEnter(fight);
        if (!records.Init(fight.roomId))
        {
            throw new InvalidOperationException($"Unknown battle {fight.battleId}.");
        }

        Orv.MathHelper.InitRandom(seed);
        TimerWraperPool.Instance.Init();
        JudgeManagers.Init(null);
        Ships = [.. records.m_battleRData!.m_spRDataDic.Values.OrderBy(static ship => ship.m_entityId).Select(Add)];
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
    public static SceneObject NewModel() => new SceneObject("model").AddComponent<SPDemolitionMC>().Owner;

    public void Dispose()
    {
        JudgeManagers.DestroyUnits();
        JudgeManagers.Destroy();
        TimerWraperPool.Instance.Destroy();
        BattleRDataManager.Instance.Destroy();
    }

    /// <summary>Adds a ship to the judge's data. An empty object takes the place of its model.</summary>
    private static Spaceship Add(SpaceshipRData record)
    {
        var ship = new Spaceship(record.m_entityId, record, NewModel());
        SPManager.Instance.Add(ship, record.m_initPos, record.m_initDir);
        return ship;
    }
}
