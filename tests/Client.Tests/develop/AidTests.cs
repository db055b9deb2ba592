/*
 * Tests the tools that help developers watch a running game: stall detection, shortcut keys,
 * inspectors for ships and devices, and outlines of collision shapes. The stall tests pass in
 * their own frame counter and wait function, so no real time goes by. The other tests set up a
 * rig, change input or game objects, run frames by hand and then compare what the tool shows. Each
 * rig is disposed when its test ends.
 */
using System.Numerics;
using FleetClient.Tests.Battles;
using FleetEngine;
using Orv;
using PB;
using XPlay;

namespace FleetClient.Tests.Develop;

public sealed class AidTests
{
    /// <summary>
    /// A stall means four waits in a row without a new frame. With no frame before it, that is wait
    /// 4; with one frame on wait 1, it is wait 5. In the last case at most three waits pass between
    /// frames, so the watch goes on to wait 100.
    /// </summary>
    [Theory]
    [InlineData(0, true, 4)]
    [InlineData(1, true, 5)]
    [InlineData(4, false, 100)]
    public void OnlyALongStallIsReported(int framesBefore, bool isStall, int checks)
    {
        // The game runs for some frames, then either stalls or renders one frame just before the limit.
        var (frame, waits) = (0, 0);
        Assert.Equal(isStall, MainThreadDetect.HasStalled(() => frame, () =>
        {
            waits++;
            // The whole "or" expression is the condition, so a wait adds one frame or none.
            frame += waits <= framesBefore || (!isStall && waits % 4 == 0) ? 1 : 0;
            // Returning false on wait 100 tells the watch to stop.
            return waits < 100;
        }));
        Assert.Equal(checks, waits);
    }

    [Fact]
    public void StallWatchEndsByItself()
    {
        var frame = 0;
        var waits = 0;
        // The counter grows with each reading and the wait function keeps returning true, so
        // neither a stall nor the caller can end the watch. Only its own limit of 3000 waits does.
        Assert.False(MainThreadDetect.HasStalled(() => frame++, () => ++waits > 0));
        Assert.Equal(3000, waits);
    }

    [Fact]
    public void ShortcutsRunOnKeyRelease()
    {
        using var rig = new BattleRig();
        var notes = new List<string>();
        BattleEvents.NoteAdded.Listen(Write);
        new SceneObject("keys").AddComponent<ShortCutManager>();
        // R without Control must do nothing; the first count in the loop below, 0, proves it.
        rig.Host.Input.Press(Key.R);
        rig.Host.RunFrames();
        rig.Host.Input.Release(Key.R);
        rig.Host.RunFrames();
        rig.Host.Input.Press(Key.LeftControl);
        for (var i = 0; i < 2; i++)
        {
            rig.Host.Input.Press(Key.R);
            rig.Host.RunFrames(3);
            // The count is still that of the earlier rounds, so neither the press nor three frames
            // of holding has added a note.
            Assert.Equal(i, notes.Count);
            rig.Host.Input.Release(Key.R);
            rig.Host.RunFrames(3);
        }

        // The event is static, so a listener left behind would outlive this test.
        BattleEvents.NoteAdded.Listen(Write, isAdd: false);
        Assert.Equal(
            ["<color=#FF7D00>龙卷风0号</color>已被击毁", "<color=#2C81E1>龙卷风1号</color>已被击毁"], notes);

        // Notes of other types are recorded by type name, so an unexpected one makes the
        // comparison above fail.
        void Write(BattleNoteTypeEnum type, string text) => notes.Add(type == BattleNoteTypeEnum.Defeat ? text : $"{type}");
    }

    [Fact]
    public void InspectorsShowValuesOfShipAndDevices()
    {
        using var rig = new JudgeRig(static fight => fight.ship[0].device.AddRange(
            [Carry(201, 1206), Carry(202, 1001), Carry(203, 1103), Carry(204, 1002), Carry(205, 1006)]));
        var (ship, inspectors) = (rig.Own, new SceneObject("inspectors"));
        var devices = inspectors.AddComponent<DeviceInfoMC>();
        var points = inspectors.AddComponent<SPInfoMC>();
        devices.Init(ship);
        points.Init(ship);
        rig.Host.RunFrames(16);
        // Init creates a record for each of the five devices, but running frames doesn't fill
        // them: the values stay 0 until Refresh is called.
        Assert.Equal((5, 0, 0), (
            devices.m_deviceRDataEditors!.Count, devices.m_deviceRDataEditors[4].m_deviceId, points.m_spInfoData!.m_shieldHp));

        // Fields that only weapons have must stay with the record of the jump device.
        devices.m_deviceRDataEditors[3].m_maxSpeed = devices.m_deviceRDataEditors[4].m_maxSpeed = 7;
        devices.Refresh();
        points.Refresh();
        var order = devices.m_deviceRDataEditors.ConvertAll(static record => record.m_baseDevice!);
        // Records follow the ship's lists, normal devices first and tactical ones after them.
        Assert.Equal([.. ship.GetNormalDevices()!, .. ship.GetTacticalDevices()!], order);
        // The 7 survives Refresh in the record that shows device 1206, because m_maxSpeed is
        // written only for weapons.
        Assert.Equal(7, devices.m_deviceRDataEditors.Find(static record => record.m_deviceId == 1206)!.m_maxSpeed);
        Assert.Equal((10000, 100, 80), (
            points.m_spInfoData.m_structureHp, points.m_spInfoData.m_armorHpHead, points.m_spInfoData.m_shieldHp));

        devices.Destroy();
        points.Destroy();
        // Refresh must tolerate a destroyed inspector and must not create the list again.
        devices.Refresh();
        points.Refresh();
        Assert.Null(devices.m_deviceRDataEditors);

        // A drone has a single device instead of lists.
        DroneManager.Instance.Add(new FightDrone
        {
            @base = new FightObject { ownerId = ship.EntityId, entityId = 70 }, device = Carry(71, 1001),
        });
        // The same component is used again, so Init must also work after Destroy.
        devices.Init(DroneManager.Instance.GetDroneByEI(70)!);
        devices.Refresh();
        Assert.Equal(1001, Assert.Single(devices.m_deviceRDataEditors!).m_deviceId);
    }

    [Fact]
    public void CollisionOutlinesFollowTheirShip()
    {
        using var rig = new WorldRig();
        var ship = WorldRig.AddShip(1);
        var body = ship.GetComponent<CollisionComponent>()!;
        var outlines = new SceneObject("outlines").AddComponent<UnitOutlines>();
        // The ship moves after the outlines exist, so one frame must be enough for them to catch
        // up.
        WorldRig.Door.RefreshUnitPos(1, new Vector3(40, 0, 0), Maths.Euler(0, 90, 0));
        rig.Host.RunFrames();
        var view = outlines.Owner.GetComponentInChildren<UnitDrawView>()!;
        Assert.Equal((ship.position, ship.rotation), (view.shapes[0].pos, view.shapes[0].rota));
        // Centres stay relative to the ship; only pos and rota carry its movement.
        Assert.Equal(body.CollisionShapes.Select(static shape => shape.center), view.shapes.Select(static shape => shape.center));
        var mouth = ship.GetComponent<SpaceShipComponent>()!.MouthInfos[0].offset;
        var seen = view.Transform.TransformPoint(view.mouths[0].center);
        // A quarter turn about y takes (x, y, z) to (z, y, -x), and the ship stands at x = 40. An
        // offset of (1, 0, 5) would thus appear at (45, 0, -1). The tolerance absorbs rounding.
        Assert.True(Vector3.Distance(new Vector3(40 + mouth.Z, mouth.Y, -mouth.X), seen) < 1e-3f);

        WorldRig.Door.DestroyUnit(1);
        rig.Host.RunFrames();
        // The view outlives the ship and is only switched off.
        Assert.False(view.openDebugView);
    }

    private static FightDevice Carry(int entityId, int deviceId) =>
        new() { @base = new FightObject { entityId = entityId, defineId = deviceId } };
}
