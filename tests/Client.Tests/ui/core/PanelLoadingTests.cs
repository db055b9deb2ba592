/*
 * Tests loading panels in the background: the order in which they open, caching after closing,
 * failures, cancelling and the blocking of clicks meanwhile. LoadPanel requests a panel and its
 * callback records the id, so openedPanels shows which callbacks ran and in what order. Loads and
 * animations proceed only while the rig runs frames, so the tests control what finishes first.
 */
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Ui;

public sealed class PanelLoadingTests : IDisposable
{
    private readonly PanelRig rig = new();
    private readonly List<int> openedPanels = [];

    private static UIManagerBase Panels => UIManagerBase.Instance;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void LoadedPanelsOpenOnePerFrameAfterRunningAnimations()
    {
        rig.Add([.. new[] { 301, 302, 303, 304 }.Select(static id => new UIManage
        {
            panelId = id, layer = 1, needAlphaAnim = 1,
        })]);
        PanelRig.Show(301);
        LoadPanel(302);
        LoadPanel(303);
        LoadPanel(303);

        // Both panels must be loaded before the animation ends.
        rig.Shell.WaitUntil(static () => vorpack.Asset.Cache.Values.All(static asset => asset.isDone), 0);
        // The animation of panel 301 takes 0.25 s, so it is still running and must hold back both
        // loaded panels.
        rig.Shell.RunSeconds(0.2);
        Assert.Empty(openedPanels);

        rig.Shell.WaitUntil(() => openedPanels.Count > 0);
        // The panel requested last opens first. Its two requests share one opening, and both
        // callbacks run in that frame.
        Assert.Equal([303, 303], openedPanels);
        rig.Shell.RunFrames();
        Assert.Equal([303, 303, 302], openedPanels);
        // Panel 302 is already open, so its callback runs inside the call.
        LoadPanel(302);
        Assert.Equal(302, openedPanels[^1]);
        Assert.Equal(4, openedPanels.Count);

        // A callback that closes the panel cancels the remaining callbacks.
        var isLoaded = false;
        Panels.AsyncLoadPC(304, _ => isLoaded = true);
        // Callbacks run in the order of the requests: the first sets the flag, this one closes the
        // panel, and the third must not be called, so the count stays at 4.
        Panels.AsyncLoadPC(304, static panel => Panels.ClosePanelContainer(panel.PanelId));
        LoadPanel(304);
        rig.Shell.WaitUntil(() => isLoaded);
        Assert.Equal(4, openedPanels.Count);
    }

    [Fact]
    public void ClosedPanelIsCachedForItsCacheTime()
    {
        rig.Add(new UIManage { panelId = 301, cacheTime = 3 }, new UIManage { panelId = 302 });
        var firstPanel = Panels.Open(301);
        Panels.ClosePanelContainer(301);
        // Cache time follows the scaled clock. Nine seconds at scale 0 don't count, and the two
        // after them are below the limit of 3.
        Clock.Scale = 0f;
        rig.Shell.RunSeconds(9);
        Clock.Scale = 1f;
        rig.Shell.RunSeconds(2);
        Assert.Same(firstPanel, Panels.Open(301));
        // Reopening must stop the countdown, or the open panel would be removed now.
        rig.Shell.RunSeconds(4);
        Assert.True(firstPanel is { IsActve: true } && Panels.GetPanelCtrl(301) == firstPanel);

        Panels.ClosePanelContainer(301);
        rig.Shell.RunSeconds(4);
        Assert.NotSame(firstPanel, Panels.Open(301));

        Panels.Open(302);
        Panels.ClosePanelContainer(302);
        Assert.False(Panels.IsOpen(302));
    }

    [Fact]
    public void PanelThatCannotLoadIsLoggedAndDoesNotBlockOthers()
    {
        rig.Add(new UIManage { panelId = 301 }, new UIManage { panelId = 46, resNameFull = "Assets/Good.prefab" });
        // The good template is registered under the first path, so the row now points to one that
        // doesn't exist.
        UIManageCategory.Instance!.Get(46)!.resNameFull = "Assets/Gone.prefab";

        LoadPanel(9);
        rig.Shell.ExpectError("There are no settings for panel 9 (Settlement)");
        LoadPanel(46);
        rig.Shell.RunFrames(5);
        rig.Shell.ExpectError("Panel 46 (TopPopupPanel) has no template \"Assets/Gone.prefab\"");
        Assert.Null(Panels.Open(46));
        rig.Shell.ExpectError("Panel 46");
        // One error belongs to the background load and one to the direct attempt.
        rig.Shell.ExpectError("FileNotFoundException Assets/Gone.prefab");
        rig.Shell.ExpectError("FileNotFoundException Assets/Gone.prefab");

        // A failed load must not be remembered. With the path corrected the panel opens, and only
        // the new request is called back.
        UIManageCategory.Instance.Get(46)!.resNameFull = "Assets/Good.prefab";
        LoadPanel(46);
        rig.Shell.WaitUntil(() => openedPanels.Count > 0);
        Assert.Equal([46], openedPanels);
    }

    [Fact]
    public void ClicksAreBlockedBrieflyWhilePanelsLoadOrAnimate()
    {
        var isBlocked = false;
        NetworkEvents.ShowWaiting.Listen((_, isWaiting) => isBlocked = isWaiting);
        rig.Add(new UIManage { panelId = 301, layer = 1, needAlphaAnim = 1 });

        LoadPanel(301);
        Assert.True(isBlocked);
        rig.Shell.WaitUntil(() => openedPanels.Count > 0);
        rig.Shell.RunFrames();
        Assert.False(isBlocked);

        Panels.GetPanelCtrl(301)!.UIState = UIState.ShowAnim;
        Assert.True(isBlocked);
        rig.Shell.RunSeconds(0.3);
        Assert.False(isBlocked);

        // No matching end is raised here. The block must give up by itself after about 5 s, or
        // clicks would stay blocked for good.
        UIEvents.AnimationStarted.Raise(301);
        rig.Shell.RunSeconds(4.9);
        Assert.True(isBlocked);
        rig.Shell.RunSeconds(0.5);
        Assert.False(isBlocked);
    }

    [Fact]
    public void CancelledLoadOpensNoPanel()
    {
        rig.Add(new UIManage { panelId = 301 });
        LoadPanel(301);
        Panels.ClearLoadingRes(301);
        rig.Shell.RunFrames(10);
        Assert.False(Panels.IsOpen(301));
    }

    [Fact]
    public void LoadingScreenDoesNotWaitForCancelledPanels()
    {
        rig.Add(
            new UIManage { panelId = 11, layer = 3 }, new UIManage { panelId = 301 }, new UIManage { panelId = 302 });
        PanelRig.Show(11);
        PanelRig.Show(301);
        // An animation that counts as running holds back panel 302, so it gets loaded but not
        // opened.
        UIEvents.AnimationStarted.Raise(301);
        var root = SceneObject.Find("UIRoot")!.Transform;

        LoadPanel(302);
        rig.Shell.WaitUntil(() => root.ChildCount == 3);
        Panels.ClearLoadingRes(302);
        // The cancelled panel is loaded but will never open, so the loading screen must not wait
        // for it.
        Assert.True(Panels.IsCompeletedOpenAllUIDuringLoading());

        LoadPanel(302);
        // The panel is opened directly while its load is still pending. That load must still
        // finish, and call back only once, when the animation ends.
        Panels.Open(302);
        rig.Shell.WaitUntil(() => root.ChildCount == 4);
        UIEvents.AnimationEnded.Raise(301);
        rig.Shell.WaitUntil(Panels.IsCompeletedOpenAllUIDuringLoading);
        Assert.Equal([302], openedPanels);
    }

    private void LoadPanel(int panelId) => Panels.AsyncLoadPC(panelId, panel => openedPanels.Add(panel.PanelId));
}
