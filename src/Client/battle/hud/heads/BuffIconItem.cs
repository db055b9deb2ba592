using FleetEngine;

namespace FleetClient;

/// <summary>The icon of a buff. It blinks when the buff is about to end.</summary>
public sealed partial class BuffIconItem
{
    private const float BlinkTime = 3f;
    private const float ShortBlinkTime = 1f;
    private const long Endless = -1;

    private readonly SceneObject rootGo;
    private readonly ImageCus? buffIcon;
    private readonly LoadedSprite picture;
    private readonly BattleTimerWraper timer;
    private Tween? blinking;
    private BuffDTState state;

    /// <summary>Milliseconds of the battle's clock.</summary>
    private long endTime;

    /// <summary>Seconds before its end from which the icon blinks.</summary>
    private float blinkTime;

    public BuffIconItem(SceneObject rootGo)
    {
        (this.rootGo, buffIcon) = (rootGo, rootGo.GetComponent<ImageCus>());
        picture = new LoadedSprite(buffIcon);
        timer = BattleTimerWraperPool.Instance.Get(TimerCB);
    }

    /// <param name="buffTime">Milliseconds that the buff works altogether.</param>
    /// <param name="endTime">When it ends on the battle's clock; -1 for never.</param>
    /// <param name="iconRN">The name of its picture.</param>
    public void Refresh(float buffTime, long endTime, string iconRN)
    {
        picture.Show(ResPathTypeEnum.BuffIcon, iconRN);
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
        blinking?.Kill();
        BattleTimerWraperPool.Instance.Release(timer);
        picture.Destroy();
        EngineObject.Destroy(rootGo);
    }

    private void TimerCB(bool isOver)
    {
        if (endTime == Endless)
        {
            ChanggeDTState(BuffDTState.None);
            return;
        }

        var left = BattleMathf.MillisecondToSecond(endTime - BattleTimeManager.Instance.CurrentTime);
        if (endTime < 1 || left <= 0)
        {
            return;
        }

        var isEnding = left <= blinkTime;
        ChanggeDTState(isEnding ? BuffDTState.DT2 : BuffDTState.None);
        if (!isEnding)
        {
            timer.Stop();
            timer.Start(false, nameof(BuffIconItem), left - blinkTime);
        }
    }

    private void ChanggeDTState(BuffDTState to)
    {
        if (state != to)
        {
            state = to;
            PlayDT();
        }
    }

    private void PlayDT()
    {
        if (buffIcon is null)
        {
            return;
        }

        blinking ??= buffIcon.FadeTo(0, 1).SetLoops(-1, LoopKind.BackAndForth);
        buffIcon.Color = Color.White;
        blinking.Restart();
        blinking.TimeScale = state == BuffDTState.DT2 ? 5 : 1;
        if (state == BuffDTState.None)
        {
            blinking.Pause();
        }
    }
}
