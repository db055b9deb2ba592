/*
 * Tests the life of a panel written in C#: how its controller is created and gets a parameter, and
 * how opening, closing and animations interfere. The constructor registers SamplePanel, whose
 * attribute ties it to an id and to SampleCtrl, and adds its table row. On opening, the controller
 * gets the parameter first and the panel reads it in OnInit. Animations advance only while the rig
 * runs time.
 */
using Orv.Config;

namespace FleetClient.Tests.Ui;

public sealed class NativePanelTests : IDisposable
{
    /// <summary>
    /// The id is cast from a number and must match the table row added in the constructor.
    /// </summary>
    private const PanelIdEnum Sample = (PanelIdEnum)9001;

    private readonly PanelRig rig = new();
    private readonly List<string> calls = [];

    public NativePanelTests()
    {
        UIDefine.Add(typeof(SamplePanel));
        rig.Add(
            new UIManage { panelId = (int)Sample, layer = 1, needAlphaAnim = 1, cacheTime = 60 },
            new UIManage { panelId = 11, layer = 3 });
    }

    public void Dispose() => rig.Dispose();

    [Fact]
    public void ControllerReceivesTheParameterBeforeThePanelOpens()
    {
        UIManagerCS.Instance.Open(Sample, false, "first");
        Assert.Equal("first", SamplePanel.Instance!.Parameter);
        UIManagerCS.Instance.Close(Sample);
        Assert.Null(SamplePanel.Instance);

        UIManagerCS.Instance.Open(Sample, false);
        // The controller outlives the closed panel and keeps its parameter, so the new panel still
        // sees it without getting one.
        Assert.Equal("first", SamplePanel.Instance!.Parameter);
        // An existing controller is returned as it is, without a second Init.
        Assert.Same(SampleCtrl.Instance, UIControlManager.Instance.GetUICtrl(Sample, "ignored"));
        Assert.Equal(1, SampleCtrl.Instance!.InitCount);

        UIControlManager.Instance.ClearCtrl(Sample);
        Assert.Null(SampleCtrl.Instance);
        // No controller is registered for this id, which must be logged and not thrown.
        UIManagerCS.Instance.Open(PanelIdEnum.Notify, false, "nothing");
        rig.Shell.ExpectError("create BaseCtrl instance fail, panelId(Notify)");
    }

    [Fact]
    public void ClosingPanelIgnoresShowAndHide()
    {
        var panel = OpenSample();
        panel.Exit(() => calls.Add("closed"));
        // The panel is already hiding, so no new animation starts. The callback joins the running
        // one and is called before that of Exit.
        panel.HideAnimWithCB(() => calls.Add("hidden"));
        panel.ShowAnim();
        Assert.Equal(UIState.HideAnim, UIManagerBase.Instance.GetPanelCtrl((int)Sample)!.UIState);
        rig.Shell.RunSeconds(0.3);
        Assert.Equal(["hidden", "closed"], calls);
        Assert.Null(SamplePanel.Instance);

        panel = OpenSample();
        panel.HideAnim();
        rig.Shell.RunSeconds(0.3);
        // The panel is already hidden, so Exit has nothing to wait for and calls back without
        // another frame.
        panel.Exit(() => calls.Add("again"));
        Assert.Equal("again", calls[^1]);
    }

    [Fact]
    public void ClosingPanelCanBeReopened()
    {
        OpenSample().Exit(() => calls.Add("closed"));
        // Opening during the hide animation cancels the close, so the callback of Exit must never
        // run.
        UIManagerCS.Instance.Open(Sample, false);
        rig.Shell.RunSeconds(0.5);
        Assert.Equal(UIState.Show, UIManagerBase.Instance.GetPanelCtrl((int)Sample)!.UIState);
        Assert.Empty(calls);
    }

    [Fact]
    public void PanelClosedWhileOpeningCanBeReopened()
    {
        UIManagerCS.Instance.Open(Sample, false);
        // No frame runs between opening and closing. Nothing left over from this may close or
        // block the panel when it is opened later.
        UIManagerCS.Instance.Close(Sample);
        rig.Shell.RunSeconds(1);
        OpenSample();
        Assert.Equal(UIState.Show, UIManagerBase.Instance.GetPanelCtrl((int)Sample)!.UIState);
    }

    /// <summary>
    /// Layer 0 stays hidden behind the loading screen and starts its animation when that closes.
    /// Layer 1 is shown at once, even though its row asks for an animation.
    /// </summary>
    [Theory]
    [InlineData(0, UIState.Hide, UIState.ShowAnim)]
    [InlineData(1, UIState.Show, UIState.Show)]
    public void LayerDecidesWhetherPanelWaitsForLoadingScreen(int layer, UIState stateWhileLoading, UIState stateAfterwards)
    {
        // The loaded row is changed in place, so this must happen before the panel opens.
        UIManageCategory.Instance!.Get((long)Sample)!.layer = layer;
        PanelRig.Show(11);
        UIManagerCS.Instance.Open(Sample, false);
        var container = UIManagerBase.Instance.GetPanelCtrl((int)Sample)!;
        Assert.Equal(stateWhileLoading, container.UIState);
        UIManagerCS.Instance.CloseCS(PanelIdEnum.Loading);
        Assert.Equal(stateAfterwards, container.UIState);
    }

    /// <summary>A panel that stayed open invisibly would block all clicks, also when it is reopened from the cache.</summary>
    [Fact]
    public void PanelThatFailsToOpenIsClosed()
    {
        UIManagerCS.Instance.Open(Sample, false, "fail");
        Assert.False(UIManagerCS.Instance.IsOpen(Sample));
        rig.Shell.ExpectError("Panel 9001 can't be opened: System.InvalidOperationException: It fails.");
        // The failure must leave nothing behind that prevents the next attempt.
        UIManagerCS.Instance.Open(Sample, false, "work");
        Assert.Equal("work", SamplePanel.Instance!.Parameter);
    }

    private SamplePanel OpenSample()
    {
        UIManagerCS.Instance.Open(Sample, false);
        // Long enough for the show animation of layer 1, which takes 0.25 s.
        rig.Shell.RunSeconds(0.3);
        return SamplePanel.Instance!;
    }

    [NativePanel(Sample, typeof(SampleCtrl))]
    private sealed class SamplePanel(PanelContainer container) : BasePanelSingleton<SamplePanel>(container)
    {
        public object? Parameter { get; private set; }

        /// <summary>
        /// Copies the parameter at this moment, which proves that the controller had it before the
        /// panel started. The text "fail" simulates a panel that breaks while opening.
        /// </summary>
        protected override void OnInit() => Parameter = SampleCtrl.Instance?.Parameter is "fail"
            ? throw new InvalidOperationException("It fails.")
            : SampleCtrl.Instance?.Parameter;
    }

    private sealed class SampleCtrl : BaseCtrlSingleton<SampleCtrl>
    {
        public object? Parameter { get; private set; }

        public int InitCount { get; private set; }

        public override void Init(params object?[] objects)
        {
            base.Init(objects);
            InitCount++;
        }

        public override void SetParm<T1>(T1 t1) => Parameter = t1;
    }
}
