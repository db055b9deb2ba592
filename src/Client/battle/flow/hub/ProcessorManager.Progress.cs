using PB;

namespace FleetClient;

// Progress of the battle. The processor for the type of the battle decides the next step.
public sealed partial class ProcessorManager
{
    /// <summary>
    /// Called when loading is complete. If the battle's result arrived during loading, ends the battle and forwards the
    /// result to all listeners.
    /// </summary>
    public void LoadComplete()
    {
        if (BattleLoadManager.Instance.GetS2CFightOver() is not { } result)
        {
            if (processor is null)
            {
                // Without a processor the battle would never continue.
                BaseProcessor.ShowLeaveMessage();
            }

            processor?.LoadComplete();
            return;
        }

        NetworkManager.Instance.AddNetMsg(
            new NetMsg(0, ProtoIdDefine.FIGHT_OVER, BattleLoadManager.Instance.GetS2CFightOverBytes() ?? []));
        S2CFightOver(result);
    }

    public void OpeningEnd() => processor?.OpeningEnd();

    public void PreparedEnd() => processor?.PreparedEnd();

    public void ReadiedEnd() => processor?.ReadiedEnd();

    public void HandleBMEndingSS() => processor?.HandleBMEndingSS();

    public void HandleBMEndSS() => processor?.HandleBMEndSS();

    public void Reset() => processor?.Reset();

    public void StartLOG(int currentFrame) => processor?.StartLOG(currentFrame);

    public void UpdateLOG(LogFrame logFrame) => processor?.UpdateLOG(logFrame);

    public void UpdateHitTargetData(HitTargetData hitTargetData) => processor?.UpdateHitTargetData(hitTargetData);

    public void S2CFightUpdateMissions(S2CFightUpdateMissions reply) =>
        BattleMissionManager.Instance.OnFightUpdateMissions(reply);
}
