/*
 * Feeds recorded actions to the battle world and checks what appears there. The constructor
 * registers a replay built on the rig's fight. One test plays whole frames through StartReplay and
 * Step, while most others use Play, which hands a single action straight to ReplayUpdateLogic
 * without the frame list or the clock. The New overloads wrap data in serialized actions and
 * frames, so the replay's own parsing is covered as well. Dispose takes the replay out of the
 * shared BattleRDataManager before the rig is closed.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Replays in the battle world, step by step.</summary>
public sealed class ReplayWorldTests : System.IDisposable
{
    /// <summary>Device that launches drones.</summary>
    private const int DroneLauncher = 1007;

    private readonly LogData replay = new() { overBytes = [] };
    private readonly WorldRig rig;

    /// <summary>
    /// The fight message only exists once the rig makes it, so the replay receives it and is
    /// registered in this callback.
    /// </summary>
    public ReplayWorldTests() => rig = new WorldRig(fight =>
    {
        replay.enterData = fight;
        BattleRDataManager.Instance.m_replayData = replay;
    });

    private static ReplayComponent Player => WorldRig.World.GetComponent<ReplayComponent>()!;

    public void Dispose()
    {
        BattleRDataManager.Instance.m_replayData = null;
        rig.Dispose();
    }

    [Fact]
    public void ReplayStepPlaysItsFrameAndAdvancesTheClock()
    {
        // The indexes leave gaps at 1 and 3 and use 2 twice, so playback has to go by the index
        // and not by the position in the list.
        replay.frame.AddRange([New(0, 10), New(2, 11), New(2, 12), New(4, 13)]);
        Player.Awake();
        // Steps before StartReplay leave no trace in the clock: the first time recorded below is
        // 33.
        WorldRig.Step(3);
        Assert.Null(WorldRig.Units.Get(13));

        Player.StartReplay();
        var times = new List<long>();
        for (var i = 0; i < 5; i++)
        {
            WorldRig.Step();
            times.Add(BattleTimeManager.Instance.CurrentTime);
            // The replay ends with the fifth step, not before, although some steps have no frame.
            Assert.Equal(i == 4, Player.isEnd);
        }

        // Times are multiples of 1000 / 30, each rounded from the exact value: 33.3, 66.7, 100 and
        // so on. Adding up a rounded 33 would drift to 165 instead of 167.
        Assert.Equal([33, 67, 100, 133, 167], times);
        // Bullet 10 of frame 0 isn't created, and of the two frames with index 2 only the later
        // one is played, so 12 exists and 11 doesn't.
        Assert.Equal([false, false, true, true], Array.ConvertAll([10, 11, 12, 13], Exists));
        // After the end, further steps must leave the clock where it stopped.
        WorldRig.Step();
        Assert.Equal(167, BattleTimeManager.Instance.CurrentTime);
    }

    [Fact]
    public void ReplayBeamsStartAtTheirRecordedMouths()
    {
        var (shooter, target) = (WorldRig.AddShip(1), WorldRig.AddShip(2));
        (shooter.Position, target.Position) = (default, new Vector3(0, 0, 400));
        shooter.Forward = Vector3.UnitX;
        var laser = AddShot(20, ESkillType.Laser, new Vector3(5, 0, 5));
        var gun = AddShot(21, ESkillType.MainArtillery, default);
        WorldRig.Step();
        // Until the first sync arrives, the laser stays where it was created.
        Assert.Equal(new Vector3(5, 0, 5), laser.position);

        Play(LogActionType.AT_LaserSync, new LaserSyncData
        {
            laserInfo =
            {
                new LaserSyncInfo { bulletId = 20, targetId = [2, 2, 99], mouthPos = new XYZPos() },
                new LaserSyncInfo { bulletId = 21, targetId = [2], mouthPos = CreatePosition(10, 0, 0) },
            },
        });
        WorldRig.Step();
        // A laser sits halfway between mouth and target: from 0 to 400 gives 200.
        Assert.Equal(new Vector3(0, 0, 200), laser.position);
        // The gun's beam follows the shooter's forward axis instead, with half its maxDistance of
        // 600 added to the mouth: 10 + 300 = 310.
        Assert.Equal(310, gun.position.X, 0.01f);
        Assert.Single(GetBulletComponent(laser).laserHitUnitsList);

        // A sync without any entries changes nothing, so the gun keeps its hit. The next one lists
        // only the laser, and a beam missing from such a list loses its hits.
        Play(LogActionType.AT_LaserSync, new LaserSyncData());
        Assert.Single(GetBulletComponent(gun).laserHitUnits);
        Play(LogActionType.AT_LaserSync, new LaserSyncData { laserInfo = { new LaserSyncInfo { bulletId = 20 } } });
        Assert.Empty(GetBulletComponent(gun).laserHitUnits);
    }

    [Fact]
    public void ReplayFlameShowsItsHitOnlyDuringContact()
    {
        WorldRig.AddShip(1);
        WorldRig.AddShip(2);
        var flame = AddShot(20, ESkillType.SpitFire, default);
        var hitEffect = new SceneObject("hit") { Active = false };
        var effect = flame.GetOrAddComponent<ReplayEffectComponent>();
        effect.bulletData = GetBulletComponent(flame).BulletData;
        effect.hitEffectObjs.Add(hitEffect);
        // The first round reports contact with ship 2 and the second reports none, so the effect
        // must be switched on and then off again.
        foreach (var targets in (List<int>[])[[2], []])
        {
            var contact = new LaserSyncInfo { bulletId = 20, targetId = targets, mouthPos = new XYZPos() };
            Play(LogActionType.AT_LaserSync, new LaserSyncData { laserInfo = { contact } });
            // The sync only stores the targets; the effect shows or hides its hit when it is
            // updated.
            effect.Update();
            Assert.Equal(targets.Count > 0, hitEffect.Active);
        }
    }

    [Fact]
    public void ReplayBeamFadesAfterItsLifetime()
    {
        WorldRig.AddShip(1);
        var laser = AddShot(20, ESkillType.Laser, default);
        // Three steps of 33 make 99, so the fade starts with the third step and not with the
        // second.
        GetBulletComponent(laser).BulletData!.lifeTime = 99;
        var effect = laser.GetOrAddComponent<ReplayEffectComponent>();
        WorldRig.Step(2);
        Assert.False(effect.IsStartFadeOut);
        WorldRig.Step();
        Assert.True(effect.IsStartFadeOut);
        // The fade takes longer than 30 steps but less than 40, after which the shot removes
        // itself.
        WorldRig.Step(30);
        Assert.False(laser.IsDisposed);
        WorldRig.Step(10);
        Assert.True(laser.IsDisposed); // even if the replay has ended and can't remove it
    }

    /// <summary>
    /// A move is interpolated over ten frames of 1/60 s, at any frame rate, and scaled with the battle's speed.
    /// </summary>
    [Theory]
    [InlineData(60, 1, 60)]
    [InlineData(30, 1, 60)]
    [InlineData(30, 2, 120)]
    [InlineData(60, 0, 0)]
    public void ReplayInterpolatesProjectilePositions(int frameRate, float timeScale, float expectedDistance)
    {
        var shot = AddShot(20, ESkillType.Bullet, default);
        var shotTransform = new SceneObject("shot").Transform;
        // The interpolated position is written to this object's transform, which the test reads at
        // the end.
        shot.AddComponent<GameObjectComponent>().Init(shotTransform.Owner);
        Play(LogActionType.AT_Move,
            new MoveData { entityId = 20, to = CreatePosition(0, 0, 100), dir = CreatePosition(0, 0, 1) });
        // Each case covers a tenth of a second, or six of the ten frames of 1/60 s, so a move of
        // 100 gets to 60. At double speed that is twelve frames and the shot flies on past its
        // goal to 120; at speed 0 it stays put.
        XFixedUpdate.Instance.SetTimeScale(timeScale);
        rig.Host.RunFrames(frameRate / 10, 1.0 / frameRate);
        // MoveBullets is called once for each frame of that tenth of a second, so fewer calls at
        // 30 frames per second must each move the shot further.
        for (var i = 0; i < frameRate / 10; i++)
        {
            WorldRig.World.GetComponent<ReplayBulletManagerComponent>()!.MoveBullets();
        }

        Assert.Equal(expectedDistance, shotTransform.Position.Z, 0.01f);
        // The time scale belongs to a singleton and would otherwise carry over to later tests.
        XFixedUpdate.Instance.SetTimeScale(1);
    }

    /// <summary>Replays may create a drone twice: the first one stays. An unknown device creates none.</summary>
    [Fact]
    public void ReplayDronesFollowTheirRecordedPositions()
    {
        var recordedDrone = new FightDrone
        {
            @base = new FightObject { entityId = 30, defineId = DroneLauncher, pos = CreatePosition(5, 0, 0), campId = 203 },
        };
        var unknownDrone = new FightDrone { @base = new FightObject { entityId = 31, defineId = 1 } };
        // The unknown device comes first, so its failure must not keep the known drone behind it
        // from being created.
        Play(LogActionType.AT_DroneFly, new DroneFlyData { drone = { unknownDrone, recordedDrone, recordedDrone } });
        var drone = WorldRig.Units.Get(30)!;
        // The recorded campId of 203 is turned into camp 2 for the unit.
        Assert.Equal((2, new Vector3(5, 0, 0)), (drone.CampId, drone.position));
        Assert.Null(WorldRig.Units.Get(31));

        Play(LogActionType.AT_Move,
            new MoveData { entityId = 30, from = CreatePosition(10, 0, 0), to = CreatePosition(20, 0, 0) });
        // Five steps of 1/30 s last as long as the ten frames of 1/60 s that a move takes, so the
        // drone has just arrived.
        WorldRig.Step(5);
        Assert.Equal(20, drone.position.X, 0.01f);
        Play(LogActionType.AT_DestroyEntity, new DestroyEntityData { entityId = { 30 } });
        Assert.True(drone.IsDisposed);
    }

    [Fact]
    public void RecordedShotShowsItsMuzzleFlash()
    {
        const int PulseLaserSkill = 210101;
        WorldRig.AddShip(1);
        var objects = WorldRig.World.GetComponent<ResLoaderComponent>()!.ObjectsInUse;
        Play(LogActionType.AT_MouthEffect, new MouthEffectData
        {
            effectInfo =
                { new MouthEffectInfo { ownerRoleId = 1, skillRenderId = PulseLaserSkill, mouthPos = CreatePosition(5, 0, 0) } },
        });
        // The flash is loaded asynchronously, so it appears among the objects in use only after
        // some frames.
        rig.Host.WaitUntil(() => objects.Any(IsFlash));
        Assert.Equal(new Vector3(5, 0, 0), objects.First(IsFlash).Transform.Position);

        static bool IsFlash(SceneObject sceneObject) => sceneObject.Name.StartsWith("Muzzle_Pre", StringComparison.Ordinal);
    }

    /// <summary>An entry that is damaged or reuses an id must not affect the others.</summary>
    [Fact]
    public void DamagedReplayEntryDoesNotAffectOthers()
    {
        // Between two good entries stand a repeated id and a byte that is no complete message.
        // Bullet 1001 comes last to prove that the loop goes on after both failures.
        Play(LogActionType.AT_CreateEntity, new CreateEntityData
        {
            type = CreateEntityType.CET_Bullet, data = { Write(1000), Write(1000), new byte[] { 255 }, Write(1001) },
        });
        Assert.True(Exists(1000) && Exists(1001));
        Assert.True(rig.Host.TakeError("重复实体添加实体"));
        Assert.True(rig.Host.TakeError("创建角色异常"));
        Assert.True(rig.Host.TakeError("protobuf"));

        // The unknown id 999 comes first and must not stop the removal of 1000.
        Play(LogActionType.AT_DestroyEntity, new DestroyEntityData { entityId = { 999, 1000 } });
        Assert.Equal([false, true], Array.ConvertAll([1000, 1001], Exists));
    }

    [Fact]
    public void DamagedTimelineIsSkipped()
    {
        const int DamagedSkillId = 210101;
        var file = PathDefine.GetSkillDataPath(DamagedSkillId);
        // A timeline that was parsed earlier would hide the damage, so the cache is emptied first.
        XPlayUtility.ClearCache();
        // The bytes are zeroed in place, in the array that the loader holds, so the replay reads
        // the damaged data when it loads the same file.
        Array.Clear(VorpackLoader.LoadBytes(file));
        // Both actions share one frame: the skill event with the damaged timeline runs first, then
        // the creation of bullet 1000, which must still happen.
        Player.ReplayUpdateLogic(new LogFrame
        {
            action =
            {
                New(LogActionType.AI_SkillEvent, new SkillEventData
                {
                    eventInfos =
                        { new SkillEventInfo { entityId = 1, skillRenderId = DamagedSkillId, pos = CreatePosition(0, 0, 0) } },
                }),
                New(0, 1000).action[0],
            },
        });
        // Unloading drops the damaged bytes, so that later tests read the file afresh.
        VorpackLoader.UnloadAsset(file);
        Assert.True(Exists(1000));
        rig.Host.ExpectError(file);
    }

    private static bool Exists(int id) => WorldRig.Units.Get(id) is not null;

    private static ReplayBulletComponent GetBulletComponent(Unit shot) => shot.GetComponent<ReplayBulletComponent>()!;

    private static XYZPos CreatePosition(float x, float y, float z) => PositionHelper.ToXYZPos(new Vector3(x, y, z));

    private static byte[] Write(int id) =>
        ProtobufNetUtil.Serialize(new FightBullet { @base = new FightObject { entityId = id } });

    private static LogAction New<T>(LogActionType type, T data) =>
        new() { type = type, data = ProtobufNetUtil.Serialize(data) };

    /// <summary>
    /// Builds a frame whose single action creates one bullet. The bullet's id tells the tests which
    /// frames were played.
    /// </summary>
    private static LogFrame New(int index, int bulletId) => new()
    {
        index = index,
        action =
        {
            New(LogActionType.AT_CreateEntity, new CreateEntityData
            {
                type = CreateEntityType.CET_Bullet, data = { Write(bulletId) },
            }),
        },
    };

    private static void Play<T>(LogActionType type, T data) =>
        Player.ReplayUpdateLogic(new LogFrame { action = { New(type, data) } });

    /// <summary>Adds a projectile from ship 1 to ship 2.</summary>
    private static Unit AddShot(int id, ESkillType type, Vector3 position)
    {
        WorldRig.World.GetComponent<ReplayBulletManagerComponent>()!.CreateBullet(new FightBullet
        {
            @base = new FightObject { entityId = id, ownerId = 1, pos = PositionHelper.ToXYZPos(position) }, targetId = 2,
        });
        // The type and data are replaced after creation, as the message carries neither. Tests can
        // pick any skill type this way, and the maxDistance of 600 decides where a beam without a
        // target lies.
        var shot = WorldRig.Units.Get(id)!;
        (GetBulletComponent(shot).SkillType, GetBulletComponent(shot).BulletData) = (type, new BulletData { maxDistance = 600 });
        return shot;
    }
}
