/*
 * Builds and tears down the battle world that tests run in. The constructor opens the battle
 * tables, fills the start message with two ships, lets the caller change it and only then creates
 * the zone scene from it. Tests add units by entity id through AddShip and advance time with Step.
 * The static members read process-wide singletons, so they depend on a rig being open.
 */
using FleetClient.LocalServer;
using Orv;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>
/// The battle world of a test battle. Ships 1 (the player's) and 2 (the computer's) are in the start message, but not yet in the
/// world.
/// </summary>
internal sealed class WorldRig : System.IDisposable
{
    private readonly TestHost host =
        TestHost.Create(static folders => BattleTables.CreateServices(folders, Boot.SampleContent.Package));

    public WorldRig(Action<S2CFightEnter>? configureFight = null)
    {
        EventManager.Instance.Init();
        // The wait callback drives the framework loop itself before each check, so loading that
        // needs frames can finish while the constructor blocks.
        BattleTables.OpenWithWorld(BattleRig.LocalPlayerId, condition => host.WaitUntil(() =>
        {
            FrameworkLoop.Update();
            FrameworkLoop.LogicUpdate();
            return condition();
        }));
        Fight.ship.AddRange([CreateShip(1, 101, 2001), CreateShip(2, 201, 2101)]);
        (Fight.ship[0].@base!.ownerId, Fight.ship[1].groupId, Fight.ship[1].groupOrder) = (BattleRig.LocalPlayerId, 1, 1);
        configureFight?.Invoke(Fight);
        Door.CreateZoneScene(Fight);
    }

    public TestHost Host => host;

    public S2CFightEnter Fight { get; } = BattleRig.CreateFight();

    public static MonoBridge Door => MonoBridge.Instance;

    public static Scene World => Game.BattleScene!;

    public static UnitComponent Units => World.GetComponent<UnitComponent>()!;

    public static Unit AddShip(int id)
    {
        Door.CreateUnit(id, EntityType.Orv_Spaceship);
        return Units.Get(id)!;
    }

    public static PB.Attribute New(AttributeTypeEnum type, int value) => new() { id = (int)type, value = value };

    /// <summary>Runs logic steps only, without engine frames.</summary>
    public static void Step(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            CodeLoader.Instance.FixedUpdate?.Invoke();
        }
    }

    public void Dispose()
    {
        // Roughly the reverse of the setup: the scene goes first, while its tables and events
        // still exist, and the host last.
        Door.DisposeZoneScene();
        BattleTables.Close();
        FrameworkLoop.Stop();
        EventManager.Instance.Destroy();
        vorpack.Versions.Clear();
        host.Dispose();
    }

    /// <summary>
    /// Muzzle ids start at 100 times the ship's id: ship 1 gets 100 to 119, ship 2 gets 200 to 219,
    /// so they don't collide.
    /// </summary>
    private static FightShip CreateShip(int id, int camp, int defineId) =>
        new()
        {
            @base = new FightObject { entityId = id, campId = camp, defineId = defineId },
            muzzle = [.. Enumerable.Range(100 * id, 20).Select(static muzzleId => new FightMuzzle { entityId = muzzleId })],
        };
}
