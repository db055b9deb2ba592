using System.Globalization;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Runs battles automatically as fast as possible, without window, UI and network. Both sides are controlled by the AI.
/// Deterministic for a given seed.
/// </summary>
public sealed partial class SeededBattle : System.IDisposable
{
    private const long RoleId = 1;
    private const double Frame = 1.0 / 30;

    /// <summary>Time limit in seconds of battle time, after which the battle is a draw.</summary>
    private const float MaxBattleSeconds = 3600;

    /// <summary>
    /// Battles start at a frame number divisible by this, because some code runs every 7th or 16th frame. Otherwise results
    /// would depend on earlier battles.
    /// </summary>
    private const int Rhythm = 16 * 7;

    /// <summary>Timeout for loading. Loading never ends if the disk is full.</summary>
    private static readonly TimeSpan maxLoadingTime = TimeSpan.FromMinutes(1);

    private readonly DirectoryInfo folder;
    private readonly SteppedTimeProvider simulatedTime = new();
    private readonly EngineHost engine;

    /// <param name="package">Application folder with the content, such as out/content/app.</param>
    /// <param name="cacheFolder">Folder for temporary files. Null uses the system's temporary folder.</param>
    /// <exception cref="IOException">The temporary files can't be created.</exception>
    public SeededBattle(string package, string? cacheFolder = null)
    {
        folder = cacheFolder is null ? Directory.CreateTempSubdirectory("fleet-battle-")
            : Directory.CreateDirectory(Path.Combine(cacheFolder, $"{Guid.NewGuid():N}"));
        TimeInfo.Source = simulatedTime;
        engine = new EngineHost(BattleTables.CreateServices(Folders.CreateSubfolders(folder.FullName), package));
        engine.AddSystem(FramePhase.Update, Update);
        EventManager.Instance.Init();
        TimerWraperPool.Instance.Init();
        TimerManager.Instance.Init();
        BattleTables.OpenWithWorld(RoleId, Until);
        ClientState.IsInitialized = true; // objects only return to their pools while this is set
    }

    /// <summary>Simulated player input, for battles that are run frame by frame.</summary>
    public HeadlessInput Input => (HeadlessInput)engine.Services.Input;

    /// <summary>Battle ids of the star map's missions, in the order in which they are played.</summary>
    public static IReadOnlyList<int> Missions { get; } = [.. Fights.Order];

    public static bool HasBattle(int battleId) => FightTables.Battles.Exists(row => row.battleId == battleId);

    /// <summary>Starts a battle in which the AI controls both sides.</summary>
    /// <exception cref="InvalidOperationException">The tables don't contain the battle.</exception>
    public void Begin(int battleId, int seed)
    {
        using var store = new Store(null);
        Begin(FightBuilder.Build(new Player(RoleId, store, null), new C2SFightEnter { battleId = battleId }), seed);
    }

    /// <summary>Starts a battle with all ships and captains that a player has at this point.</summary>
    /// <param name="levels">Levels of each ship and of its devices, in the order of the ships. Missing ones are 1.</param>
    public void Begin(int battleId, int seed, IReadOnlyList<(int Ship, int Devices)> levels)
    {
        using var store = new Store(null);
        var player = new Player(RoleId, store, null);
        Fights.GiveMissedAwards(player, battleId);
        var bag = player.GetData<BagInfo>();
        foreach (var (ship, level) in bag.spaceship.Zip(levels))
        {
            ship.level = level.Ship;
            bag.device.FindAll(device => device.spaceshipId == ship.id).ForEach(device => device.level = level.Devices);
        }

        foreach (var ship in bag.spaceship)
        {
            if (!bag.captain.Exists(captain => captain.spaceshipId == ship.id)
                && bag.captain.Find(static captain => captain.spaceshipId == 0) is { } freeCaptain)
            {
                (freeCaptain.spaceshipId, freeCaptain.posId) = (ship.id, ship.captainPos[0].id);
                ship.captainPos[0].captainId = freeCaptain.id;
            }
        }

        Fleets.Find(player, 0).pos =
            [.. bag.spaceship.Select(static (ship, index) => new FleetPos { id = index + 1, spaceshipId = ship.id })];
        Begin(FightBuilder.Build(player, new C2SFightEnter { battleId = battleId }), seed);
    }

    /// <summary>Starts a battle from a message. The player's role id must be 1.</summary>
    public void Begin(S2CFightEnter fight, int seed)
    {
        Until(static () => Clock.Frame % Rhythm == 0);
        simulatedTime.Restart();
        Clock.RestartPhysics();
        engine.Preferences.DeleteAll(); // ships save their tactical settings
        MathHelper.InitRandom(seed);
        RandomHelper.InitRandom(seed);
        RandomSource.Shared.SetSeed(seed);
        (fight.seed, fight.roomId) = (seed, 1);
        BattleRDataManager.Instance.SetS2CFightEnter(fight);
        Enter(fight);
    }

    /// <summary>Runs the battle until it is decided. The ships still exist afterwards.</summary>
    /// <param name="afterFrame">Called after each frame.</param>
    public void RunToEnd(Action? afterFrame = null)
    {
        var isDecided = false;
        void OnDecided() => isDecided = true;
        BattleEvents.BattleDecided.Listen(OnDecided);
        while (!isDecided && BattleTimeManager.Instance.CurrentTimeF < MaxBattleSeconds)
        {
            RunFrames();
            afterFrame?.Invoke();
        }

        BattleEvents.BattleDecided.Listen(OnDecided, isAdd: false);
    }

    public void RunFrames(int count = 1) => engine.RunFrames(count, Frame);

    /// <summary>Runs a battle to its end.</summary>
    /// <param name="afterFrame">Called after each frame.</param>
    /// <returns>Winner, duration in seconds, and a hash of all positions and hit points.</returns>
    /// <exception cref="InvalidOperationException">The tables don't contain the battle.</exception>
    public string RunBattle(int battleId, int seed, Action? afterFrame = null)
    {
        Begin(battleId, seed);
        var hash = new BattleHash();
        RunToEnd(hash.Update + afterFrame);
        hash.AddBattleState();
        var summary = string.Create(CultureInfo.InvariantCulture,
            $"battle {battleId}, seed {seed}: {BattleRDataManager.Instance.BattleResultType} after "
            + $"{BattleTimeManager.Instance.GetFightingCumulativeTime():0.0} s, hash {hash.Value:x16}");
        (FinalShips, FinalAsteroids) = (GetShipStates(), GetAsteroidStates());
        var report = FightReportFactory.Create();
        var fight = BattleRDataManager.Instance.GetS2CFightEnter()!;
        BattleRecorder.Finish(new S2CFightOver
        {
            winner = report.winner, useTime = report.useTime, lastMissionType = report.lastMissionType,
            shipEndData = Fights.CreateShipResults(fight, report.shipEndData), fightPlayer = fight.player,
        });
        EndBattle();
        return summary;
    }

    public void Dispose()
    {
        EndBattle();
        ClientState.IsInitialized = false;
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
        var battleData = BattleRDataManager.Instance;
        if (!battleData.Init(fight.roomId))
        {
            throw new InvalidOperationException($"Unknown battle {fight.battleId}.");
        }

        MonoBridge.Instance.CreateZoneScene(fight);
        var battleManager = BattleManager.Instance;
        battleManager.Init();
        BattleCameraManager.Instance.SetCameraEnabled(false); // nothing is displayed
        foreach (var ship in SPManager.Instance.GetSPs(battleData.m_ownSideCampId) ?? [])
        {
            ship.SetIsAutoTriggerTacticalDevice(true);
        }

        // Skip the loading screen and the positioning of ships.
        battleManager.ChangeState(BattleManagerStateIdEnum.LoadComplete, true);
        battleManager.ChangeState(BattleManagerStateIdEnum.OpeningEnd, true);
        if (battleManager.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            ProcessorManager.Instance.PreparedEnd();
        }
    }

    /// <summary>Ends the current battle in any state.</summary>
    public static void EndBattle()
    {
        MonoBridge.Instance.DisposeZoneScene();
        BattleManager.Instance.Destroy();
    }

    /// <summary>Waits for a condition, such as the end of loading, without advancing the game time.</summary>
    private void Until(Func<bool> condition)
    {
        var isMet = SpinWait.SpinUntil(() =>
        {
            engine.RunFrames(1, 0);
            return condition();
        }, maxLoadingTime);
        if (!isMet)
        {
            throw new IOException($"The battle tables can't be loaded into {folder.FullName}.");
        }
    }

    private void Update()
    {
        simulatedTime.Advance(Clock.Delta);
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
