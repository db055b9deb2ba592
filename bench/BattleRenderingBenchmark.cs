/*
 * Plays a real battle in a window and measures it in stages that build on each other. StartBattle
 * brings the fleets into close combat; the frame and developer tool measurements then run on the
 * moving battle, and the hit and field measurements on the paused one. The HUD panel must be open
 * until the last stage, which closes it for good. Timings go through MeasureFrameCost, and the
 * best of several rounds is kept in a FrameCost.
 */
using System.Diagnostics;
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;
using FleetEngine.Desktop;

namespace FleetClient.Bench;

/// <summary>
/// Renders a battle of 20 ships as a player sees it: whole frames, the cost of the HUD, and the battlefield against plain
/// draw calls for the same objects. Needs the built content and a display.
/// </summary>
public sealed class BattleRenderingBenchmark : IBenchmark
{
    /// <summary>
    /// Seconds that each frame advances the game. It is also the time budget: at 30 frames per
    /// second, 33 ms.
    /// </summary>
    private const double Frame = 1.0 / Fleets.FramesPerSecond;
    private const int Rounds = 8;
    private const int FramesPerRound = 30;
    private const float OverviewZoom = 900f;

    /// <summary>
    /// Ten ships a side make the 20 ships named in the results.
    /// </summary>
    private static readonly int[] playerShipClasses = [2001, 2002, 2011, 2012, 2021, 2022, 2031, 2001, 2011, 2021];
    private static readonly int[] enemyShipClasses = [2101, 2102, 2103, 2101, 2102, 2103, 2101, 2102, 2103, 2101];

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("a drawn battle", "not measured: run ./play first");
            return;
        }

        try
        {
            // Leaving the try block disposes the game, also when there is no display. Rows added
            // before an exception stay in the table.
            using var game = new GameRig(static folders => DesktopServices.Create(folders, "battle"));
            StartBattle(game);
            MeasureFrames(table, game.Engine);
            MeasureDeveloperTools(table, game.Engine);
            // Stops the battle after the measurements that need it moving. From here on frames are
            // alike, so allocations and draw calls can be compared.
            BattleTimeManager.Instance.SetTimeScale(0f);
            MeasureHits(table, game.Engine);
            MeasureField(table, game.Engine);
        }
        catch (NoDisplayException)
        {
            table.Add("a drawn battle", "skipped: there is no display");
        }
    }

    /// <summary>Logs in, loads the battle, and returns when the fleets are in close combat.</summary>
    private static void StartBattle(GameRig game)
    {
        game.WaitForLogin();
        game.LogIn(Frame * 3);
        game.WaitUntil(static () => CSharpCallLuaPort.Instance.IsCurScenePrepaired(), Frame);
        var fight = TestFights.BuildFleetBattle(playerShipClasses, enemyShipClasses, CSharpCallLuaPort.Instance.GetRoleId());
        fight.roomId = 1;
        BattleLoadManager.Instance.SetS2CFightEnter(fight);
        // Takes the same room id that was put into the fight above, so both refer to one battle.
        BattleLoadManager.Instance.LoadBattle(fight.roomId);
        WaitForState(BattleManagerStateIdEnum.Prepare);
        ProcessorManager.Instance.PreparedEnd();
        WaitForState(BattleManagerStateIdEnum.Fighting);
        BattleCameraManager.Instance.SetParam(default, OverviewZoom, 0f);
        // A missing list of ships counts as empty, and then no ship is switched to automatic
        // devices.
        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
        {
            ship.SetIsAutoTriggerTacticalDevice(true);
        }

        // Lets the fleets close in, so that the measurements start in the thick of the fight.
        game.Engine.RunFrames(Fleets.Approach * Fleets.FramesPerSecond, Frame);

        void WaitForState(BattleManagerStateIdEnum state) => game.WaitUntil(() => BattleManager.Instance.IsInState(state), Frame);
    }

    /// <summary>Measures frames with and without the HUD in turn, so that both see the same stages of the battle.</summary>
    private static void MeasureFrames(ResultTable table, EngineHost engine)
    {
        // Starting from the highest values lets the first round replace them all.
        var (withPanel, withoutPanel) = (FrameCost.Max, FrameCost.Max);
        for (var i = 0; i < Rounds; i++)
        {
            withPanel = FrameCost.Min(withPanel, MeasureFrameCost(engine));
            UIManagerCS.Instance.CloseCS(PanelIdEnum.Battle);
            withoutPanel = FrameCost.Min(withoutPanel, MeasureFrameCost(engine));
            // Opened synchronously, so that the panel is there for the next round and, after the
            // last one, for the stages that follow.
            UIManagerCS.Instance.OpenCS(PanelIdEnum.Battle, isAsync: false);
        }

        table.Add(
            "a frame of a fight of 20 ships, everything drawn",
            $"{withPanel.Time:0.0} ms, {withPanel.CpuTime:0.0} ms of all processors, {withPanel.DrawCalls} draw calls, "
            + $"{withPanel.AllocatedBytes} bytes allocated",
            $"at most {1000 * Frame:0} ms");
        table.Add(
            "the panel over it, against the same fight without",
            $"{withPanel.CpuTime / withoutPanel.CpuTime:0.00} x, {withPanel.DrawCalls - withoutPanel.DrawCalls} draw calls");
    }

    /// <summary>Measures the developer tools: the panel with a ship selected, and the outlines of all colliders.</summary>
    private static void MeasureDeveloperTools(ResultTable table, EngineHost engine)
    {
        // Selects the first own ship, or entity 0 if there is no list of own ships.
        SPSelectManager.Instance.SetOneSelectedSP(
            SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)?[0].EntityId ?? 0);
        var (withoutTools, withPanel, withOutlines) = (FrameCost.Max, FrameCost.Max, FrameCost.Max);
        // The three states are measured in each round, so that the battle's progress affects them
        // alike. The outlines come on top of the panel, so their cost includes the panel's.
        for (var i = 0; i < Rounds; i++)
        {
            withoutTools = FrameCost.Min(withoutTools, MeasureFrameCost(engine));
            DeveloperTools.Add();
            withPanel = FrameCost.Min(withPanel, MeasureFrameCost(engine));
            // The object exists only after DeveloperTools.Add, and is destroyed at once below, so
            // the next round starts without tools.
            var developerTools = SceneObject.Find("Developer")!;
            developerTools.GetComponent<UnitOutlines>()!.Enabled = true;
            withOutlines = FrameCost.Min(withOutlines, MeasureFrameCost(engine));
            EngineObject.DestroyNow(developerTools);
        }

        AddRatio("the same fight for a developer, against without", withPanel);
        AddRatio("with the outlines of all that can be hit", withOutlines);

        // Both ratios are against the state without tools: 11 ms of processor time against 10 ms
        // gives 1.10 x, right at the limit.
        void AddRatio(string name, in FrameCost cost) => table.Add(
            name, $"{cost.CpuTime / withoutTools.CpuTime:0.00} x  ({cost.Time:0.0} ms / {withoutTools.Time:0.0} ms), "
                + $"{cost.AllocatedBytes - withoutTools.AllocatedBytes} bytes", "at most 1.1 x");
    }

    /// <summary>The battle is paused, so all allocations are the HUD's.</summary>
    private static void MeasureHits(ResultTable table, EngineHost engine)
    {
        // Fetched once, outside the measured action, so the list itself doesn't count. At least
        // one ship must be alive, since the index is taken modulo the count.
        var ships = SPManager.Instance.GetAllAliveSPs() ?? [];
        var frame = 0;
        table.MeasureAllocation(
            "allocated by the panel while a ship is hit in every frame", () =>
            {
                // Cycles through the damage types below StateText, and through the ships with the
                // same counter: with 20 ships, frame 21 hits ship 1.
                var damageType = (DamageMsgEffectEnum)(++frame % (int)DamageMsgEffectEnum.StateText);
                ProcessorManager.Instance.TriggerAddDamage(
                    ships[frame % ships.Count].EntityId, frame, damageType, Vector3.Zero, isRestrict: false);
                engine.RunFrames(1, Frame);
            });
    }

    private static FrameCost MeasureFrameCost(EngineHost engine)
    {
        // Ten unmeasured frames let the panel or tools settle after being switched on or off.
        engine.RunFrames(FramesPerRound / 3, Frame);
        // Processor time covers all threads of the process and can exceed the elapsed time: 300 ms
        // elapsed and 600 ms of processor time over 30 frames give 10 ms and 20 ms. Allocations
        // cover this thread alone, and the draw call count is read once at the end, not averaged.
        var (startTime, cpuTimeBefore) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        engine.RunFrames(FramesPerRound, Frame);
        return new FrameCost(
            Stopwatch.GetElapsedTime(startTime).TotalMilliseconds / FramesPerRound,
            (Environment.CpuUsage.TotalTime - cpuTimeBefore).TotalMilliseconds / FramesPerRound,
            (GC.GetAllocatedBytesForCurrentThread() - bytesBefore) / FramesPerRound, Graphics.DrawCallCount);
    }

    /// <summary>The battle is paused, so both sides draw the same.</summary>
    private static void MeasureField(ResultTable table, EngineHost engine)
    {
        // Must come before the baseline is built, because that records what the frame draws.
        // Nothing reopens the panel, so this stage has to be the last.
        UIManagerCS.Instance.CloseCS(PanelIdEnum.Battle);
        var baseline = new BattlefieldBaseline(engine, Camera.All.First(static camera => camera.Name == "BattleCamera"));
        table.MeasureRatio(
            $"the field with {baseline.Count} things, against bare draws of them", null, () => engine.RunFrames(1, Frame),
            baseline.DrawFrame, rounds: 60);
    }

    /// <summary>
    /// Costs of one frame; times are in milliseconds.
    /// </summary>
    private readonly record struct FrameCost(double Time, double CpuTime, long AllocatedBytes, int DrawCalls)
    {
        public static FrameCost Max => new(double.MaxValue, double.MaxValue, long.MaxValue, int.MaxValue);

        /// <summary>
        /// Takes the minimum of each value separately, so the result can mix rounds: 10 ms with 30
        /// ms of processor time and 12 ms with 25 ms give 10 ms and 25 ms.
        /// </summary>
        public static FrameCost Min(in FrameCost a, in FrameCost b) => new(
            Math.Min(a.Time, b.Time), Math.Min(a.CpuTime, b.CpuTime), Math.Min(a.AllocatedBytes, b.AllocatedBytes),
            Math.Min(a.DrawCalls, b.DrawCalls));
    }
}
