namespace FleetClient;

/// <summary>Knows how fast the viewer wants a recorded battle, also while it is stopped.</summary>
public sealed class BattleLOGCtrl : BaseCtrlSingleton<BattleLOGCtrl>
{
    private const float SlowestSpeed = 0.1f;

    public float TimeScaleRecord { get; private set; }

    public override void Init(params object?[] objects)
    {
        base.Init(objects);
        TimeScaleRecord = 1f;
    }

    public void StopBattleTime(bool isStop) => BattleTimeManager.Instance.SetTimeScale(isStop ? 0f : TimeScaleRecord);

    /// <summary>A stopped battle takes the speed when it goes on.</summary>
    public void SetTimeScale(float timeScale)
    {
        if (timeScale < SlowestSpeed)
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
