using FleetEngine;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Ships before the local judge, without a battle that would fly them or show them. Needs the tables of
/// <see cref="BattleTables"/>. The same seed draws the same random numbers.
/// </summary>
public sealed class FiringRange : IDisposable
{
    /// <exception cref="InvalidOperationException">The message has no battle that the tables know.</exception>
    public FiringRange(S2CFightEnter fight, int seed)
    {
        var records = BattleRDataManager.Instance;
        records.Destroy();
        records.SetS2CFightEnter(fight);
        if (!records.Init(fight.roomId))
        {
            throw new InvalidOperationException($"There is no battle {fight.battleId}.");
        }

        Orv.MathHelper.InitRandom(seed);
        TimerWraperPool.Instance.Init();
        JudgeManagers.Init(null);
        Ships = [.. records.m_battleRData!.m_spRDataDic.Values.OrderBy(static ship => ship.m_entityId).Select(Add)];
    }

    /// <summary>By their entity ids.</summary>
    public IReadOnlyList<Spaceship> Ships { get; }

    /// <summary>Lets the judge do what it does in every frame. The engine's own frame comes before.</summary>
    public static void Update()
    {
        BattleTimeManager.Instance.Update();
        LocalServerManager.Instance.Update();
    }

    /// <summary>For a ship that nobody sees.</summary>
    public static SceneObject NewModel() => new SceneObject("model").AddComponent<SPDemolitionMC>().Owner;

    public void Dispose()
    {
        JudgeManagers.DestroyFighters();
        JudgeManagers.Destroy();
        TimerWraperPool.Instance.Destroy();
        BattleRDataManager.Instance.Destroy();
    }

    /// <summary>Ships have an empty object for their model.</summary>
    private static Spaceship Add(SpaceshipRData record)
    {
        var ship = new Spaceship(record.m_entityId, record, NewModel());
        SPManager.Instance.Add(ship, record.m_initPos, record.m_initDir);
        return ship;
    }
}
