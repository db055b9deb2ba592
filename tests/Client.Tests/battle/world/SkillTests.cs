/*
 * Triggers devices from the sample game's configuration and checks which bullets, satellites or
 * movements result. Ship 1 acts and ship 2, 200 units ahead, is the target. TriggerDevice prepares
 * as many bullet ids as the device needs and passes them to the battle door, as the judge would.
 * GetBulletSteps then advances the world and reports when bullets appeared, which most timing
 * checks rely on. Remaining tests cover the loading of skill data and the conversion of times to
 * frames.
 */
using System.Numerics;
using System.Text;
using System.Text.Json;
using Orv;
using Orv.Config;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Projectiles and effects that the sample game's devices create.</summary>
public sealed class SkillTests : System.IDisposable
{
    private const int TorpedoTube = 1004;
    /// <summary>
    /// An emitter id, used as the next emitter of a torpedo, not a device id.
    /// </summary>
    private const int Warhead = 210204;
    private const int PointDefence = 1006;
    private const int PulseLaser = 1001;
    private const int MainGun = 1101;
    private const int MissileStorm = 1103;
    private const int PointJump = 1206;
    private const int SentrySatellite = 1106;

    /// <summary>
    /// Initialisers run from top to bottom, so the rig has set up the world before the ships are
    /// added to it.
    /// </summary>
    private readonly WorldRig rig = new();
    private readonly Unit ship = WorldRig.AddShip(1);
    private readonly Unit target = WorldRig.AddShip(2);
    /// <summary>
    /// Increased before each use, so the first bullet of a test has id 5001.
    /// </summary>
    private int lastBulletId = 5000;

    public SkillTests()
    {
        WorldRig.Door.RefreshUnitPos(1, Vector3.Zero, Quaternion.Identity);
        WorldRig.Door.RefreshUnitPos(2, new Vector3(0, 0, 200), Quaternion.Identity);
    }

    private SkillComponent Skills => ship.GetComponent<SkillComponent>()!;

    [Fact]
    public void WeaponFiresBulletsAtItsInterval()
    {
        TriggerDevice(PointDefence);

        Assert.Equal([1, 4, 7, 10], GetBulletSteps(40));
        // After the last bullet has ended, the timeline, the cached bullets and the emitters must
        // all be released, or they would pile up with each shot.
        WorldRig.Step(100);
        Assert.Empty(Skills.CutSceneDatas);
        Assert.Empty(Skills.SkillBulletDic);
        Assert.Empty(Skills.emitters);
    }

    [Fact]
    public void TwoWeaponsOfOneTypeFireSimultaneously()
    {
        TriggerDevice(PointDefence);
        TriggerDevice(PointDefence);
        Assert.Equal(8, GetBulletSteps(40).Count);
    }

    [Fact]
    public void SecondAttackFiresItsOwnBullets()
    {
        TriggerDevice(MissileStorm);

        var bulletSteps = GetBulletSteps(90);
        Assert.Equal(24, bulletSteps.Count);
        Assert.Equal(1, bulletSteps[0]);
        // Each attack fires 12 of the 24 missiles, so index 12 is the first one of the second
        // attack.
        Assert.True(bulletSteps[12] >= 45, $"the second attack came in step {bulletSteps[12]}");
    }

    [Fact]
    public void TorpedoSplitsInFlight()
    {
        TriggerDevice(TorpedoTube, childCount: 4);

        var bulletSteps = GetBulletSteps(60);
        Assert.Equal(5, bulletSteps.Count);
        // The steps are in ascending order, so when the second and the last are equal, all four
        // fragments appeared together.
        Assert.True(
            bulletSteps[0] == 1 && bulletSteps[1] > 8 && bulletSteps[1] == bulletSteps[^1], string.Join(" ", bulletSteps));
        WorldRig.Step(200);
        Assert.Empty(Skills.SkillBulletDic);
        Assert.Empty(Skills.emitters);
    }

    /// <summary>The torpedoes share the data of their fragments, so the first one must not release it.</summary>
    [Fact]
    public void EachTorpedoOfASalvoSplits()
    {
        // The lifetime of 300 ms is about 9 steps, and the second round follows after 5000 ms,
        // about 150 steps. The 300 steps below therefore cover both torpedoes and their fragments.
        var torpedo = new BulletData { speed = 50, lifeTime = 300, maxDistance = 500, radius = 1 };
        var bullets = CreateBullets(2);
        // Only the first torpedo carries ids for fragments, yet both are expected to split into
        // four.
        bullets[0].child = CreateBullets(4);
        Skills.SkillIndex = 1;
        // The bullets are cached under the same skill index as in the event, which is how the
        // emitter finds them.
        Skills.CacheFightBullets(1, bullets);
        Game.EventSystem.Publish(new Orv.EventType.CreateEmitter
        {
            owner = ship, deviceId = TorpedoTube, skillIndex = 1, targetUnitId = (int)target.Id,
            emitterData = new EmitterData
            {
                skillType = ESkillType.Torpedo, nextEmitterId = Warhead,
                mouths = [new EmitterMouthData { emitBulletRound = 2, roundIntervalTime = 5000, bullets = [torpedo] }],
            },
        });

        // Grouped by step in order of appearance: a torpedo, its four fragments, then the same for
        // the second torpedo.
        Assert.Equal([1, 4, 1, 4], GetBulletSteps(300).CountBy(static step => step).Select(static pair => pair.Value));
        Assert.Empty(Skills.SkillBulletDic);
    }

    [Fact]
    public void DestroyedTorpedoDoesNotSplit()
    {
        TriggerDevice(TorpedoTube, childCount: 4);
        WorldRig.Step(10);
        // The torpedo gets its id before its four children do. With ids 5001 to 5005, the last
        // minus 4 is the torpedo.
        WorldRig.Door.DestroyBullet(lastBulletId - 4);

        // Counting starts with no known bullets, so a torpedo that was still flying would be
        // reported in the first step.
        Assert.Empty(GetBulletSteps(60));
    }

    [Fact]
    public void NormalWeaponsWaitWhileTheMainGunFires()
    {
        TriggerDevice(MainGun);
        WorldRig.Step(2);
        Assert.True(Skills.IsInMainArtilleryStatus);
        TriggerDevice(PointDefence);
        // Bullets of the main gun that already exist are reported in step 1, so only later ones
        // would come from the waiting weapon.
        Assert.DoesNotContain(GetBulletSteps(30), static step => step > 2);

        Skills.ClearAllEmitters(exceptTactical: false);
        Assert.False(Skills.IsInMainArtilleryStatus);
        TriggerDevice(PointDefence);
        // Four bullets, not eight: clearing the emitters also dropped the shots that were waiting.
        Assert.Equal(4, GetBulletSteps(40).Count);
    }

    /// <summary>Missiles are so small that players mostly see their trails.</summary>
    [Fact]
    public void MissileHasAVisibleTrail()
    {
        TriggerDevice(MissileStorm);
        WorldRig.Step(2);
        var missile = WorldRig.Units.AllUnits.First(static unit => unit.EntityType == EntityType.Orv_Bullet);
        // The model isn't available at once, so the test waits for it before looking for the trail
        // among its children.
        rig.Host.WaitUntil(() => missile.GetComponent<GameObjectComponent>()?.GameObject is not null);
        Assert.Contains(
            missile.GetComponent<GameObjectComponent>()!.GameObject!.GetComponentsInChildren<FleetEngine.Transform>(),
            static part => part.Owner.Name.Contains("_Trail_Pre", StringComparison.Ordinal));
    }

    [Fact]
    public void SatelliteIsCreatedWhileAnotherWeaponFires()
    {
        var position = new Vector3(50, 0, 50);
        // Satellites are passed in a list of their own, with an id already assigned, and no
        // bullets are needed.
        WorldRig.Door.TriggerSkill(
            1, 0, position, SentrySatellite, DeviceCategory.Instance!.Get(SentrySatellite)!.skillRenderId, 0, [],
            [new FightSatellite { @base = new FightObject { entityId = 900 }, deviceId = SentrySatellite }], []);
        TriggerDevice(PointDefence);
        WorldRig.Step(2);

        Assert.Equal(position, WorldRig.Units.Get(900)?.Position);
    }

    /// <summary>A ship may have moved slightly past its target position, and then must not jump.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(60, 100)]
    [InlineData(150, 150)]
    public void ShipJumpsToAPointUnlessAlreadyThere(float distance, float expectedDistance)
    {
        TriggerDevice(PointJump, position: new Vector3(-distance, 0, 0));
        WorldRig.Step(60);

        Assert.Equal(-expectedDistance, ship.Position.X, 0.01f);
        Assert.Equal(expectedDistance == 0 ? 0f : -1f, ship.Forward.X, 0.01f);
    }

    [Theory]
    [InlineData(PulseLaser, 4)]
    [InlineData(MainGun, 6)]
    [InlineData(MissileStorm, 24)]
    [InlineData(1, 0)]
    public void BulletCountOfADeviceIsKnownInAdvance(int deviceId, int expectedCount) =>
        Assert.Equal(expectedCount, XPlayUtility.GetDeviceBulletCount(deviceId));

    [Fact]
    public void EveryDeviceHasASkill()
    {
        foreach (var device in DeviceCategory.Instance!.list.Where(static row => row.skillRenderId > 0))
        {
            // The data is handed back straight after loading; that it loads at all is what matters
            // here.
            XPlayUtility.RecycleSkillData(XPlayUtility.GetSkillData(device.skillRenderId));
            Assert.NotNull(XPlayUtility.GetEmitterData(device.skillRenderId));
        }
    }

    [Fact]
    public void SkillWithoutFileIsLoggedOnce()
    {
        for (var i = 0; i < 2; i++)
        {
            // There is no file for skill 77. Both triggers need it, but the error is expected
            // once.
            WorldRig.Door.TriggerSkill(1, (int)target.Id, Vector3.Zero, MainGun, 77, 0, CreateBullets(1), null, null);
        }

        rig.Host.ExpectError("skill_77_game.json");
        // The failed skill must not keep the ship's other weapons from firing.
        TriggerDevice(PointDefence);
        Assert.Equal(4, GetBulletSteps(40).Count);
    }

    /// <summary>
    /// In order: a type outside the timeline, a timeline type that isn't allowed as the root, a
    /// null list, a missing type and incomplete JSON. Subclasses of JsonException are accepted too,
    /// since the parser throws one for malformed text.
    /// </summary>
    [Theory]
    [InlineData("""{ "$type": "System.IO.FileInfo" }""")]
    [InlineData("""{ "$id": "1", "$type": "Orv.XPlayTrackData" }""")]
    [InlineData("""{ "$type": "Orv.XPlayCutSceneData", "GroupDatas": null }""")]
    [InlineData("{}")]
    [InlineData("{")]
    public void SkillFilesCreateOnlyTimelineTypes(string json) =>
        Assert.ThrowsAny<JsonException>(() => SkillTimelineSerializer.Read(Encoding.UTF8.GetBytes(json)));

    /// <summary>
    /// Partial frames are rounded up at 30 frames per second: 33 ms is 0.99 frames and gives 1, 34
    /// ms gives 2. 1000 ms should be exactly 30, but single precision lands slightly above and
    /// gives 31. The longer times come out even.
    /// </summary>
    [Theory]
    [InlineData(33, 1)]
    [InlineData(34, 2)]
    [InlineData(1000, 31)]
    [InlineData(3000, 90)]
    [InlineData(5000, 150)]
    public void FrameCountsAreRoundedInSinglePrecision(long time, uint expectedFrames) =>
        Assert.Equal(expectedFrames, XPlayTimeToFrameCaculator.CaculateFrameCountFromTimeLength(time));

    public void Dispose() => rig.Dispose();

    /// <param name="deviceId">Device to trigger.</param>
    /// <param name="childCount">Number of child projectiles for which the judge has reserved ids.</param>
    /// <param name="position">Target position; not needed for the target ship.</param>
    private void TriggerDevice(int deviceId, int childCount = 0, Vector3 position = default)
    {
        var bullets = CreateBullets(XPlayUtility.GetDeviceBulletCount(deviceId));
        // For a device without bullets nothing is assigned and the right-hand side isn't
        // evaluated, so no ids are used up.
        bullets.FirstOrDefault()?.child = CreateBullets(childCount);
        WorldRig.Door.TriggerSkill(
            1, (int)target.Id, position, deviceId, DeviceCategory.Instance!.Get(deviceId)!.skillRenderId, 0, bullets, null,
            null);
    }

    /// <summary>
    /// The list is filled immediately. A lazy sequence would assign new ids each time it was
    /// enumerated.
    /// </summary>
    private List<FightBullet> CreateBullets(int count) => [.. Enumerable.Range(0, count)
        .Select(_ => new FightBullet { @base = new FightObject { entityId = ++lastBulletId, campId = 101 } })];

    /// <summary>Runs logic steps and returns those in which a bullet appeared.</summary>
    private static List<int> GetBulletSteps(int stepCount)
    {
        // Steps count from this call, and bullets that already exist appear in step 1. Only the
        // previous step is remembered, so an id that disappears and returns is counted again.
        HashSet<long> previousIds = [];
        var steps = new List<int>();
        for (var step = 1; step <= stepCount; step++)
        {
            WorldRig.Step();
            HashSet<long> ids = [.. WorldRig.Units.AllUnits
                .Where(static unit => unit.EntityType == EntityType.Orv_Bullet).Select(static unit => unit.Id)];
            steps.AddRange(ids.Except(previousIds).Select(_ => step));
            previousIds = ids;
        }

        return steps;
    }
}
