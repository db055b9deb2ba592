/*
 * Tests how open panels are stacked: their sort orders, the full layer, and which panels a
 * full-screen panel or the loading screen hides. Sort orders start at layer * 1000 and rise by 10
 * with each opening, which leaves 100 places per layer. Visibility is read through
 * PanelRig.IsVisible, because a covered panel stays open.
 */
using Orv.Config;

namespace FleetClient.Tests.Ui;

public sealed class PanelStackTests : IDisposable
{
    private readonly PanelRig rig = new();

    private static UIManagerBase Panels => UIManagerBase.Instance;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void PanelsAreSortedByLayerAndOpeningOrder()
    {
        rig.Add(
            new UIManage { panelId = 301, layer = 1 }, new UIManage { panelId = 302, layer = 1 },
            new UIManage { panelId = 303 });

        Assert.Equal([1000, 1010, 0], new[] { 301, 302, 303 }.Select(static id => Panels.Open(id)!.SortingOrder));
        // Panel 303 was opened last but lies in layer 0, so 302 remains on top.
        Assert.Equal(302, Panels.GetTopPanelId());

        Panels.Open(301);
        Assert.Equal((1020, 301), (Panels.GetPanelCtrl(301)!.SortingOrder, Panels.GetTopPanelId()));
        Panels.ToTop(302);
        // The second call changes nothing, since the panel is already on top: the order is 1030
        // and not 1040.
        Panels.ToTop(302);
        Assert.Equal((1030, 302), (Panels.GetPanelCtrl(302)!.SortingOrder, Panels.GetTopPanelId()));
        var closedPanel = Panels.GetPanelCtrl(302)!;
        Panels.ClosePanelContainer(302);
        Assert.Equal((false, 301), (closedPanel.IsOpen(), Panels.GetTopPanelId()));
    }

    [Fact]
    public void FullLayerReassignsSortOrders()
    {
        rig.Add([.. Enumerable.Range(300, 102).Select(static id => new UIManage { panelId = id, layer = 2 })]);
        for (var i = 0; i < 100; i++)
        {
            // Unlike ToTop, opening the top panel again takes a new place each time: 2000 first,
            // 2990 after 100 calls.
            Panels.Open(300);
        }

        Assert.Equal(2990, Panels.GetPanelCtrl(300)!.SortingOrder);
        // No place is left, so the orders are assigned anew: the only panel gets 2000, and this
        // opening takes the next place.
        Assert.Equal(2010, Panels.Open(300)!.SortingOrder);

        for (var id = 301; id < 402; id++)
        {
            Panels.Open(id);
        }

        // With 102 panels for 100 places the layer can't be sorted any more. The order stays at
        // 2990, below the next layer, and errors are logged.
        Assert.Equal(2990, Panels.GetPanelCtrl(401)!.SortingOrder);
        rig.Shell.ExpectError("Too many panels are open in layer 2");
        // Takes the remaining errors, whose number doesn't matter here.
        while (rig.Shell.TakeError("Too many panels are open in layer 2"))
        {
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void FullScreenPanelHidesLowerPanelsOnceItIsShown(int needAlphaAnim)
    {
        rig.Add(
            new UIManage { panelId = 301 }, new UIManage { panelId = 302, layer = 1 },
            new UIManage { panelId = 15, layer = 1 },
            new UIManage { panelId = 303, layer = 2, fullScreen = 1, needAlphaAnim = needAlphaAnim });
        // ToArray opens the panels now and once; a lazy query would open them again at each use.
        var lowerPanels = new[] { 301, 302 }.Select(PanelRig.Show).ToArray();
        var overlay = PanelRig.Show(15);

        var fullScreenPanel = PanelRig.Show(303);
        // With an animation, the lower panels stay visible until it ends, as they still show
        // through. Without one they are hidden at once.
        Assert.All(lowerPanels, panel => Assert.Equal(needAlphaAnim == 1, PanelRig.IsVisible(panel)));
        rig.Shell.RunSeconds(0.4);
        Assert.All(lowerPanels, static panel => Assert.False(PanelRig.IsVisible(panel)));
        // Panel 15 is exempt from hiding, although it is in the same layer as the hidden panel
        // 302.
        Assert.True(PanelRig.IsVisible(overlay));

        fullScreenPanel.UIState = UIState.HideAnim;
        // The lower panels must be back when the hide animation starts, not when it ends.
        Assert.All(lowerPanels, static panel => Assert.True(PanelRig.IsVisible(panel)));
    }

    [Fact]
    public void ReopenedPanelStaysHiddenBelowAFullScreenPanel()
    {
        rig.Add(
            new UIManage { panelId = 301, cacheTime = 9 }, new UIManage { panelId = 302, layer = 1, fullScreen = 1 },
            new UIManage { panelId = 11, layer = 3 });
        var (lowerPanel, backCount) = (PanelRig.Show(301), 0);
        lowerPanel.OnBackTopView = () => backCount++;
        PanelRig.Show(302);

        // The cache keeps the closed panel, so reopening returns the same object with its
        // callback.
        Panels.ClosePanelContainer(301);
        Panels.Open(301);
        // The panel is open but covered, so it has not come back to the top yet.
        Assert.Equal((false, 0), (PanelRig.IsVisible(lowerPanel), backCount));
        Panels.ClosePanelContainer(302);
        Assert.Equal((true, 1), (PanelRig.IsVisible(lowerPanel), backCount));

        PanelRig.Show(11);
        Panels.ClosePanelContainer(301);
        Panels.Open(301);
        // The loading screen covers a reopened panel just as a full-screen panel does, so the
        // count rises only after it closes.
        Assert.Equal((1, false), (backCount, PanelRig.IsVisible(lowerPanel)));
        UIManagerCS.Instance.CloseCS(PanelIdEnum.Loading);
        Assert.Equal((2, true), (backCount, PanelRig.IsVisible(lowerPanel)));
    }
}
