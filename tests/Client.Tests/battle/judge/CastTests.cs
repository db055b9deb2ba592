/*
 * Sends device triggers to the local judge and checks its replies, the cost of a use and the order
 * of its messages. SaveReply keeps only the latest reply, while both RecordUpdate overloads append
 * to one list, so that device and entity updates can be compared in the order they were sent.
 * TriggerDevice builds the request, and a test may add further operations to it. Dispose removes
 * the listeners before the rig.
 */
using PB;
using static FleetClient.AttributeTypeEnum;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Device triggers checked by the local judge.</summary>
public sealed class CastTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> updates = [];
    private S2CFightOperate? reply;

    public CastTests()
    {
        JudgeEvents.OperationsHandled.Listen(SaveReply);
        JudgeEvents.DevicesUpdated.Listen(RecordUpdate);
        JudgeEvents.EntitiesUpdated.Listen(RecordUpdate);
    }

    public void Dispose()
    {
        JudgeEvents.OperationsHandled.Listen(SaveReply, isAdd: false);
        JudgeEvents.DevicesUpdated.Listen(RecordUpdate, isAdd: false);
        JudgeEvents.EntitiesUpdated.Listen(RecordUpdate, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void TriggeringADeviceCostsOneUse()
    {
        var device = AddWeapon(rig.Own, 1004, New(Device_UseNum, 2), New(Device_CoolDown, 2000), New(Device_BulleMaxHp, 120));
        // The clock stands still during the test, so the next use is at 0 + 2000 for every
        // trigger.
        for (var remainingUses = 1; remainingUses >= 0; remainingUses--)
        {
            TriggerDevice(device);
            Assert.Equal(remainingUses, device.GetCurAvailableNum());
        }

        TriggerDevice(device);
        // The third trigger finds no uses left. It still sends an update, but the count stays at 0
        // instead of becoming -1.
        Assert.Equal(["uses 1 at 2000", "uses 0 at 2000", "uses 0 at 2000"], updates);
        var bullet = Assert.Single(reply!.results[0].bullets).@base!;
        // The device's 120 bullet hit points are sent under two attribute ids.
        Assert.Equal([(1253, 120), (2101, 120)], bullet.attrs.Select(static attribute => (attribute.id, attribute.value)));
        // The judge only describes the bullet in its reply. No entity with that id exists at this
        // point.
        Assert.Null(EntityManager.Instance.Get(bullet.entityId));
    }

    [Fact]
    public void JudgeRepliesInTheOrderOfTheRequest()
    {
        var device = AddWeapon(rig.Own, 1002);
        TriggerDevice(
            device, new FightOperate { type = OperateType.Revive }, new FightOperate { type = OperateType.Retreat, mId = 1 });
        // The revival in the middle gives an error and no result, and the operations around it
        // keep their order.
        Assert.Equal([OperateType.CastSkill, OperateType.Retreat], reply!.results.Select(static result => result.type));
        rig.Host.ExpectError("OperateType(Revive)");
        Judge.C2SFightOperate(new C2SFightOperate { operate = { new FightOperate { type = OperateType.CastSkill, mId = 77 } } });
        // A cast by an unknown device is still answered, with an empty list that replaces the two
        // earlier results.
        Assert.Empty(reply.results);
        rig.Host.ExpectError("entityId(77)");
    }

    [Fact]
    public void BuffsAreSentAfterTheDeviceCost()
    {
        // The device applies two buffs to all ships of its side, here only one.
        TriggerDevice(AddWeapon(rig.Own, 1204));
        // The cost comes first, then one update for each buff, so the count for ship 1 grows from
        // 1 to 2. Both zeros in the first text come from attributes that this device doesn't set.
        Assert.Equal(["uses 0 at 0", "buffs 1 of 1", "buffs 2 of 1"], updates);

        // A thruster applies its buff to its own ship, also on the computer's side.
        TriggerDevice(AddWeapon(rig.Enemy, 1201));
        // The first three entries belong to the device above. The request names ship 2 as its
        // target, which here is also the device's own ship.
        Assert.Equal(["uses 0 at 0", "buffs 1 of 2"], updates[3..]);
        Assert.NotNull(reply);
    }

    [Fact]
    public void SquadronDronesHaveTheAttributesOfTheirDevice()
    {
        var deviceStorage = DeviceStorage.Instance;
        // Looks for a squadron among the ids 1100 to 1199 instead of relying on a fixed one. First
        // throws if the tables have none in that range.
        var squadronId = Enumerable.Range(1100, 100).First(id =>
            deviceStorage.GetDataByDeviceId(id)?.SubType == DeviceSubTypeEnum.FighterSquadron);
        TriggerDevice(AddWeapon(rig.Own, squadronId, New(Device_FighterNum, 3), New(Device_MaxDamage, 44)));
        var drones = reply!.results[0].drone;
        Assert.Equal(3, drones.Count);
        // Three drones with one device each need six different entity ids.
        Assert.Equal(6, drones.SelectMany(static drone => new[] { drone.@base!.entityId, drone.device!.@base!.entityId })
            .Distinct().Count());
        // The owner is the ship, entity 1, not the device that launched the drones.
        Assert.Equal((1, squadronId), ((int)drones[0].@base!.ownerId, drones[0].deviceId));
        Assert.All(drones, static drone => Assert.Equal((int)CampId.FriendPlayer, drone.@base!.campId));
        Assert.Contains(
            drones[0].device!.@base!.attrs, static attribute => attribute is { id: (int)Device_MaxDamage, value: 44 });
    }

    /// <summary>
    /// The cast is the first operation of the request and is aimed at ship 2, whichever ship owns
    /// the device.
    /// </summary>
    private static void TriggerDevice(BaseDevice device, params FightOperate[] otherOperations) =>
        Judge.C2SFightOperate(new C2SFightOperate
    {
        operate = [new FightOperate { type = OperateType.CastSkill, mId = device.EntityId, tId = 2 }, .. otherOperations],
    });

    private void SaveReply(S2CFightOperate operateReply) => reply = operateReply;

    private void RecordUpdate(S2CFightUpdateDevices deviceUpdate) =>
        updates.Add($"uses {deviceUpdate.device[0].remainUseNum} at {deviceUpdate.device[0].nextUseTime}");

    private void RecordUpdate(S2CFightUpdateEntities entityUpdate) =>
        updates.Add($"buffs {entityUpdate.entityData[0].buffs.Count} of {entityUpdate.entityData[0].entityId}");
}
