using System.Numerics;
using PB;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Requests that the battle sends to its judge, and those that it must not send.</summary>
public sealed class RequestTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> seen = [];

    public RequestTests()
    {
        TimerManager.Instance.Init();
        JudgeEvents.TargetsLocked.Listen(Write);
        JudgeEvents.TargetHit.Listen(Write);
        JudgeEvents.DronesLaunched.Listen(Write);
    }

    private static ProcessorManager Hub => ProcessorManager.Instance;

    public void Dispose()
    {
        JudgeEvents.TargetsLocked.Listen(Write, isAdd: false);
        JudgeEvents.TargetHit.Listen(Write, isAdd: false);
        JudgeEvents.DronesLaunched.Listen(Write, isAdd: false);
        rig.Dispose();
        TimerManager.Instance.Destroy();
    }

    [Fact]
    public void TargetOrdersAreSentInBatches()
    {
        Hub.C2SFightLockTarget(1, 1, isForce: false);
        Hub.C2SFightLockTarget(1, 2, isForce: false);
        Hub.C2SFightLockTarget(2, 1, isForce: true);
        Hub.C2SFightLockTarget(2, 2, isForce: false);
        Hub.C2SFightLockTarget(2, 77, isForce: true);
        Assert.Empty(seen);
        Wait();
        Hub.C2SFightLockTarget(1, 2, isForce: true);
        Wait();
        Assert.Equal(["1>2 2>1!", "1>2!"], seen);
    }

    /// <summary>A ship without a target looks for one in every frame, until the reply arrives.</summary>
    [Fact]
    public void AiDoesNotReplaceTheTargetThatThePlayerHasJustChosen()
    {
        Hub.C2SFightLockTarget(1, 1, isForce: false);
        Hub.C2SFightLockTarget(1, 2, isForce: false, isByPlayer: true);
        Hub.C2SFightLockTarget(1, 1, isForce: false);
        Wait();
        Hub.C2SFightLockTarget(1, 1, isForce: false);
        Wait();
        Assert.Equal(["1>2"], seen);
        Wait();
        Hub.C2SFightLockTarget(1, 1, isForce: false);
        Wait();
        Assert.Equal(["1>2", "1>1"], seen);
    }

    [Fact]
    public void RequestsAreSentOnlyForOwnShips()
    {
        Assert.Equal((true, true, true, false), (Hub.CanSend(-1), Hub.CanSend(1), Hub.CanSend(2), Hub.CanSend(77)));
        Hub.C2SDroneFly(2);
        BattlePlayerManager.Instance.UpdateMasterData(new Master { masterId = 99 });
        rig.Host.TakeError("Master error");
        Hub.C2SDroneFly(77);
        Hub.C2SDroneReturn(1);
        Assert.Equal(["2"], seen);
    }

    [Fact]
    public void HullHitIsSentWithoutPosition()
    {
        Arm(rig.Own, 1002);
        Hub.C2SSkillHitTargetCalHitPos(1, 2, Shot, CollisionType.CT_ShipPart, ShipPart.SP_Back, new Vector3(5, 0, 0), 1);
        Assert.Equal(["0 0 0"], seen);
    }

    private void Wait()
    {
        rig.Host.RunFrames(1, 0.2);
        TimerManager.Instance.Update();
    }

    private void Write(S2CFightLockTarget answer) => seen.Add(string.Join(' ', answer.lockTarget.Select(static order =>
        $"{order.entityId}>{order.targetId}{(order.isForce ? "!" : "")}")));

    private void Write(S2CFightHitTarget answer) => seen.Add(string.Join(' ', answer.result[0].hitPos.xyz));

    private void Write(S2CDroneFly answer) => seen.Add(string.Join(' ', answer.droneId));
}
