/*
 * Runs the panels that lie over the rest of the game on a content rig and checks them frame by
 * frame. The constructor loads the loading-screen configuration and starts the popup and loading
 * managers; Dispose stops both before the rig goes. Tests open a panel directly or raise the event
 * that game code would raise, let the host run a number of frames, and then look up parts of the
 * panel by name. Sixty frames count as one second, so frame counts here are durations.
 */
using System.Numerics;
using FleetEngine;
using Orv;
using Orv.Config;
using UITweening;

namespace FleetClient.Tests.Ui;

/// <summary>Toasts, message boxes, the waiting indicator, fades and the loading screen, with their real templates.</summary>
public sealed class SystemPanelTests : System.IDisposable
{
    private readonly ContentRig rig = new();
    private readonly TestHost host;

    public SystemPanelTests()
    {
        host = rig.Host;
        // The loading test reads row 1 of this configuration for its title, so it must be loaded
        // before a loading screen opens.
        Game.Scene.GetOrAddComponent<ConfigComponent>().LoadConfig(typeof(LoadingCategory));
        TopPopupManager.Instance.Init();
        LoadingMgr.Instance.Init();
    }

    public void Dispose()
    {
        LoadingMgr.Instance.Destroy();
        TopPopupManager.Instance.Destroy();
        rig.Dispose();
    }

    /// <summary>Also while the game is paused.</summary>
    [Fact]
    public void EachToastStaysUntilItCanBeRead()
    {
        var root = Open(PanelIdEnum.Notify);
        // With the clock scale at zero, a toast timed by scaled time would never go away and the
        // measuring loop below would not end.
        Clock.Scale = 0f;
        const string English = "Daybreak has joined you. Give her a place and a captain in the dock.";
        const string Chinese = "破晓号已加入，请在船坞为她安排。";
        // Display time grows with the text: 1 second for two letters, 5 for the long English
        // sentence. The Chinese one gets 3 seconds although it has far fewer characters.
        Assert.Equal([1, 5, 3], MeasureToastSeconds("OK", English, Chinese));
        // Both copies share one dictionary key, so a repeat that was queued as a second toast
        // would give about 10 here, not 5.
        Assert.Equal([5], MeasureToastSeconds(English, English)); // as after a second click
        // With nine texts waiting, the first gives way at least 3 seconds sooner than the last,
        // but still gets a full second.
        var queuedSeconds = MeasureToastSeconds([.. Enumerable.Range(1, 9).Select(static number => $"{number}. {English}")]);
        Assert.InRange(queuedSeconds[0], 1, queuedSeconds[^1] - 3);

        // Returns the seconds for which each text was on top.
        int[] MeasureToastSeconds(params string[] texts)
        {
            Array.ForEach(texts, NotifyPanel.Instance!.ShowTips);
            // Distinct is needed because ToDictionary throws on a duplicate key. A text that never
            // reaches the top keeps the count 0.
            var framesByText = texts.Distinct().ToDictionary(static text => text, static _ => 0);
            // The last active child is taken as the top toast, and its text gets one more frame.
            // The loop ends when no toast is active.
            while (Children(root).LastOrDefault(static child => child.Active) is { } toast)
            {
                framesByText[toast.GetComponentInChildren<TextMeshText>()!.Text]++;
                host.RunFrames();
            }

            // Integer division drops the part of a second: 119 frames give 1.
            return [.. framesByText.Values.Select(static count => count / 60)];
        }
    }

    /// <summary>Otherwise it would stay on the screen for good.</summary>
    [Fact]
    public void ToastWithoutCanvasGroupDisappearsAndIsReused()
    {
        var root = Open(PanelIdEnum.Notify);
        // Before the first toast the root has exactly one child, the template. Removing components
        // from it here affects the toasts shown below.
        var template = Children(root).Single();
        EngineObject.DestroyNow(template.GetComponent<CanvasGroup>());
        EngineObject.DestroyNow(template.GetComponent<UITweenAlpha>()); // would make the second toast opaque again
        // The second round shows that a toast which has disappeared can be shown again.
        for (var i = 0; i < 2; i++)
        {
            NotifyPanel.Instance!.ShowTips("OK");
            host.RunFrames(30);
            // Without a CanvasGroup there is no alpha to read, so the toast counts as fully
            // opaque.
            Assert.Equal(1, Children(root).Single(static child => child.Active).GetComponent<CanvasGroup>()?.Alpha ?? 1f);
            host.RunFrames(60);
            Assert.DoesNotContain(Children(root), static child => child.Active);
        }
    }

    [Fact]
    public void MessageRaisedWhileThePreviousOneClosesIsShown()
    {
        // Both popups share this counter, so it must read 1 after the first and 2 after the
        // second.
        var confirmCount = 0;
        ShowPopup("first", () => confirmCount++);
        host.RunFrames(30);
        Press("BtnOk");
        // A second click on the same button must not confirm again.
        Press("BtnOk");
        host.RunFrames(5);
        Assert.Equal(1, confirmCount);
        // Waits for the moment when the first popup is still animating out. A message raised now
        // must neither be lost nor be closed along with the old one.
        host.WaitUntil(() => UIManagerBase.Instance.GetPanelCtrl((int)PanelIdEnum.TopPopupPanel)!.UIState == UIState.HideAnim);
        ShowPopup("second", () => confirmCount++);
        host.RunFrames(60);
        Assert.Equal("second", Part<TextCus>(PanelIdEnum.TopPopupPanel, "ContentText").Text);
        Press("BtnOk");
        host.RunFrames(60);
        Assert.Equal(2, confirmCount);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.TopPopupPanel));
    }

    [Fact]
    public void WaitingPanelShowsTheReconnectWindowOnlyWithoutNetwork()
    {
        Open(PanelIdEnum.WaitingPanel);
        Assert.Equal("", GetActiveParts());
        // The touch blocker comes first. After 30 frames it is still alone; 40 frames later the
        // background and the rotating container have joined it, so short waits don't flicker.
        SetWaiting(WaitTypeEnum.WeekNet, true, 30);
        Assert.Equal("NoTouch", GetActiveParts());
        host.RunFrames(40);
        Assert.Equal("NoTouch bg RotateContainer", GetActiveParts());
        // The WeekNet wait is still set, yet the reconnect window takes the place of the rotating
        // container.
        SetWaiting(WaitTypeEnum.ReconnectNoNet, true, 1);
        Assert.Equal("NoTouch bg ReconnectWindowUIRef", GetActiveParts());
        SetWaiting(WaitTypeEnum.ReconnectNoNet, false, 1);
        SetWaiting(WaitTypeEnum.ReconnectNet, true, 1);
        Assert.Equal("NoTouch bg RotateContainer", GetActiveParts());
        // Clears the waits that are still set, WeekNet and ReconnectNet, in one step and without a
        // frame.
        NetworkEvents.ClearWaiting.Raise();
        Assert.Equal("", GetActiveParts());
        // Zero frames: touches must be blocked as soon as the wait is raised.
        SetWaiting(WaitTypeEnum.LoadUIRes, true, 0);
        Assert.Equal("NoTouch", GetActiveParts());

        // Names are joined in the order of this array, not in the order of activation, and the
        // expected strings must follow it.
        string GetActiveParts() => string.Join(' ', ((string[])["NoTouch", "bg", "RotateContainer", "ReconnectWindowUIRef"])
            .Where(name => Part<Component>(PanelIdEnum.WaitingPanel, name).Owner.Active));

        void SetWaiting(WaitTypeEnum reason, bool isAdd, int frames)
        {
            NetworkEvents.ShowWaiting.Raise(reason, isAdd);
            host.RunFrames(frames);
        }
    }

    /// <summary>Some waits begin without a click, for example when the title screen requests the news.</summary>
    [Fact]
    public void WaitThatBeginsDuringAClickDoesNotCancelIt()
    {
        Open(PanelIdEnum.WaitingPanel);
        // The first click closes the tips although a wait begins under the finger. The second
        // starts when the wait is already on, so the tips stay open.
        ClickDuringWait(PanelIdEnum.LoginageTips, isAlreadyWaiting: false);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginageTips));
        ClickDuringWait(PanelIdEnum.LoginageTips, isAlreadyWaiting: true);
        Assert.True(UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginageTips));

        void ClickDuringWait(PanelIdEnum panel, bool isAlreadyWaiting)
        {
            Open(panel);
            // Raising with false takes the WeekNet wait away, so the same line sets up both cases.
            NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.WeekNet, isAlreadyWaiting);
            host.RunFrames(30);
            var button = UiRect.Of(Part<ButtonCus>(panel, "btnClose"));
            var position = button.ToScreen(button.Rect.Center, UIManagerBase.Instance.UICamera);
            host.Input.Touch(0, position.X, position.Y);
            host.RunFrames(5);
            // Raised between touch and lift. If the wait was already on, this only repeats its
            // reason.
            NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.WeekNet, true);
            host.RunFrames(5);
            host.Input.LiftFinger(0);
            host.RunFrames(30);
        }
    }

    /// <summary>Otherwise it could repeat the purchase that the game is waiting for.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WaitBlocksASecondFinger(bool isDownBefore)
    {
        Open(PanelIdEnum.WaitingPanel);
        Open(PanelIdEnum.LoginageTips);
        host.RunFrames(30);
        var button = UiRect.Of(Part<ButtonCus>(PanelIdEnum.LoginageTips, "btnClose"));
        var position = button.ToScreen(button.Rect.Center, UIManagerBase.Instance.UICamera);
        // Finger 0 rests in the middle of the screen, away from the close button. It stays down to
        // the end unless isDownBefore is true.
        host.Input.Touch(0, App.ScreenWidth / 2f, App.ScreenHeight / 2f);
        if (isDownBefore)
        {
            // Here the second finger is already on the button when the wait begins, so blocking
            // new touches alone would not be enough.
            host.Input.Touch(1, position.X, position.Y);
            host.RunFrames(5);
            host.Input.LiftFinger(0); // the click that causes the wait
        }

        host.RunFrames();
        NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.WeekNet, true);
        host.RunFrames(5);
        host.Input.Touch(1, position.X, position.Y);
        host.RunFrames(5);
        // Lifting the finger over the button would normally complete a click and close the tips.
        host.Input.LiftFinger(1);
        host.RunFrames(30);
        Assert.True(UIManagerCS.Instance.IsOpen(PanelIdEnum.LoginageTips));
    }

    [Fact]
    public void FadeToClearReplacesAFadeToBlack()
    {
        var events = new List<string>();
        UIEvents.FadedToBlack.Listen(() => events.Add("black"), isAdd: true);
        UIEvents.FadedToClear.Listen(() => events.Add("clear"), isAdd: true);
        FadeInAndOutPanel.SetSceneToBlack(0f);
        // A fade of zero seconds reports its end within the call, before a frame has run.
        Assert.Equal(["black"], events);
        FadeInAndOutPanel.SetSceneToClear(0.5f);
        // Half a second is 30 frames, so the fade is still running after 20 and over after 40.
        host.RunFrames(20);
        Assert.True(FadeInAndOutPanel.IsFading());
        host.RunFrames(20);
        Assert.Equal(["black", "clear"], events);
        Assert.False(FadeInAndOutPanel.IsFading());
        FadeInAndOutPanel.SetSceneToBlack(0.5f);
        host.RunFrames(10);
        // Replaces the fade to black after 10 of its 30 frames. Its end must not be reported
        // later, so the list gains one "clear" and no "black".
        FadeInAndOutPanel.SetSceneToClear(0.1f);
        host.RunFrames(60);
        Assert.Equal(["black", "clear", "clear"], events);
    }

    /// <summary>Camera flights also "clear" a screen that wasn't black. The fade then still takes its time.</summary>
    [Fact]
    public void OnlyAVisibleFadeTakesTouches()
    {
        FadeInAndOutPanel.SetSceneToBlack(0f);
        FadeInAndOutPanel.SetSceneToClear(0.2f);
        host.RunFrames(5);
        Assert.True(IsTouched());
        host.RunFrames(20);
        // The screen is clear by now, so this fade has nothing to show. It still counts as fading
        // but must let touches through.
        FadeInAndOutPanel.SetSceneToClear(0.2f);
        host.RunFrames(5);
        Assert.True(FadeInAndOutPanel.IsFading());
        Assert.False(IsTouched());
        FadeInAndOutPanel.SetSceneToBlack(0.2f);
        host.RunFrames(5);
        Assert.True(IsTouched());

        static bool IsTouched() => Fingers.GetUiHits(new Vector2(App.ScreenWidth, App.ScreenHeight) / 2f).Count > 0;
    }

    [Fact]
    public void LoadingProgressNeverDecreasesAndClosesAtOneHundred()
    {
        UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs { loadingIds = [1] });
        Assert.Equal("1%", GetProgressText());
        UIEvents.UpdateLoading.Raise(30);
        // A lower value after 30 is ignored, so the text stays at 30%.
        UIEvents.UpdateLoading.Raise(20);
        host.RunFrames(30);
        Assert.Equal("30%", GetProgressText());
        Assert.Equal(LoadingCategory.Instance!.Get(1)!.loadingTitle, Part<TextCus>(PanelIdEnum.Loading, "txtTitle").Text);
        // RefreshLoading with 100 closes the screen within the call, whereas UpdateLoading with
        // 100 is given frames to finish below.
        UIEvents.RefreshLoading.Raise(100);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Loading));

        UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs());
        // Without loading ids the screen is open but its content is scaled to nothing.
        Assert.Equal(Vector3.Zero, Part<UiRect>(PanelIdEnum.Loading, "ContentRoot").Transform.LocalScale);
        UIEvents.UpdateLoading.Raise(100);
        // Five frames are meant to be too few for the screen to close. The next OpenLoading must
        // cancel that pending close, or the 20 frames after it would close the new screen.
        host.RunFrames(5);
        UIEvents.OpenLoading.Raise(new LoadingDefine.LoadingArgs { loadingIds = [1] });
        host.RunFrames(20);
        Assert.True(UIManagerCS.Instance.IsOpen(PanelIdEnum.Loading)); // another loading process has started
        UIEvents.UpdateLoading.Raise(100);
        host.RunFrames(20);
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Loading));

        static string GetProgressText() => Part<TextCus>(PanelIdEnum.Loading, "TxtValue").Text;
    }

    [Theory]
    [InlineData(57, 3)]
    [InlineData(90, 3)]
    [InlineData(100, 2)]
    [InlineData(120, 2)]
    [InlineData(200, 1)]
    public void NetworkDelayIsShownAsSignalBars(int milliseconds, int barCount)
    {
        // A panel built by hand: the display finds its root through the names listed in the
        // UIReference.
        var panel = new SceneObject("panel").AddComponent<UIReference>();
        var root = new SceneObject("NetDelayRoot", panel.Transform).AddComponent<ImageCus>();
        panel.Names = ["NetDelayRoot"];
        var delayDisplay = new NetDelayUIComp(panel);
        // The constructor has put a child under the root, which stays hidden until a delay is
        // reported.
        Assert.False(root.Transform.GetChild(0).Owner.Active);
        NetworkEvents.NetDelayChanged.Raise(milliseconds);

        var references = root.Owner.GetComponentInChildren<UIReference>()!;
        Assert.Equal($"{milliseconds}ms", ((TextCus)references.GetComponentByName("TextSignal")!).Text);
        // Unlit bars are transparent rather than inactive, so bars are counted by alpha. The root
        // is an image too and must be left out. A delay of 90 still gives three bars, and 100
        // gives two.
        Assert.Equal(barCount, root.Owner.GetComponentsInChildren<ImageCus>().Count(bar => bar != root && bar.Color.A > 0f));
        delayDisplay.Destroy();
        Assert.Equal(0, root.Transform.ChildCount);
    }

    private static Transform Open(PanelIdEnum id)
    {
        // Opening synchronously makes the controller and its root available on the next line.
        UIManagerCS.Instance.Open(id, isAsync: false);
        return UIManagerBase.Instance.GetPanelCtrl((int)id)!.RootTran;
    }

    /// <summary>
    /// Needs a panel that has been opened before, because the null-forgiving operators check
    /// nothing at run time. The cast goes through object as T may be a type unrelated to the
    /// declared one.
    /// </summary>
    private static T Part<T>(PanelIdEnum id, string name) where T : class =>
        (T)(object)UIManagerBase.Instance.GetPanelCtrl((int)id)!.UIReference!.GetComponentByName(name)!;

    private static void Press(string button) => Part<ButtonCus>(PanelIdEnum.TopPopupPanel, button).Click();

    private static void ShowPopup(string text, Action onConfirm) =>
        CommonEvents.ShowTopPopup.Raise(new TopPopupInfo { m_contentText = text, m_actionButtonOk = onConfirm });

    /// <summary>
    /// The child count is taken at the call and the children are fetched on enumeration, so call
    /// this again after frames have run.
    /// </summary>
    private static IEnumerable<SceneObject> Children(Transform root) =>
        Enumerable.Range(0, root.ChildCount).Select(i => root.GetChild(i).Owner);
}
