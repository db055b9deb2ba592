/*
 * Runs one pooled battle timer for a device preview. The constructor starts it and Reset starts it
 * over; when it runs out, the callback freezes the battle, clears unit skills and raises
 * DeviceShowEnded.
 */
using Orv;

namespace FleetClient;

/// <summary>Runs a device preview for its duration, then pauses until it is restarted.</summary>
public sealed class DeviceShowProcessor : BaseProcessor
{
    private BattleTimerWraper? m_deviceShowTW;

    public DeviceShowProcessor(BattleNetTypeEnum battleNetType)
        : base(battleNetType)
    {
        m_deviceShowTW = BattleTimerWraperPool.Instance.Get(DeviceShowTWCB);
        Start();
    }

    /// <summary>
    /// Restarts the timer only. The time scale of 0 set by DeviceShowTWCB stays as it is here, and
    /// battle timers don't run while it is 0.
    /// </summary>
    public override void Reset()
    {
        m_deviceShowTW?.Stop();
        Start();
    }

    public override void HandleBMEndSS() => BattleLoadManager.Instance.EndBattleOnly();

    public override void Destroy()
    {
        base.Destroy();
        BattleTimerWraperPool.Instance.Release(m_deviceShowTW);
        m_deviceShowTW = null;
    }

    private static void DeviceShowTWCB(bool isOver)
    {
        BattleTimeManager.Instance.SetTimeScale(0f);
        MonoBridge.Instance.ClearAllUnitSkills();
        BattleEvents.DeviceShowEnded.Raise();
    }

    /// <summary>
    /// The duration is in milliseconds, so 3000 gives 3 s; missing preview data counts as 0.
    /// </summary>
    private void Start() => m_deviceShowTW?.Start(
        false, nameof(DeviceShowProcessor),
        BattleMathf.MillisecondToSecond(BattleRDataManager.Instance.m_battleRData?.m_deviceShow?.duration ?? 0));
}
