/*
 * Measures opening a dungeon map of 200 planets without a server, by handing a prepared enter
 * message to the data manager and initialising the map. The baseline creates the same number of
 * planet models through the resource manager. Both are followed by CloseMap, which removes
 * whatever either one left. The same cycle of opening and closing, repeated 100 times, then shows
 * how much memory remains.
 */
using FleetEngine;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient.Bench;

/// <summary>
/// Time to open a dungeon map, from the server's message until all objects are visible (baseline: only instantiate the
/// models), and memory left behind. Needs the built content; runs without a window.
/// </summary>
public sealed class MapsOpeningBenchmark : IBenchmark
{
    private const int Planets = 200;
    private const int Openings = 100;
    private const int IronWorldId = 11101;
    private const int RubbleBeltId = 12001;

    /// <summary>
    /// Built once and used for each opening, so making the message is not part of the measured
    /// time.
    /// </summary>
    private static readonly S2CDungeonEnter enterMessage = CreateEnterMessage();
    /// <summary>
    /// Filled only by the baseline; CloseMap destroys and clears it.
    /// </summary>
    private readonly List<SceneObject?> models = [];

    private static string Model => DungeonElementCategory.Instance!.Get(IronWorldId)!.model!;

    public void Run(ResultTable table)
    {
        if (!GameRig.HasContent)
        {
            table.Add("maps", "not measured: run ./play first");
            return;
        }

        using var game = new GameRig();
        game.WaitForLogin();
        game.LogIn();
        // Loaded up front, so that reading these tables does not count towards the first opening.
        foreach (var tableType in new[] { typeof(DungeonTemplateCategory), typeof(DungeonElementCategory) })
        {
            ConfigComponent.Instance!.LoadConfig(tableType);
        }

        table.MeasureRatio(
            $"opening a map of {Planets} planets, against making their models", 2, Open, CreateModels, 12, () => CloseMap(game));
        Open();
        game.Engine.RunFrames(10);
        // Only the map's own two update steps are measured here, not a whole engine frame.
        table.MeasureAllocation("a frame of it", static () =>
        {
            DungeonManager.Instance.Update();
            DungeonManager.Instance.LateUpdate();
        });
        CloseMap(game);
        MeasureMemory(table, game);
    }

    private void MeasureMemory(ResultTable table, GameRig game)
    {
        var initialMemory = 0L;
        for (var i = 1; i <= Openings; i++)
        {
            Open();
            CloseMap(game);
            // The first three openings may fill caches that stay, so the reference is taken after
            // the third. The growth therefore covers the 97 openings after it.
            initialMemory = i == 3 ? GC.GetTotalMemory(forceFullCollection: true) : initialMemory;
        }

        var growth = GC.GetTotalMemory(forceFullCollection: true) - initialMemory;
        table.Add(
            $"memory after {Openings} openings, against that after 3",
            $"{growth / 1024.0:+0;-0} KB of {initialMemory / 1024.0:0} KB", "no more");
    }

    /// <summary>
    /// Creates all planets without rendering frames in between, so that only the map's own work is measured.
    /// </summary>
    private static void Open()
    {
        new SceneObject("BattleCamera").AddComponent<Camera>();
        DungeonRDataManager.Instance.SetS2CDungeonEnter(enterMessage);
        DungeonRDataManager.Instance.Init();
        DungeonManager.Instance.Init();
        // Planets get the ids 1 to 200, and the last one stands for all. Ticking the queue
        // directly makes it work through them without frames. The loop also ends at once if that
        // id is missing or is no planet, so it cannot hang on a map that failed to build.
        while (DEntityManager.Instance.Get(Planets) is DungeonPlanet { IsVisible: false })
        {
            UpdateTickQueueHandler.Update();
        }
    }

    /// <summary>
    /// The birth id is 201, one past the planets, so it matches none of them. Planets lie in rows
    /// of 20: number 1 is at (-810, -900) and number 200 at (-900, 900).
    /// </summary>
    private static S2CDungeonEnter CreateEnterMessage()
    {
        var message = new S2CDungeonEnter
        {
            map = new DungeonMap { templateId = RubbleBeltId, length = 2000, width = 2000 }, birthEntityId = Planets + 1,
        };
        for (var i = 1; i <= Planets; i++)
        {
            message.map.elements.Add(new DungeonMapElement
            {
                entityId = i, defineId = IronWorldId, type = MapEntityType.RESOURCE,
                pos = new DungeonPos { x = i % 20 * 90 - 900, y = i / 20 * 180 - 900 },
            });
        }

        return message;
    }

    /// <summary>
    /// Uses the same model name as the planets of the message, so both sides of the ratio create
    /// equal objects.
    /// </summary>
    private void CreateModels()
    {
        for (var i = 0; i < Planets; i++)
        {
            models.Add(
                DungeonResManager.Instance.GetResGOInstanceByRN(Model, ResPathTypeEnum.DungeonPlanet, isFoe: false));
        }
    }

    /// <summary>
    /// Serves both sides of the ratio: after Open the model list is empty, and after CreateModels
    /// there is only the list to remove. The two frames let the engine finish the removal outside
    /// the timed part.
    /// </summary>
    private void CloseMap(GameRig game)
    {
        DungeonManager.Instance.Destroy();
        models.ForEach(static model => EngineObject.Destroy(model));
        models.Clear();
        game.Engine.RunFrames(2);
    }
}
