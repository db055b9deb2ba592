using System.Globalization;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// A battle of the tables that a new player's ships and the enemies fight by themselves, without window, panels and
/// network, as fast as it can be. The same seed brings the same battle.
/// </summary>
public sealed partial class SeededBattle : System.IDisposable
{
    private const long RoleId = 1;
    private const double Frame = 1.0 / 30;

    /// <summary>Battle seconds after which nobody wins.</summary>
    private const float LongestBattle = 3600;

    /// <summary>Some work is done every so many frames, so each battle begins with a multiple of them all.</summary>
    private const int Rhythm = 16 * 7;

    /// <summary>More than any content takes to load. Without room on the disk it never does.</summary>
    private static readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);

    private readonly DirectoryInfo folder;
    private readonly SteppedTime time = new();
    private readonly EngineHost engine;

    /// <param name="package">The folder that ships with the application, such as out/content/app.</param>
    /// <param name="cache">Where it may keep some files meanwhile, in place of the system's temporary folder.</param>
    /// <exception cref="IOException">There is no room for them.</exception>
    public SeededBattle(string package, string? cache = null)
    {
        folder = cache is null ? Directory.CreateTempSubdirectory("fleet-battle-")
            : Directory.CreateDirectory(Path.Combine(cache, $"{Guid.NewGuid():N}"));
        TimeInfo.Source = time;
        engine = new EngineHost(BattleTables.ServicesFor(Folders.Below(folder.FullName), package));
        engine.AddSystem(FramePhase.Update, Update);
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        BattleTables.OpenWithWorld(RoleId, Until);
        ClientState.HaveInit = true; // pools take back what they have lent
    }

    /// <summary>The hands of a player, for battles that are run frame by frame.</summary>
    public HeadlessInput Input => (HeadlessInput)engine.Services.Input;

    /// <summary>The battles of the star map's missions, in the order in which players come to them.</summary>
    public static IReadOnlyList<int> Missions { get; } = [.. Fights.Order];

    public static bool HasBattle(int battleId) => FightTables.Battles.Exists(row => row.battleId == battleId);

    /// <summary>Begins a battle, which both sides fight.</summary>
    /// <exception cref="InvalidOperationException">The tables have no such battle.</exception>
    public void Begin(int battleId, int seed)
    {
        using var store = new Store(null);
        Begin(FightBuilder.Build(new Player(RoleId, store, null), new C2SFightEnter { battleId = battleId }), seed);
    }

    /// <summary>The same with all ships that a player has by then, each of this level.</summary>
    public void Begin(int battleId, int seed, int level)
    {
        using var store = new Store(null);
        var player = new Player(RoleId, store, null);
        Fights.GiveShipsWonBefore(player, battleId);
        var ships = player.Own<BagInfo>().spaceship;
        ships.ForEach(ship => ship.level = level);
        Fleets.Find(player, 0).pos =
            [.. ships.Select(static (ship, place) => new FleetPos { id = place + 1, spaceshipId = ship.id })];
        Begin(FightBuilder.Build(player, new C2SFightEnter { battleId = battleId }), seed);
    }

    /// <summary>The same with a battle that no table has; the player's role is 1.</summary>
    public void Begin(S2CFightEnter fight, int seed)
    {
        Until(static () => Clock.Frame % Rhythm == 0);
        time.Restart();
        Clock.RestartPhysics();
        engine.Preferences.DeleteAll(); // ships remember how they have fought
        MathHelper.InitRandom(seed);
        RandomHelper.InitRandom(seed);
        RandomSource.Shared.Seed(seed);
        (fight.seed, fight.roomId) = (seed, 1);
        BattleRDataManager.Instance.SetS2CFightEnter(fight);
        Enter(fight);
    }

    /// <summary>Lets both sides fight until it is decided. They are still there then.</summary>
    /// <param name="afterFrame">What to do after each frame.</param>
    public void RunToEnd(Action? afterFrame = null)
    {
        var isDecided = false;
        void Decide() => isDecided = true;
        BattleEvents.Decided.Listen(Decide);
        while (!isDecided && BattleTimeManager.Instance.CurrentTimeF < LongestBattle)
        {
            RunFrames();
            afterFrame?.Invoke();
        }

        BattleEvents.Decided.Listen(Decide, isAdd: false);
    }

    public void RunFrames(int count = 1) => engine.RunFrames(count, Frame);

    /// <summary>Fights one battle to its end.</summary>
    /// <param name="afterFrame">What to do after each frame.</param>
    /// <returns>Who has won, after how many seconds, and a hash of all places and points.</returns>
    /// <exception cref="InvalidOperationException">The tables have no such battle.</exception>
    public string Fight(int battleId, int seed, Action? afterFrame = null)
    {
        Begin(battleId, seed);
        var hash = new BattleHash();
        RunToEnd(hash.Update + afterFrame);
        hash.Take();
        var line = string.Create(CultureInfo.InvariantCulture,
            $"battle {battleId}, seed {seed}: {BattleRDataManager.Instance.BattleResultType} after "
            + $"{BattleTimeManager.Instance.GetFightingCumulativeTime():0.0} s, hash {hash.Value:x16}");
        (ShipsLeft, AsteroidsLeft) = (DescribeShips(), DescribeAsteroids());
        var report = FightReport.Write();
        BattleRecorder.Finish(new S2CFightOver
        {
            winner = report.winner, useTime = report.useTime, lastMissionType = report.lastMissionType,
            shipEndData = report.shipEndData,
            fightPlayer = BattleRDataManager.Instance.GetS2CFightEnter()?.player ?? [],
        });
        Leave();
        return line;
    }

    public void Dispose()
    {
        Leave();
        ClientState.HaveInit = false;
        BattleTables.Close();
        FrameworkLoop.Stop();
        TimerManager.Instance.Destroy();
        TimerWraperPool.Instance.Destroy();
        EventManager.Instance.Destroy();
        engine.Dispose();
        TimeInfo.Source = TimeProvider.System;
        folder.Delete(recursive: true);
    }

    private static void Enter(S2CFightEnter fight)
    {
        var records = BattleRDataManager.Instance;
        if (!records.Init(fight.roomId))
        {
            throw new InvalidOperationException($"There is no battle {fight.battleId}.");
        }

        MonoBridge.Instance.CreateZoneScene(fight);
        var battle = BattleManager.Instance;
        battle.Init();
        BattleCameraManager.Instance.SetCameraEnabled(false); // nobody looks on
        foreach (var ship in SPManager.Instance.GetSPs(records.m_ownSideCampId) ?? [])
        {
            ship.SetIsAutoTriggerTacticalDevice(true);
        }

        // Nobody waits for a loading screen or draws up ships.
        battle.ChangeState(BattleManagerStateIdEnum.LoadComplete, true);
        battle.ChangeState(BattleManagerStateIdEnum.OpeningEnd, true);
        if (battle.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            ProcessorManager.Instance.PreparedEnd();
        }
    }

    /// <summary>Ends a battle, wherever it stands.</summary>
    public static void Leave()
    {
        MonoBridge.Instance.DisposeZoneScene();
        BattleManager.Instance.Destroy();
    }

    /// <summary>No time passes for what loads, however long it takes.</summary>
    private void Until(Func<bool> condition)
    {
        var hasCome = SpinWait.SpinUntil(() =>
        {
            engine.RunFrames(1, 0);
            return condition();
        }, longestWait);
        if (!hasCome)
        {
            throw new IOException($"The tables of battles can't be loaded into {folder.FullName}.");
        }
    }

    private void Update()
    {
        time.Step(Clock.Delta);
        FrameworkLoop.Update();
        FrameOptimizeManager.Instance.Update();
        EventManager.Instance.Update();
        TimerManager.Instance.Update();
        BattleManager.Instance.Update();
        FrameworkLoop.LogicUpdate();
        FrameworkLoop.LateUpdate();
        BattleManager.Instance.LateUpdate();
    }
}
