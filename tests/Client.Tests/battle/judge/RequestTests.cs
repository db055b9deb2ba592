/*
 * Sends requests through ProcessorManager to the local judge and records the judge's replies as
 * short strings. Target orders are collected and leave in batches driven by a timer, so a test has
 * to call Wait before it can see them. Drone and hit requests are answered within the call. The
 * timer manager is started for each test and destroyed after the rig.
 */
using System.Numerics;
using PB;
using static FleetClient.Tests.Battles.JudgeRig;

namespace FleetClient.Tests.Battles;

/// <summary>Requests that the battle sends to its judge, and those that it must not send.</summary>
public sealed class RequestTests : IDisposable
{
    private readonly JudgeRig rig = new();
    private readonly List<string> events = [];

    public RequestTests()
    {
        TimerManager.Instance.Init();
        JudgeEvents.TargetsLocked.Listen(Write);
        JudgeEvents.TargetHit.Listen(Write);
        JudgeEvents.DronesLaunched.Listen(Write);
    }

    private static ProcessorManager Processor => ProcessorManager.Instance;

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
        Processor.C2SFightLockTarget(1, 1, isForce: false);
        Processor.C2SFightLockTarget(1, 2, isForce: false);
        Processor.C2SFightLockTarget(2, 1, isForce: true);
        Processor.C2SFightLockTarget(2, 2, isForce: false);
        Processor.C2SFightLockTarget(2, 77, isForce: true);
        Assert.Empty(events);
        Wait();
        Processor.C2SFightLockTarget(1, 2, isForce: true);
        Wait();
        // Ship 1 had two plain orders, and the later one wins. Ship 2 keeps its forced order
        // against the later plain one, and the order against the unknown entity 77 is dropped
        // although it is forced.
        Assert.Equal(["1>2 2>1!", "1>2!"], events);
    }

    /// <summary>A ship without a target looks for one in every frame, until the reply arrives.</summary>
    [Fact]
    public void AiDoesNotReplaceTheTargetThatThePlayerHasJustChosen()
    {
        Processor.C2SFightLockTarget(1, 1, isForce: false);
        Processor.C2SFightLockTarget(1, 2, isForce: false, isByPlayer: true);
        Processor.C2SFightLockTarget(1, 1, isForce: false);
        Wait();
        // The player's choice outlasts its own batch: this order is still dropped, and one given
        // two waits later gets through.
        Processor.C2SFightLockTarget(1, 1, isForce: false);
        Wait();
        Assert.Equal(["1>2"], events);
        Wait();
        Processor.C2SFightLockTarget(1, 1, isForce: false);
        Wait();
        Assert.Equal(["1>2", "1>1"], events);
    }

    [Fact]
    public void RequestsAreSentOnlyForOwnShips()
    {
        Assert.Equal(
            (true, true, true, false),
            (Processor.CanSend(-1), Processor.CanSend(1), Processor.CanSend(2), Processor.CanSend(77)));
        Processor.C2SDroneFly(2);
        // Ship 2 could be commanded because the local player was the master. Handing that role to
        // 99 logs an error, which is taken from the host on the next line.
        BattlePlayerManager.Instance.UpdateMasterData(new Master { masterId = 99 });
        rig.Host.TakeError("Master error");
        // Entity 77 fails CanSend, so no launch is reported for it.
        Processor.C2SDroneFly(77);
        Processor.C2SDroneReturn(1);
        Assert.Equal(["2"], events);
    }

    [Fact]
    public void HullHitIsSentWithoutPosition()
    {
        AddWeapon(rig.Own, 1002);
        // The position (5, 0, 0) is passed in, but for a hit on a ship part the reply carries
        // zeros.
        Processor.C2SSkillHitTargetCalHitPos(1, 2, ShotId, CollisionType.CT_ShipPart, ShipPart.SP_Back, new Vector3(5, 0, 0), 1);
        Assert.Equal(["0 0 0"], events);
    }

    /// <summary>
    /// Advances the time by one frame of 0.2 seconds and then runs the timers by hand, which is
    /// enough to send a pending batch.
    /// </summary>
    private void Wait()
    {
        rig.Host.RunFrames(1, 0.2);
        TimerManager.Instance.Update();
    }

    /// <summary>
    /// One string stands for one batch, so the tests can see which orders travelled together. An
    /// exclamation mark means a forced order.
    /// </summary>
    private void Write(S2CFightLockTarget reply) => events.Add(string.Join(' ', reply.lockTarget.Select(static order =>
        $"{order.entityId}>{order.targetId}{(order.isForce ? "!" : "")}")));

    private void Write(S2CFightHitTarget reply) => events.Add(string.Join(' ', reply.result[0].hitPos.xyz));

    private void Write(S2CDroneFly reply) => events.Add(string.Join(' ', reply.droneId));
}
