/*
 * Sets IsPress only when a pooled timer runs out, so the ship doesn't react at first contact.
 * Update then checks the fingers and releases the button when one slides off it.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Turns the ship while held. Ignores touches shorter than 0.1 s.</summary>
public abstract class MCSideBtn : BaseMCBtn
{
    private const float MinPressSeconds = 0.1f;

    private readonly BattleTimerWraper pressTimer;

    protected MCSideBtn(MoveCtrlPanel moveCtrlPanel, Transform? rootTran)
        : base(moveCtrlPanel, rootTran) => pressTimer = BattleTimerWraperPool.Instance.Get(_ => IsPress = true);

    /// <summary>Releases the button when no finger is over it any more.</summary>
    public override void Update(IReadOnlyList<Finger> touchFingers)
    {
        if (IsPress && !touchFingers.Any(finger => finger.IsOverUi && finger.Hits.Contains(RootGO)))
        {
            OnPressBtn(false);
        }
    }

    public override void Destroy()
    {
        BattleTimerWraperPool.Instance.Release(pressTimer);
        base.Destroy();
    }

    protected override void OnPressBtn(bool isPress)
    {
        if (!isPress)
        {
            // Drops a delay that is still running: after a touch of 0.05 s, IsPress stays false.
            pressTimer.Stop();
            IsPress = false;
        }
        else if (pressTimer.Finish && !IsPress)
        {
            // Reached only if no delay is running and the button isn't pressed, so repeated press
            // events don't extend the delay.
            pressTimer.Start(false, "", MinPressSeconds);
        }
    }
}
