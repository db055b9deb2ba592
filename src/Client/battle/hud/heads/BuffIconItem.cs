using FleetEngine;

namespace FleetClient;

/// <summary>The icon of a buff. It blinks when the buff is about to end.</summary>
public sealed class BuffIconItem
{
    private const float BlinkTime = 3f;
    private const float ShortBlinkTime = 1f;
    private const long Endless = -1;

    private readonly SceneObject rootGo;
    private readonly ImageCus? buffIcon;
    private readonly BattleTimerWraper timer;
    private readonly BuffBlinking blinking;

    /// <summary>Milliseconds of the battle's clock.</summary>
    private long endTime;

    /// <summary>Seconds before its end from which the icon blinks.</summary>
    private float blinkTime;

    public BuffIconItem(SceneObject rootGo)
    {
        (this.rootGo, buffIcon) = (rootGo, rootGo.GetComponent<ImageCus>());
        blinking = new BuffBlinking(buffIcon);
        timer = BattleTimerWraperPool.Instance.Get(TimerCB);
    }

    /// <param name="buffTime">Milliseconds that the buff works altogether.</param>
    /// <param name="endTime">When it ends on the battle's clock; -1 for never.</param>
    /// <param name="iconRN">The name of its picture.</param>
    public void Refresh(float buffTime, long endTime, string iconRN)
    {
        buffIcon?.Sprite = BattleResManager.Instance.GetSprite(iconRN, ResPathTypeEnum.BuffIcon);
        this.endTime = endTime;
        blinkTime = buffTime * 0.001f > BlinkTime ? BlinkTime : ShortBlinkTime;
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
        if (endTime == Endless)
        {
            blinking.Change(BuffDTState.None);
            return;
        }

        var left = BattleMathf.MillisecondToSecond(endTime - BattleTimeManager.Instance.CurrentTime);
        if (endTime < 1 || left <= 0)
        {
            return;
        }

        var isEnding = left <= blinkTime;
        blinking.Change(isEnding ? BuffDTState.DT2 : BuffDTState.None);
        if (!isEnding)
        {
            timer.Stop();
            timer.Start(false, nameof(BuffIconItem), left - blinkTime);
        }
    }
}
