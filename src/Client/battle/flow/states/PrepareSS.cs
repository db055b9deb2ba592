using PB;

namespace FleetClient;

/// <summary>State while the player places the ships. Ends when the time is over or the player starts the fight.</summary>
public sealed class PrepareSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.Prepare;

    public override void Enter()
    {
        // Without a prepare stage, too, because the opponent in the arena may have one and the player waits for him.
        BattleTimeManager.Instance.ChangeState(BattleTimeStateEnum.Prepare);
        if (BattleRDataManager.Instance.GetFightType() is FightType.Guide or FightType.Test
            || !BattleUtil.HasPrepareStage(false))
        {
            ProcessorManager.Instance.PreparedEnd();
            return;
        }

        EnablePlayerControl();
        SPManager.Instance.ChangeAllSPState(SpaceshipStateIdEnum.Prepare).Coroutine();
    }
}
