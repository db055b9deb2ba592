/*
 * Plays a real battle in a window and measures its frames in several configurations. Begin brings
 * the game from login to close combat, and the measuring methods then share that one running game,
 * so their order matters. MeasureFrames and MeasureAids run while the battle moves and alternate
 * between configurations, keeping the least cost of each. Run then stops battle time for
 * MeasureHits and MeasureField, which need a still scene. Measure supplies the per-frame costs for
 * the first two.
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
public sealed class DrawnBattleBenchmark : IBenchmark
{
    private const double Frame = 1.0 / Fleets.FramesPerSecond;
    private const int Turns = 8;
    private const int FramesPerTurn = 30;
    private const float SeesAll = 900f;

    /// <summary>
    /// Ten ships per side make the 20 in the result names. Ship classes repeat to fill the lists.
    /// </summary>
    private static readonly int[] own = [2001, 2002, 2011, 2012, 2021, 2022, 2031, 2001, 2011, 2021];
    private static readonly int[] enemies = [2101, 2102, 2103, 2101, 2102, 2103, 2101, 2102, 2103, 2101];

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("a drawn battle", "not measured: run ./play first");
            return;
        }

        try
        {
            using var game = new GameRig(static folders => DesktopServices.Create(folders, "battle"));
            Begin(game);
            MeasureFrames(table, game.Engine);
            MeasureAids(table, game.Engine);
            // Time stops only here, because the measurements above are meant to see the battle in
            // motion.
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
    private static void Begin(GameRig game)
    {
        game.SeeLogin();
        game.LogIn(Frame * 3);
        // The scene after login has to be ready before a battle is loaded.
        game.Until(static () => CSharpCallLuaPort.Instance.IsCurScenePrepaired(), Frame);
        var fight = TestFights.BuildFleetBattle(own, enemies, CSharpCallLuaPort.Instance.GetRoleId());
        fight.roomId = 1;
        // The fight data is handed over before LoadBattle asks for the battle by the same room id.
        BattleLoadManager.Instance.SetS2CFightEnter(fight);
        BattleLoadManager.Instance.LoadBattle(fight.roomId);
        Await(BattleManagerStateIdEnum.Prepare);
        // Preparation is ended by hand as soon as the battle reaches that state; the wait that
        // follows confirms that fighting has begun.
        ProcessorManager.Instance.PreparedEnd();
        Await(BattleManagerStateIdEnum.Fighting);
        BattleCameraManager.Instance.SetParam(default, SeesAll, 0f);
        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId) ?? [])
        {
            ship.SetIsAutoTriggerTacticalDevice(true);
        }

        // This runs 10 * 30 = 300 frames of 1/30 s each, so 10 simulated seconds bring the fleets
        // into range.
        game.Engine.RunFrames(Fleets.Approach * Fleets.FramesPerSecond, Frame);

        void Await(BattleManagerStateIdEnum state) => game.Until(() => BattleManager.Instance.IsInState(state), Frame);
    }

    /// <summary>Measures frames with and without the HUD in turn, so that both see the same stages of the battle.</summary>
    private static void MeasureFrames(ResultTable table, EngineHost engine)
    {
        // Starting from the largest possible values lets the first measurement replace them.
        var (whole, bare) = (Cost.Most, Cost.Most);
        for (var i = 0; i < Turns; i++)
        {
            whole = Cost.Least(whole, Measure(engine));
            UIManagerCS.Instance.CloseCS(PanelIdEnum.Battle);
            bare = Cost.Least(bare, Measure(engine));
            // Reopening the panel restores the state for the next turn, and after the last turn
            // leaves it open for MeasureAids and MeasureHits.
            UIManagerCS.Instance.OpenCS(PanelIdEnum.Battle, isAsync: false);
        }

        table.Add(
            "a frame of a fight of 20 ships, everything drawn",
            $"{whole.Time:0.0} ms, {whole.Processor:0.0} ms of all processors, {whole.DrawCalls} draw calls, "
            + $"{whole.Bytes} bytes allocated",
            $"at most {1000 * Frame:0} ms");
        // Both values come from separate minima, so they compare the cheapest stretch with the
        // panel to the cheapest without it.
        table.Add(
            "the panel over it, against the same fight without",
            $"{whole.Processor / bare.Processor:0.00} x, {whole.DrawCalls - bare.DrawCalls} draw calls");
    }

    /// <summary>Measures the developer tools: the panel with a ship selected, and the outlines of all colliders.</summary>
    private static void MeasureAids(ResultTable table, EngineHost engine)
    {
        // The panel is measured with a ship selected. If there is no list of ships, id 0 is passed
        // instead.
        SPSelectManager.Instance.SetOneSelectedSP(
            SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)?[0].EntityId ?? 0);
        var (without, panel, outlines) = (Cost.Most, Cost.Most, Cost.Most);
        for (var i = 0; i < Turns; i++)
        {
            // Each turn measures three steps: no tools, the panel, then the panel with outlines.
            // Destroying the tools at the end makes the next turn start without them.
            without = Cost.Least(without, Measure(engine));
            DeveloperTools.Add();
            panel = Cost.Least(panel, Measure(engine));
            var tools = SceneObject.Find("Developer")!;
            tools.GetComponent<UnitOutlines>()!.Enabled = true;
            outlines = Cost.Least(outlines, Measure(engine));
            EngineObject.DestroyNow(tools);
        }

        Add("the same fight for a developer, against without", panel);
        Add("with the outlines of all that can be hit", outlines);

        // The leading ratio compares processor time, while the milliseconds in brackets are
        // elapsed time, so the two need not agree.
        void Add(string name, in Cost cost) => table.Add(
            name, $"{cost.Processor / without.Processor:0.00} x  ({cost.Time:0.0} ms / {without.Time:0.0} ms), "
                + $"{cost.Bytes - without.Bytes} bytes", "at most 1.1 x");
    }

    /// <summary>The battle is paused, so all allocations are the HUD's.</summary>
    private static void MeasureHits(ResultTable table, EngineHost engine)
    {
        // The list is read once, outside the measured action. It must hold at least one ship,
        // because the action takes a remainder by its count.
        var ships = SPManager.Instance.GetAllAliveSPs() ?? [];
        var frame = 0;
        table.Allocation(
            "allocated by the panel while a ship is hit in every frame", () =>
            {
                // The counter moves to another ship and another kind of damage in each frame. The
                // remainder keeps the kind below StateText, which itself is never used.
                var kind = (DamageMsgEffectEnum)(++frame % (int)DamageMsgEffectEnum.StateText);
                ProcessorManager.Instance.TriggerAddDamage(
                    ships[frame % ships.Count].EntityId, frame, kind, Vector3.Zero, isRestrict: false);
                engine.RunFrames(1, Frame);
            });
    }

    private static Cost Measure(EngineHost engine)
    {
        // Ten unmeasured frames let the effects of opening or closing a panel settle before
        // counting starts.
        engine.RunFrames(FramesPerTurn / 3, Frame);
        // Processor time covers all threads of the process and can exceed the elapsed time,
        // whereas the bytes below count this thread alone.
        var (start, processor) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        engine.RunFrames(FramesPerTurn, Frame);
        // Times and bytes are averages over 30 frames, and the integer division turns fewer than
        // 30 bytes into 0. The draw calls are not averaged but read once, after the last frame.
        return new Cost(
            Stopwatch.GetElapsedTime(start).TotalMilliseconds / FramesPerTurn,
            (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / FramesPerTurn,
            (GC.GetAllocatedBytesForCurrentThread() - bytes) / FramesPerTurn, Graphics.DrawCallCount);
    }

    /// <summary>The battle is paused, so both sides draw the same.</summary>
    private static void MeasureField(ResultTable table, EngineHost engine)
    {
        // The bare draws contain no HUD, so the engine must not draw it either. The panel stays
        // closed, as nothing is measured after this.
        UIManagerCS.Instance.CloseCS(PanelIdEnum.Battle);
        var bare = new BareField(engine, Camera.All.First(static camera => camera.Name == "BattleCamera"));
        table.Ratio(
            $"the field with {bare.Count} things, against bare draws of them", null, () => engine.RunFrames(1, Frame),
            bare.DrawFrame, rounds: 60);
    }

    private readonly record struct Cost(double Time, double Processor, long Bytes, int DrawCalls)
    {
        public static Cost Most => new(double.MaxValue, double.MaxValue, long.MaxValue, int.MaxValue);

        /// <summary>
        /// Each field takes its own minimum, so one result can combine figures from different
        /// turns. This filters out disturbances that hit only some of them.
        /// </summary>
        public static Cost Least(in Cost a, in Cost b) => new(
            Math.Min(a.Time, b.Time), Math.Min(a.Processor, b.Processor), Math.Min(a.Bytes, b.Bytes),
            Math.Min(a.DrawCalls, b.DrawCalls));
    }
}
