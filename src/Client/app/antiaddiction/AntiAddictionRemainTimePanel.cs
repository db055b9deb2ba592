/*
 * Counts down a minor's remaining play time on screen. The constructor fills the texts and starts
 * a pooled timer, whose callback reads the time again from AntiAddictionManager2 on each call and
 * closes the panel once the timer is over. OnDestroy gives the timer back to the pool.
 */
namespace FleetClient;

/// <summary>
/// Warns a minor that the play time is almost up, and shows a countdown. When it opens during the login, its button
/// continues to the game.
/// </summary>
[NativePanel(PanelIdEnum.AntiAddictionRemainTimePanel, typeof(AntiAddictionRemainTimeCtrl))]
public sealed class AntiAddictionRemainTimePanel : BasePanelSingleton<AntiAddictionRemainTimePanel>
{
    private readonly TextCus? txtRemainTime;
    private readonly TimerWraper timer;

    public AntiAddictionRemainTimePanel(PanelContainer container)
        : base(container)
    {
        txtRemainTime = Find<TextCus>("TextRemainTime");
        Find<TextCus>("TextContent")?.text =
            Sentences.Translate("网络游戏仅可在周五、周六、周日和法定节假日每日20时至21时向未成年人提供60分钟网络游戏服务。");
        OnClick("BtnConfirm", Confirm);
        ShowRemainTime();
        timer = TimerWraperPool.Instance.Get(OnSecond);
        // Dividing by 1000 turns the remaining time into the timer's count, so 90000 gives 90 at
        // an interval of 1.
        timer.Start(false, nameof(AntiAddictionRemainTimePanel), AntiAddictionManager2.Instance.GetRemainTime() / 1000, 1f);
    }

    /// <summary>
    /// Empty override, so a click on the mask runs no base handling.
    /// </summary>
    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy()
    {
        UIControlManager.Instance.ClearCtrl(PanelIdEnum.AntiAddictionRemainTimePanel);
        TimerWraperPool.Instance.Release(timer);
    }

    private void Confirm()
    {
        Exit();
        // An empty scene name marks the login case; in a named scene the button only closes the
        // panel.
        if (GameSceneManager.Instance.GetCurrSceneName().Length == 0)
        {
            LoginEvents.EnterHomeScene.Raise(true);
        }
    }

    private void OnSecond(bool isOver)
    {
        ShowRemainTime();
        if (isOver)
        {
            UIManagerCS.Instance.CloseCS(PanelIdEnum.AntiAddictionRemainTimePanel);
        }
    }

    private void ShowRemainTime() => txtRemainTime?.text = Sentences.Translate(
        $"剩余时间 : {TimeUtil.Convert2MinuteSecond(AntiAddictionManager2.Instance.GetRemainTime())}");
}
