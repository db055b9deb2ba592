using FleetEngine;

namespace FleetClient;

/// <summary>Turns the ship while a finger rests on it. One that only brushes it does nothing.</summary>
public abstract class MCSideBtn : BaseMCBtn
{
    private const float delayTime = 0.1f;

    private readonly BattleTimerWraper delay;

    protected MCSideBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran)
        : base(moveCtrlPanel, rootTran) => delay = BattleTimerWraperPool.Instance.Get(_ => IsPress = true);

    /// <summary>A finger that has slid off has let go.</summary>
    public override void Update(IReadOnlyList<Finger> touchFingers)
    {
        if (IsPress && !touchFingers.Any(finger => finger.IsOverUi && finger.Hits.Contains(RootGO)))
        {
            OnPressBtn(false);
        }
    }

    public override void Destroy()
    {
        BattleTimerWraperPool.Instance.Release(delay);
        base.Destroy();
    }

    protected override void OnPressBtn(bool isPress)
    {
        if (!isPress)
        {
            delay.Stop();
            IsPress = false;
        }
        else if (delay.Finish && !IsPress)
        {
            delay.Start(false, "", delayTime);
        }
    }
}
