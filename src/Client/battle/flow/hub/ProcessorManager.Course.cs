using PB;

namespace FleetClient;

// The course of the battle, which its kind decides.
public sealed partial class ProcessorManager
{
    /// <summary>A battle whose result has come while it was loading ends at once, and all hear of the result now.</summary>
    public void LoadComplete()
    {
        if (BattleLoadManager.Instance.GetS2CFightOver() is not { } result)
        {
            if (processor is null)
            {
                // Nobody would lead it on, so it would stand still for ever.
                BaseProcessor.OfferToLeave();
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

    public void S2CFightUpdateMissions(S2CFightUpdateMissions answer) =>
        BattleMissionManager.Instance.OnFightUpdateMissions(answer);
}
