/*
 * Checks both directions of a battle that a server judges. Requests made through ProcessorManager
 * must not reach the local judge, while messages put into the network queue must change the ships.
 * Tests that feed replies send LOGIN_INITIALIZED first and the fight messages after it. The
 * network manager is a shared instance, started while the rig is built and destroyed after it.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>An online battle: the game server is the judge.</summary>
public sealed class OnlineTests : IDisposable
{
    private readonly JudgeRig rig = new(static fight =>
    {
        (fight.nettingMode, fight.fightType) = ((int)BattleNetTypeEnum.OnLine, FightType.Arena);
        // Player 8 is also the master, so ship 2 is not ours to command: CanSend(2) is false here
        // but true in a battle with a local master.
        fight.player[1].@base!.roleId = 8;
        fight.master!.masterId = 8;
        Ports.Set(new Net.FakePorts());
        NetworkManager.Instance.Init();
    });

    public void Dispose()
    {
        try
        {
            rig.Dispose();
        }
        finally
        {
            // Otherwise all following tests would fail.
            NetworkManager.Instance.Destroy();
        }
    }

    [Fact]
    public void LocalJudgeIgnoresOnlineBattles()
    {
        var replyCount = 0;
        void OnDronesLeft(S2CDroneFly reply) => replyCount++;
        JudgeEvents.DronesLaunched.Listen(OnDronesLeft);
        Assert.Equal((true, false), (ProcessorManager.Instance.CanSend(1), ProcessorManager.Instance.CanSend(2)));
        // Ship 1 passes CanSend, so the missing reply shows that the judge stays out, not that the
        // request was refused earlier.
        ProcessorManager.Instance.C2SDroneFly(1);
        JudgeEvents.DronesLaunched.Listen(OnDronesLeft, isAdd: false);
        Assert.Equal(0, replyCount);
        Assert.Null(JudgeRig.Judge.GetShip(1));
    }

    [Fact]
    public void ServerRepliesAreAppliedUntilTheBattleIsLeft()
    {
        Reply(ProtoIdDefine.LOGIN_INITIALIZED, new S2CInitialized());
        Reply(ProtoIdDefine.FIGHT_BUFF_DAMAGE, CreateBuffDamage(9000));
        Assert.Equal(9000, rig.Own.GetCurHp(SPHpTypeEnum.StructureHp));
        // Entity 77 is unknown and comes first, to show that it does not stop the entries behind
        // it.
        Reply(ProtoIdDefine.FIGHT_EMBATTLE, new S2CFightEmbattle
        {
            ship = { new EntityData { entityId = 77 }, new EntityData { entityId = 1, pos = new XYZPos { xyz = [700, 0, 0] } } },
        });
        // Positions are sent in hundredths: 700 becomes 7.
        Assert.Equal(7, rig.Own.Position.X);
        ProcessorManager.Instance.Destroy();
        // Once the processor is destroyed, replies no longer reach the ships, so the 9000 from
        // before remains.
        Reply(ProtoIdDefine.FIGHT_BUFF_DAMAGE, CreateBuffDamage(8000));
        Assert.Equal(9000, rig.Own.GetCurHp(SPHpTypeEnum.StructureHp));
    }

    [Fact]
    public void OpponentShipUsesItsSentSpeed()
    {
        Reply(ProtoIdDefine.LOGIN_INITIALIZED, new S2CInitialized());
        Reply(ProtoIdDefine.FIGHT_UP_RAPID_DATA, new S2CFightUpRapidData
        {
            rapidData =
            {
                new RapidData
                {
                    entityId = 2, speed = 125_000, pos = new XYZPos { xyz = [0, 0, 0] }, dir = new XYZPos { xyz = [0, 0, 10000] },
                },
            },
        });
        // Speed is sent in ten-thousandths: 125000 / 10000 = 12.5.
        Assert.Equal(12.5f, rig.Enemy.GetCurSpeed());
    }

    /// <summary>
    /// The value is what remains after the damage, so the ship takes it over as it is and subtracts
    /// nothing.
    /// </summary>
    private static S2CBuffDamage CreateBuffDamage(int remainingHp) =>
        new() { buffDamage = { new BuffDamage { targetId = 1, attrId = 2101, attrValue = remainingHp } } };

    /// <summary>
    /// Sends the message through real serialisation, then updates once so that its effect is
    /// visible when the method returns.
    /// </summary>
    private static void Reply<T>(int protoId, T message)
    {
        NetworkManager.Instance.AddNetMsg(new NetMsg(0, protoId, ProtobufNetUtil.Serialize(message)));
        NetworkManager.Instance.Update();
    }
}
