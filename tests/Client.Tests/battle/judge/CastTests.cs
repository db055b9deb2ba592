using PB;
using static FleetClient.AttributeTypeEnum;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Device triggers checked by the local judge.</summary>
public sealed class CastTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> order = [];
    private S2CFightOperate? answer;

    public CastTests()
    {
        JudgeEvents.OperationsHandled.Listen(Take);
        JudgeEvents.DevicesUpdated.Listen(Take);
        JudgeEvents.EntitiesUpdated.Listen(Take);
    }

    public void Dispose()
    {
        JudgeEvents.OperationsHandled.Listen(Take, isAdd: false);
        JudgeEvents.DevicesUpdated.Listen(Take, isAdd: false);
        JudgeEvents.EntitiesUpdated.Listen(Take, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void TriggeringADeviceCostsOneUse()
    {
        var device = Arm(rig.Own, 1004, New(Device_UseNum, 2), New(Device_CoolDown, 2000), New(Device_BulleMaxHp, 120));
        for (var uses = 1; uses >= 0; uses--)
        {
            Cast(device);
            Assert.Equal(uses, device.GetCurAvailableNum());
        }

        Cast(device);
        Assert.Equal(["uses 1 at 2000", "uses 0 at 2000", "uses 0 at 2000"], order);
        var bullet = Assert.Single(answer!.results[0].bullets).@base!;
        Assert.Equal([(1253, 120), (2101, 120)], bullet.attrs.Select(static one => (one.id, one.value)));
        Assert.Null(EntityManager.Instance.Get(bullet.entityId));
    }

    [Fact]
    public void JudgeRepliesInTheOrderOfTheRequest()
    {
        var device = Arm(rig.Own, 1002);
        Cast(device, new FightOperate { type = OperateType.Revive }, new FightOperate { type = OperateType.Retreat, mId = 1 });
        Assert.Equal([OperateType.CastSkill, OperateType.Retreat], answer!.results.Select(static one => one.type));
        rig.Host.ExpectError("OperateType(Revive)");
        Judge.C2SFightOperate(new C2SFightOperate { operate = { new FightOperate { type = OperateType.CastSkill, mId = 77 } } });
        Assert.Empty(answer.results);
        rig.Host.ExpectError("entityId(77)");
    }

    [Fact]
    public void BuffsAreSentAfterTheDeviceCost()
    {
        // The device applies two buffs to all ships of its side, here only one.
        Cast(Arm(rig.Own, 1204));
        Assert.Equal(["uses 0 at 0", "buffs 1 of 1", "buffs 2 of 1"], order);

        // A thruster applies its buff to its own ship, also on the computer's side.
        Cast(Arm(rig.Enemy, 1201));
        Assert.Equal(["uses 0 at 0", "buffs 1 of 2"], order[3..]);
        Assert.NotNull(answer);
    }

    [Fact]
    public void SquadronDronesHaveTheAttributesOfTheirDevice()
    {
        var device = DeviceStorage.Instance;
        var squadron = Enumerable.Range(1100, 100).First(id =>
            device.GetDataByDeviceId(id)?.SubType == DeviceSubTypeEnum.FighterSquadron);
        Cast(Arm(rig.Own, squadron, New(Device_FighterNum, 3), New(Device_MaxDamage, 44)));
        var drones = answer!.results[0].drone;
        Assert.Equal(3, drones.Count);
        Assert.Equal(6, drones.SelectMany(static one => new[] { one.@base!.entityId, one.device!.@base!.entityId })
            .Distinct().Count());
        Assert.Equal((1, squadron), ((int)drones[0].@base!.ownerId, drones[0].deviceId));
        Assert.All(drones, static one => Assert.Equal((int)CampId.FriendPlayer, one.@base!.campId));
        Assert.Contains(drones[0].device!.@base!.attrs, static one => one is { id: (int)Device_MaxDamage, value: 44 });
    }

    private static void Cast(BaseDevice device, params FightOperate[] others) => Judge.C2SFightOperate(new C2SFightOperate
    {
        operate = [new FightOperate { type = OperateType.CastSkill, mId = device.EntityId, tId = 2 }, .. others],
    });

    private void Take(S2CFightOperate operated) => answer = operated;

    private void Take(S2CFightUpdateDevices updated) =>
        order.Add($"uses {updated.device[0].remainUseNum} at {updated.device[0].nextUseTime}");

    private void Take(S2CFightUpdateEntities updated) =>
        order.Add($"buffs {updated.entityData[0].buffs.Count} of {updated.entityData[0].entityId}");
}
