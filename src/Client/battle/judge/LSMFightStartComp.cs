/*
 * Update sets a flag that then stays true until Destroy clears it.
 */
namespace FleetClient;

/// <summary>Detects the end of the preparation phase.</summary>
public sealed class LSMFightStartComp
{
    public bool m_isSend { get; private set; }

    /// <summary>
    /// The |= keeps an earlier true after Prepare ends.
    /// </summary>
    public void Update() => m_isSend |= BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare)
        && BattleTimeManager.Instance.GetPrepareRemainTimeInt() < 1;

    public void Destroy() => m_isSend = false;
}
