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
    private const float GatherTime = 0.1f;

    /// <summary>Seconds until a ship surely has the target that the player has chosen.</summary>
    private const double ChoiceTime = 0.5;

    private readonly BattleNetTypeEnum battleNetType;
    private readonly TimerWraper timer;
    private readonly Dictionary<int, LockTarget> orders = [];
    private readonly Dictionary<int, double> choiceEnds = [];
    private readonly LockTargetPool lockTargetPool = new();
    private readonly C2SFightLockTarget request = new();

    public FightLockTargetComp(BattleNetTypeEnum battleNetType)
    {
        this.battleNetType = battleNetType;
        timer = TimerWraperPool.Instance.Get(TWCB);
        Listen(isAdd: true);
    }

    public void C2SFightLockTarget(int ownerSPEI, int targetSPEI, bool isForce, bool isByPlayer)
    {
        if (!ProcessorManager.Instance.CanSend(ownerSPEI)
            || EntityManager.Instance.Get(targetSPEI) is not { EntityMainType: EntityType.Orv_Spaceship })
        {
            return;
        }

        if (isByPlayer)
        {
            choiceEnds[ownerSPEI] = Clock.UnscaledNow + ChoiceTime;
        }
        else if (!isForce && Clock.UnscaledNow < choiceEnds.GetValueOrDefault(ownerSPEI))
        {
            return; // the ship has no target yet, so its AI still looks for one
        }

        if (timer.Finish)
        {
            Clear();
            timer.Start(false, nameof(FightLockTargetComp), GatherTime);
        }

        if (!orders.TryGetValue(ownerSPEI, out var order))
        {
            orders[ownerSPEI] = order = lockTargetPool.Get();
            order.entityId = ownerSPEI;
        }

        if (!order.isForce || isForce)
        {
            (order.targetId, order.isForce) = (targetSPEI, isForce);
        }
    }

    public void Destroy()
    {
        Listen(isAdd: false);
        TimerWraperPool.Instance.Release(timer);
        Clear();
        lockTargetPool.Destroy();
    }

    private static void S2CFightLockTarget(S2CFightLockTarget answer)
    {
        // Not foreach: a ship's reaction to its new target may change the list.
        for (var i = 0; i < answer.lockTarget.Count; i++)
        {
            var order = answer.lockTarget[i];
            if (EntityManager.Instance.Get(order.targetId) is Spaceship target
                && (order.isForce || !target.IsInvisibility())
                && EntityManager.Instance.Get(order.entityId) is Spaceship owner)
            {
                HotfixEntry.SelectTarget(order.entityId, order.targetId);
                owner.SetTargetSP(target, order.isForce);
            }
        }
    }

    private static void Listen(bool isAdd)
    {
        JudgeEvents.TargetsLocked.Listen(S2CFightLockTarget, isAdd);
        NetworkManager.Instance.Listen<S2CFightLockTarget>(ProtoIdDefine.FIGHT_LOCK_TARGET, S2CFightLockTarget, isAdd);
    }

    private void TWCB(bool isOver)
    {
        if (!ProcessorManager.Instance.CanSend(-1) || orders.Count == 0)
        {
            return;
        }

        // Clear the queue first, as the reply may immediately add new target changes.
        request.lockTarget.AddRange(orders.Values);
        orders.Clear();
        if (battleNetType == BattleNetTypeEnum.OnLine)
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.FIGHT_LOCK_TARGET, request);
        }
        else
        {
            LocalServerManager.Instance.C2SFightLockTarget(request);
        }

        foreach (var order in request.lockTarget)
        {
            lockTargetPool.Release(order);
        }

        request.lockTarget.Clear();
    }

    private void Clear()
    {
        foreach (var order in orders.Values)
        {
            lockTargetPool.Release(order);
        }

        orders.Clear();
    }
}
