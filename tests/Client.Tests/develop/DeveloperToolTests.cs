/*
 * Checks developer tools against a game that the tests drive step by step: the detector for a
 * stalled main thread, the defeat shortcut, the ship and device inspectors, and the drawn
 * collision outlines. For the detector, lambdas stand in for the frame counter and the pause
 * between checks, so thousands of waits finish at once. The remaining tests build a rig, act on
 * its input or objects, let frames run and read the tool's state. The inspectors also need
 * explicit Refresh calls, since frames alone don't update them.
 */
using System.Numerics;
using FleetClient.Tests.Battles;
using FleetEngine;
using Orv;
using PB;
using XPlay;

namespace FleetClient.Tests.Develop;

public sealed class DeveloperToolTests
{
    /// <summary>
    /// The expected waits follow from a limit of four waits without a new frame: 0 + 4 = 4 and 1 +
    /// 4 = 5. In the third case frames come on waits 1 to 4 and then on 8, 12 and so on, which
    /// leaves gaps of three, so only the lambda's end at 100 stops the watch.
    /// </summary>
    [Theory]
    [InlineData(0, true, 4)]
    [InlineData(1, true, 5)]
    [InlineData(4, false, 100)]
    public void OnlyALongStallIsReported(int framesBefore, bool isStall, int expectedWaits)
    {
        // The game runs for some frames, then either stalls or renders one frame just before the limit.
        var (frame, waitCount) = (0, 0);
        Assert.Equal(isStall, MainThreadDetect.HasStalled(() => frame, () =>
        {
            waitCount++;
            frame += waitCount <= framesBefore || (!isStall && waitCount % 4 == 0) ? 1 : 0;
            // The result says whether to go on watching; false on the 100th wait ends the case
            // without a stall.
            return waitCount < 100;
        }));
        Assert.Equal(expectedWaits, waitCount);
    }

    [Fact]
    public void StallWatchEndsByItself()
    {
        var frame = 0;
        var waitCount = 0;
        // Each reading of the frame differs from the last, so no stall can be found, and the wait
        // lambda doesn't ask to stop. The watch must give up by itself and return false.
        Assert.False(MainThreadDetect.HasStalled(() => frame++, () => ++waitCount > 0));
        Assert.Equal(3000, waitCount);
    }

    [Fact]
    public void ShortcutsRunOnKeyRelease()
    {
        using var rig = new BattleRig();
        var messages = new List<string>();
        // The same local function is passed again with isAdd: false at the end, which removes it
        // from the static event.
        BattleEvents.NoteAdded.Listen(OnNote);
        new SceneObject("keys").AddComponent<ShortCutManager>();
        rig.Host.Input.Press(Key.R);
        rig.Host.RunFrames();
        rig.Host.Input.Release(Key.R);
        rig.Host.RunFrames();
        // Control stays down for both rounds; the plain R before it must leave the list empty.
        rig.Host.Input.Press(Key.LeftControl);
        for (var i = 0; i < 2; i++)
        {
            rig.Host.Input.Press(Key.R);
            rig.Host.RunFrames(3);
            // Round 0 expects 0 messages here and round 1 expects 1, so a message arrives on
            // release and not while the key is held.
            Assert.Equal(i, messages.Count);
            rig.Host.Input.Release(Key.R);
            rig.Host.RunFrames(3);
        }

        BattleEvents.NoteAdded.Listen(OnNote, isAdd: false);
        // Each release reports one defeated ship, in the order of the rounds.
        Assert.Equal(
            ["<color=#FF7D00>龙卷风0号</color>已被击毁", "<color=#2C81E1>龙卷风1号</color>已被击毁"], messages);

        // Only defeat notes keep their text. Any other type would add its name to the list and
        // break the comparison.
        void OnNote(BattleNoteTypeEnum type, string text) => messages.Add(type == BattleNoteTypeEnum.Defeat ? text : $"{type}");
    }

    [Fact]
    public void InspectorsShowValuesOfShipAndDevices()
    {
        // The devices are added to the fight's data before the rig is ready, so the ship starts
        // with these five.
        using var rig = new JudgeRig(static fight => fight.ship[0].device.AddRange(
            [CreateDevice(201, 1206), CreateDevice(202, 1001), CreateDevice(203, 1103), CreateDevice(204, 1002),
                CreateDevice(205, 1006)]));
        var (ship, inspectors) = (rig.Own, new SceneObject("inspectors"));
        var deviceInspector = inspectors.AddComponent<DeviceInfoMC>();
        var shipInspector = inspectors.AddComponent<SPInfoMC>();
        deviceInspector.Init(ship);
        shipInspector.Init(ship);
        rig.Host.RunFrames(16);
        // After 16 frames the five records exist but still hold zeros, which shows that only
        // Refresh reads the values.
        Assert.Equal((5, 0, 0), (
            deviceInspector.m_deviceRDataEditors!.Count, deviceInspector.m_deviceRDataEditors[4].m_deviceId,
            shipInspector.m_spInfoData!.m_shieldHp));

        // Fields that only weapons have must stay with the record of the jump device.
        deviceInspector.m_deviceRDataEditors[3].m_maxSpeed = deviceInspector.m_deviceRDataEditors[4].m_maxSpeed = 7;
        // Both records changed above hold 7 now. Refresh may give a record another device, and
        // writes m_maxSpeed only if that device is a weapon.
        deviceInspector.Refresh();
        shipInspector.Refresh();
        var shownDevices = deviceInspector.m_deviceRDataEditors.ConvertAll(static record => record.m_baseDevice!);
        // The inspector lists normal devices before tactical ones, whatever order they were added
        // in.
        Assert.Equal([.. ship.GetNormalDevices()!, .. ship.GetTacticalDevices()!], shownDevices);
        Assert.Equal(7, deviceInspector.m_deviceRDataEditors.Find(static record => record.m_deviceId == 1206)!.m_maxSpeed);
        Assert.Equal((10000, 100, 80), (
            shipInspector.m_spInfoData.m_structureHp, shipInspector.m_spInfoData.m_armorHpHead,
            shipInspector.m_spInfoData.m_shieldHp));

        deviceInspector.Destroy();
        shipInspector.Destroy();
        // After Destroy, Refresh must neither throw nor bring the records back.
        deviceInspector.Refresh();
        shipInspector.Refresh();
        Assert.Null(deviceInspector.m_deviceRDataEditors);

        // A drone has a single device instead of lists.
        DroneManager.Instance.Add(new FightDrone
        {
            @base = new FightObject { ownerId = ship.EntityId, entityId = 70 }, device = CreateDevice(71, 1001),
        });
        // 70 is the drone's entity id. Init gets a different kind of unit here, on a component
        // that was destroyed before.
        deviceInspector.Init(DroneManager.Instance.GetDroneByEI(70)!);
        deviceInspector.Refresh();
        Assert.Equal(1001, Assert.Single(deviceInspector.m_deviceRDataEditors!).m_deviceId);
    }

    [Fact]
    public void CollisionOutlinesFollowTheirShip()
    {
        using var rig = new WorldRig();
        var ship = WorldRig.AddShip(1);
        var collision = ship.GetComponent<CollisionComponent>()!;
        var outlines = new SceneObject("outlines").AddComponent<UnitOutlines>();
        // Moving and turning the ship after the outlines were added shows that they follow it and
        // don't keep the first position.
        WorldRig.Door.RefreshUnitPos(1, new Vector3(40, 0, 0), Maths.Euler(0, 90, 0));
        rig.Host.RunFrames();
        var drawView = outlines.Owner.GetComponentInChildren<UnitDrawView>()!;
        Assert.Equal((ship.position, ship.rotation), (drawView.shapes[0].pos, drawView.shapes[0].rota));
        // The drawn centres equal the collision component's own, so the ship's movement must not
        // be added to them a second time.
        Assert.Equal(
            collision.CollisionShapes.Select(static shape => shape.center), drawView.shapes.Select(static shape => shape.center));
        var muzzle = ship.GetComponent<SpaceShipComponent>()!.MouthInfos[0].offset;
        var drawnMuzzle = drawView.Transform.TransformPoint(drawView.mouths[0].center);
        // The expected point is the muzzle offset turned by 90 degrees about y, which makes (x, y,
        // z) into (z, y, -x), plus the ship's 40 on x. An offset of (2, 1, 3) would be drawn at
        // (43, 1, -2).
        Assert.True(Vector3.Distance(new Vector3(40 + muzzle.Z, muzzle.Y, -muzzle.X), drawnMuzzle) < 1e-3f);

        WorldRig.Door.DestroyUnit(1);
        rig.Host.RunFrames();
        // One frame after the ship is gone, its view must have stopped drawing, though the object
        // can still be read.
        Assert.False(drawView.openDebugView);
    }

    /// <summary>
    /// The entity id tells devices of one fight apart, while defineId is the number that the
    /// inspector shows as m_deviceId.
    /// </summary>
    private static FightDevice CreateDevice(int entityId, int deviceId) =>
        new() { @base = new FightObject { entityId = entityId, defineId = deviceId } };
}
