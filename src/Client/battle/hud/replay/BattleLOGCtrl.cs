namespace FleetClient;

/// <summary>Playback speed of a replay. Remembers the chosen speed while the replay is paused.</summary>
public sealed class BattleLOGCtrl : BaseCtrlSingleton<BattleLOGCtrl>
{
    private const float MinSpeed = 0.1f;

    public float TimeScaleRecord { get; private set; }

    public override void Init(params object?[] objects)
    {
        base.Init(objects);
        TimeScaleRecord = 1f;
    }

    /// <summary>
    /// Pauses or resumes the replay. Does nothing once it has ended: the controls disappear, so nobody could resume it.
    /// </summary>
    public void StopBattleTime(bool isStop)
    {
        if (!BattleManager.Instance.IsBattleEnd())
        {
            BattleTimeManager.Instance.SetTimeScale(isStop ? 0f : TimeScaleRecord);
        }
    }

    /// <summary>Sets the speed. A paused replay uses it when it continues. Ignores values below 0.1.</summary>
    public void SetTimeScale(float timeScale)
    {
        if (timeScale < MinSpeed)
        {
            return;
        }

        TimeScaleRecord = timeScale;
        if (!BattleTimeManager.Instance.IsStopTime())
        {
            BattleTimeManager.Instance.SetTimeScale(timeScale);
        }
    }
}
