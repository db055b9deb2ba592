/*
 * Passes the end of loading to the battle's processor, then sets the time scale to 1, whatever
 * that call left.
 */
namespace FleetClient;

/// <summary>State after loading. Starts the battle clock.</summary>
public sealed class LoadCompleteSS : BattleManagerState
{
    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.LoadComplete;

    public override void Enter()
    {
        ProcessorManager.Instance.LoadComplete();
        BattleTimeManager.Instance.SetTimeScale(1f);
    }
}
