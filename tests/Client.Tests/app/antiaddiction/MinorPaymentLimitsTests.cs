/*
 * Checks the play time and payment limits for minors against the real panel, without a server.
 * Each test hands an AntiAddictionInfo to the manager through RefreshData, as if a server had sent
 * it, then calls a check and looks at the warning panel or the collected popup texts. The manager
 * is a singleton, so the constructor initialises it and Dispose destroys it before the rig goes.
 * Time passes only through the frames that a test runs.
 */
using FleetClient.Tests.Ui;
using FleetEngine;
using PB;

namespace FleetClient.Tests.AntiAddiction;

public sealed class MinorPaymentLimitsTests : IDisposable
{
    private const PanelIdEnum Panel = PanelIdEnum.AntiAddictionRemainTimePanel;

    private readonly ContentRig rig = new();
    private readonly List<string> popups = [];

    public MinorPaymentLimitsTests()
    {
        XmlSetting.Instance.SetLoginServerData(
            [new ClusterData { id = 1, loginSite = "http://127.0.0.1:1/", properties = new() { ["antiAddiction"] = "1" } }]);
        CommonEvents.ShowTopPopup.Listen(popup => popups.Add(popup.m_contentText!));
        PlaytimeRules.Init();
        // The heartbeat has to be updated in each frame, so that the remaining time follows the
        // simulated seconds.
        rig.Host.Engine.AddSystem(FramePhase.Update, HeartBeatManager.Instance.UpdateDeltaTimeAdd);
    }

    private static AntiAddictionManager2 PlaytimeRules => AntiAddictionManager2.Instance;

    private static bool IsWarningShown => UIManagerBase.Instance.GetPanelCtrl((int)Panel) is { IsActve: true };

    public void Dispose()
    {
        PlaytimeRules.Destroy();
        // The heartbeat singleton outlives the test, so the server time is reset for the next one.
        HeartBeatManager.Instance.ServerTpMsec = 0;
        rig.Dispose();
    }

    [Fact]
    public void MinorIsWarnedOnceBeforeTheTimeRunsOut()
    {
        // 601 seconds are still too many for a warning, whereas the 500 in the next test are few
        // enough.
        PlaytimeRules.RefreshData(CreateMinorInfo(12, seconds: 601));
        PlaytimeRules.CheckGameTime();
        Assert.False(IsWarningShown);

        PlaytimeRules.RefreshData(CreateMinorInfo(12, seconds: 125));
        PlaytimeRules.CheckGameTime();
        WaitForWarning();
        Assert.Equal("剩余时间 : 02:05", Find<TextCus>("TextRemainTime").text);
        // Nine frames of 0.125 seconds are 1.125 seconds, so the display loses one full second.
        rig.Host.RunFrames(9, 0.125);
        Assert.Equal("剩余时间 : 02:04", Find<TextCus>("TextRemainTime").text);
        Assert.True(PlaytimeRules.IsInGameTime(0));

        // Another 125 seconds use up the rest of the 125 that were granted.
        rig.Host.RunFrames(1000, 0.125);
        Assert.False(IsWarningShown);
        Assert.Empty(popups);
        PlaytimeRules.CheckGameTime();
        // The second call must not add another popup, which Assert.Single below would notice.
        PlaytimeRules.CheckGameTime();
        Assert.Contains("无法游玩", Assert.Single(popups));

        // Warning and popup appear only once, even if more time is granted later.
        PlaytimeRules.RefreshData(CreateMinorInfo(12, seconds: 60));
        PlaytimeRules.CheckGameTime();
        rig.Host.RunFrames(2, 0);
        Assert.False(IsWarningShown);
    }

    [Fact]
    public void ConfirmedWarningContinuesTheLogin()
    {
        var enterHomeEvents = new List<bool>();
        LoginEvents.EnterHomeScene.Listen(enterHomeEvents.Add);
        PlaytimeRules.RefreshData(CreateMinorInfo(12, seconds: 500));
        PlaytimeRules.CheckGameTime();
        WaitForWarning();
        Find<ButtonCus>("BtnConfirm").Click();
        rig.Host.RunFrames(10, 0.1);
        Assert.False(IsWarningShown);
        Assert.Equal([true], enterHomeEvents);
    }

    /// <summary>
    /// Amounts are in hundredths of a yuan: with 19,000 of 20,000 spent, 1,000 remain and are shown
    /// as 10元. A price of 6,000 breaks the limit of 5,000 for one payment. 19,950 + 100 exceeds the
    /// month's limit, and the remaining 50 are shown as 0元, but 19,950 + 50 reaches it exactly and
    /// is allowed. With int.MaxValue, adding the spent amount would overflow an int, and the
    /// payment must still be refused. At 18, no limit applies.
    /// </summary>
    [Theory]
    [InlineData(7, 0, 1, "不可向8岁以下")]
    [InlineData(
        12, 19_000, 6_000,
        "8~16岁的玩家单次付费不可大于<color=#FF6969FF>50元</color>。\n\n当月剩余可付费金额:<color=#FF6969FF>10元")]
    [InlineData(
        16, 19_950, 100,
        "16岁以上的未成年玩家月累计付费不可大于<color=#FF6969FF>200元</color>。\n\n当月剩余可付费金额:<color=#FF6969FF>0元")]
    [InlineData(16, 19_950, 50, null)]
    [InlineData(17, 1, int.MaxValue, "单次")]
    [InlineData(18, 20_000, 6_000, null)]
    public void PaymentsOfMinorsAreLimited(int age, int spentAmount, int price, string? message)
    {
        var limits = CreateMinorInfo(age, seconds: 3600);
        limits.monthPayMoney = spentAmount;
        PlaytimeRules.RefreshData(limits);
        Assert.Equal(message is null, PlaytimeRules.CheckPay(price));
        Assert.Equal(message is null ? 0 : 1, popups.Count);
        // Without a popup there is nothing to check, so a null message is never used.
        Assert.All(popups, popupText => Assert.Contains(message!, popupText));
    }

    private void WaitForWarning()
    {
        rig.Host.WaitUntil(static () => IsWarningShown, 0);
        // The extra frame takes no time, so the countdown still shows the full value.
        rig.Host.RunFrames(1, 0);
    }

    private static T Find<T>(string name) where T : class => ContentRig.Find<T>(Panel, name);

    private static AntiAddictionInfo CreateMinorInfo(int age, int seconds) => new()
    {
        antiAddictionAuth = (int)AuthenticationStateEnum.UnderAge, age = age, remainOnlineTime = seconds,
        oncePayLimit = 5_000, monthPayLimit = 20_000,
    };
}
