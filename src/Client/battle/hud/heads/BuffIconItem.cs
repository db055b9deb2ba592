using FleetEngine;

namespace FleetClient;

/// <summary>Buff icon that blinks shortly before the buff ends.</summary>
public sealed class BuffIconItem
{
    private const float BlinkDuration = 3f;
    private const float ShortBlinkTime = 1f;
    private const long NoEndTime = -1;

    private readonly SceneObject rootGo;
    private readonly ImageCus? buffIcon;
    private readonly BattleTimerWraper timer;
    private readonly BuffBlinker blinking;

    /// <summary>End of the buff in milliseconds of battle time.</summary>
    private long endTime;

    /// <summary>Remaining seconds from which the icon blinks.</summary>
    private float blinkSeconds;

    public BuffIconItem(SceneObject rootGo)
    {
        (this.rootGo, buffIcon) = (rootGo, rootGo.GetComponent<ImageCus>());
        blinking = new BuffBlinker(buffIcon);
        timer = BattleTimerWraperPool.Instance.Get(TimerCB);
    }

    /// <summary>Shows the icon of a buff.</summary>
    /// <param name="buffTime">Total duration of the buff in milliseconds.</param>
    /// <param name="endTime">End of the buff in milliseconds of battle time; -1 if it never ends.</param>
    /// <param name="iconName">Resource name of the icon.</param>
    public void Refresh(float buffTime, long endTime, string iconName)
    {
        buffIcon?.Sprite = BattleResManager.Instance.GetSprite(iconName, ResPathTypeEnum.BuffIcon);
        this.endTime = endTime;
        blinkSeconds = buffTime * 0.001f > BlinkDuration ? BlinkDuration : ShortBlinkTime;
        TimerCB(isOver: true);
        ShowOrHide(true);
    }

    public void ShowOrHide(bool isShow)
    {
        rootGo.Active = isShow;
        if (!isShow)
        {
            timer.Stop();
        }
    }

    public void Destroy()
    {
        blinking.Destroy();
        BattleTimerWraperPool.Instance.Release(timer);
        EngineObject.Destroy(rootGo);
    }

    private void TimerCB(bool isOver)
    {
        if (endTime == NoEndTime)
        {
            blinking.SetBlinkState(BuffDTState.None);
            return;
        }

        var remaining = BattleMathf.MillisecondToSecond(endTime - BattleTimeManager.Instance.CurrentTime);
        if (endTime < 1 || remaining <= 0)
        {
            return;
        }

        var isEnding = remaining <= blinkSeconds;
        blinking.SetBlinkState(isEnding ? BuffDTState.DT2 : BuffDTState.None);
        if (!isEnding)
        {
            timer.Stop();
            timer.Start(false, nameof(BuffIconItem), remaining - blinkSeconds);
        }
    }
}
