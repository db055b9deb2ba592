using Orv;

namespace FleetClient.Tests.Ui;

public sealed class VideoPanelTests : System.IDisposable
{
    private readonly ContentRig rig = new();
    private readonly Scripts scripts = new();

    public VideoPanelTests()
    {
        Orv.Game.Scene.GetOrAddComponent<TimerComponent>();
        rig.Host.Engine.AddSystem(FleetEngine.FramePhase.Update, Orv.Game.Update);
        Ports.Set(scripts);
    }

    public void Dispose()
    {
        Ports.Set(new NullPorts());
        rig.Dispose();
    }

    [Fact]
    public void DoubleTapShowsTheSkipButtonOfTheOpeningVideo()
    {
        var closed = 0;
        LoadingDefine.LoadingArgs? loading = null;
        UIEvents.OpenLoading.Listen(args => loading = args);
        VideoCtrl.PlayVideo("Begin.mp4", () => closed++, "", false, 1, true, true, 1);
        rig.Host.RunFrames(90);
        var skip = ContentRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "ButtonClose");
        var area = ContentRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "Button");
        area.Click();
        Assert.False(skip.Owner.Active);
        area.Click();
        Assert.True(skip.Owner.Active);
        Assert.False(ContentRig.Find<TextCus>(PanelIdEnum.VideoPanel, "Hint").Owner.Active);

        skip.Click();
        Assert.Equal((1, LoadingDefine.ELoadingUpdate.EventCustom), (closed, loading!.update));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        rig.Host.Until(() => scripts.Starts == 1);
    }

    private sealed class Scripts : NullPorts
    {
        public int Starts { get; private set; }

        public override void Start() => Starts++;
    }
}
