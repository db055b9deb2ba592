using FleetEngine;
using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Collects target changes for 0.1 s and sends them in one request. For each ship the last one counts, but a forced one is
/// only replaced by another forced one. The AI doesn't replace a target that the player has just chosen. Ships change their
/// target when the reply arrives.
/// </summary>
internal sealed class FightLockTargetComp
{
    /// <summary>Seconds of engine time, independent of the battle clock.</summary>
    private const float CollectTime = 0.1f;

    /// <summary>Seconds until a ship surely has the target that the player has chosen.</summary>
    private const double ChoiceTime = 0.5;

    private readonly BattleNetTypeEnum battleNetType;
    private readonly TimerWraper sendTimer;
    private readonly Dictionary<int, LockTarget> pendingTargets = [];
    private readonly Dictionary<int, double> playerChoiceEndTimes = [];
    private readonly LockTargetPool lockTargetPool = new();
    private readonly C2SFightLockTarget request = new();

    public FightLockTargetComp(BattleNetTypeEnum battleNetType)
    {
        this.battleNetType = battleNetType;
        sendTimer = TimerWraperPool.Instance.Get(TWCB);
        AddOrRemoveListeners(isAdd: true);
    }

    public void C2SFightLockTarget(int ownerId, int targetId, bool isForce, bool isByPlayer)
    {
        if (!ProcessorManager.Instance.CanSend(ownerId)
            || EntityManager.Instance.Get(targetId) is not { EntityMainType: EntityType.Orv_Spaceship })
        {
            return;
        }

        if (isByPlayer)
        {
            playerChoiceEndTimes[ownerId] = Clock.UnscaledNow + ChoiceTime;
        }
        else if (!isForce && Clock.UnscaledNow < playerChoiceEndTimes.GetValueOrDefault(ownerId))
        {
            return; // the ship has no target yet, so its AI still looks for one
        }

        if (sendTimer.Finish)
        {
            Clear();
            sendTimer.Start(false, nameof(FightLockTargetComp), CollectTime);
        }

        if (!pendingTargets.TryGetValue(ownerId, out var lockTarget))
        {
            pendingTargets[ownerId] = lockTarget = lockTargetPool.Get();
            lockTarget.entityId = ownerId;
        }

        if (!lockTarget.isForce || isForce)
        {
            (lockTarget.targetId, lockTarget.isForce) = (targetId, isForce);
        }
    }

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        TimerWraperPool.Instance.Release(sendTimer);
        Clear();
        lockTargetPool.Destroy();
    }

    private static void S2CFightLockTarget(S2CFightLockTarget reply)
    {
        // Not foreach: a ship's reaction to its new target may change the list.
        for (var i = 0; i < reply.lockTarget.Count; i++)
        {
            var lockTarget = reply.lockTarget[i];
            if (EntityManager.Instance.Get(lockTarget.targetId) is Spaceship target
                && (lockTarget.isForce || !target.IsInvisibility())
                && EntityManager.Instance.Get(lockTarget.entityId) is Spaceship owner)
            {
                HotfixEntry.SelectTarget(lockTarget.entityId, lockTarget.targetId);
                owner.SetTargetSP(target, lockTarget.isForce);
            }
        }
    }

    private static void AddOrRemoveListeners(bool isAdd)
    {
        JudgeEvents.TargetsLocked.Listen(S2CFightLockTarget, isAdd);
        NetworkManager.Instance.Listen<S2CFightLockTarget>(ProtoIdDefine.FIGHT_LOCK_TARGET, S2CFightLockTarget, isAdd);
    }

    private void TWCB(bool isOver)
    {
        if (!ProcessorManager.Instance.CanSend(-1) || pendingTargets.Count == 0)
        {
            return;
        }

        // Clear the queue first, as the reply may immediately add new target changes.
        request.lockTarget.AddRange(pendingTargets.Values);
        pendingTargets.Clear();
        if (battleNetType == BattleNetTypeEnum.OnLine)
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_LOCK_TARGET, request);
        }
        else
        {
            LocalServerManager.Instance.C2SFightLockTarget(request);
        }

        foreach (var lockTarget in request.lockTarget)
        {
            lockTargetPool.Release(lockTarget);
        }

        request.lockTarget.Clear();
    }

    private void Clear()
    {
        foreach (var lockTarget in pendingTargets.Values)
        {
            lockTargetPool.Release(lockTarget);
        }

        pendingTargets.Clear();
    }
}
