/*
 * Passes the stages of a battle, such as those its states report on entering, to the current
 * processor, which holds the rules for its kind of battle. Without a processor these calls do
 * nothing.
 */
using PB;

namespace FleetClient;

// The course of the battle, which its kind decides.
public sealed partial class ProcessorManager
{
    public void LoadComplete() => processor?.LoadComplete();

    public void OpeningEnd() => processor?.OpeningEnd();

    public void PreparedEnd() => processor?.PreparedEnd();

    public void ReadiedEnd() => processor?.ReadiedEnd();

    public void HandleBMEndingSS() => processor?.HandleBMEndingSS();

    public void HandleBMEndSS() => processor?.HandleBMEndSS();

    public void Reset() => processor?.Reset();

    public void StartLOG(int currentFrame) => processor?.StartLOG(currentFrame);

    public void UpdateLOG(LogFrame logFrame) => processor?.UpdateLOG(logFrame);

    public void UpdateHitTargetData(HitTargetData hitTargetData) => processor?.UpdateHitTargetData(hitTargetData);

    /// <summary>
    /// Bypasses the processor, so mission updates arrive even when there is none.
    /// </summary>
    public void S2CFightUpdateMissions(S2CFightUpdateMissions answer) =>
        BattleMissionManager.Instance.OnFightUpdateMissions(answer);
}
