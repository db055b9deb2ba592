namespace FleetClient;

/// <summary>State while the result is shown. Disables the battle camera as soon as the result covers the battlefield.</summary>
public sealed class EndSS : BattleManagerState
{
    private const float CoverTime = 1f;

    private TimerWraper? timer;

    public override BattleManagerStateIdEnum StateId => BattleManagerStateIdEnum.End;

    public override void OnInit() => timer = TimerWraperPool.Instance.Get(static _ =>
    {
        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.Settlement))
        {
            BattleCameraManager.Instance.SetCameraEnabled(false);
        }
    });

    public override void OnDestroy()
    {
        TimerWraperPool.Instance.Release(timer);
        timer = null;
    }

    public override void Enter()
    {
        ProcessorManager.Instance.HandleBMEndSS();
        timer?.Start(false, nameof(EndSS), CoverTime);
    }
}
