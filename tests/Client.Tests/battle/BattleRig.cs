using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Loads the sample game's tables and creates battles from them. The local player has id 7 and is on side 1.</summary>
internal sealed class BattleRig : IDisposable
{
    public const long LocalPlayerId = 7;

    /// <summary>Number of muzzles of the largest hull.</summary>
    private const int MuzzleCount = 16;

    private int entityId;

    public BattleRig()
    {
        Host = TestHost.Create(static folders => BattleTables.CreateServices(folders, SampleContent.Package));
        Rig.RunSetUp(this, () =>
        {
            EventManager.Instance.Init();
            BattleTables.Open(LocalPlayerId, condition => Host.WaitUntil(condition));
        });
    }

    public TestHost Host { get; }

    public static BattleRDataManager Records => BattleRDataManager.Instance;

    /// <summary>Creates the sample game's first battle, against the computer.</summary>
    public static S2CFightEnter CreateFight(FightType type = FightType.PVE) => new()
    {
        fightType = type,
        battleId = 10001,
        roomId = 1,
        maxEntityId = 1000,
        leaderId = LocalPlayerId,
        master = new Master { masterId = LocalPlayerId },
        player = { CreatePlayer(LocalPlayerId, CampId.FriendPlayer), CreatePlayer(0, CampId.EnemyRobot) },
    };

    public static FightPlayer CreatePlayer(long roleId, CampId camp) =>
        new() { @base = new SimplePlayer { roleId = roleId }, campId = (int)camp };

    /// <summary>Adds a ship at (1, 2, 3) that faces along the x axis.</summary>
    public FightShip AddShip(S2CFightEnter fight, long ownerId, CampId camp, int defineId = 2001)
    {
        var ship = new FightShip
        {
            @base = new FightObject
            {
                ownerId = ownerId,
                entityId = ++entityId,
                defineId = defineId,
                campId = (int)camp,
                pos = new XYZPos { xyz = [100, 200, 300] },
                direction = new XYZPos { xyz = [100, 0, 0] },
            },
        };
        ship.muzzle.AddRange(Enumerable.Range(0, MuzzleCount).Select(
            index => new FightMuzzle { entityId = 10_000 * (fight.ship.Count + 1) - index }));
        fight.ship.Add(ship);
        return ship;
    }

    /// <summary>Replaces the battle records by those of a new battle.</summary>
    public static BattleRData Enter(S2CFightEnter fight)
    {
        Records.Destroy();
        Records.SetS2CFightEnter(fight);
        Assert.True(Records.Init(fight.roomId));
        return Records.m_battleRData!;
    }

    public void Dispose()
    {
        Records.Destroy();
        Records.SetS2CFightEnter(null);
        EntityManager.Instance.Destroy();
        BattleTables.Close();
        EventManager.Instance.Destroy();
        vorpack.Versions.Clear();
        Host.Dispose();
    }
}
