/*
 * Plays the opening video and follows it from the hidden skip button to the start of the scripts.
 * The fake scripts object, installed through Ports, counts starts, and a listener keeps the
 * arguments of the loading screen that follows the video. Dispose puts NullPorts back before the
 * rig goes.
 */
using Orv;

namespace FleetClient.Tests.Ui;

public sealed class VideoPanelTests : System.IDisposable
{
    private readonly ContentRig rig = new();
    private readonly FakeScripts scripts = new();

    public VideoPanelTests()
    {
        Orv.Game.Scene.GetOrAddComponent<TimerComponent>();
        // Connects the game's own update to the frame loop, so that RunFrames also drives Orv.Game
        // and its timers.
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
        var closeCount = 0;
        LoadingDefine.LoadingArgs? loadingArgs = null;
        UIEvents.OpenLoading.Listen(args => loadingArgs = args);
        VideoCtrl.PlayVideo("Begin.mp4", () => closeCount++, "", false, 1, true, true, 1);
        rig.Host.RunFrames(90);
        var skipButton = ContentRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "ButtonClose");
        var tapArea = ContentRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "Button");
        // One tap must not reveal the button. The second follows without a frame between, so the
        // two count as a double tap.
        tapArea.Click();
        Assert.False(skipButton.Owner.Active);
        tapArea.Click();
        Assert.True(skipButton.Owner.Active);
        Assert.False(ContentRig.Find<TextCus>(PanelIdEnum.VideoPanel, "Hint").Owner.Active);

        skipButton.Click();
        // Skipping runs the close callback once and has opened the loading screen by the time
        // Click returns.
        Assert.Equal((1, LoadingDefine.ELoadingUpdate.EventCustom), (closeCount, loadingArgs!.update));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
        // The scripts start some frames later, hence the wait.
        rig.Host.WaitUntil(() => scripts.StartCount == 1);
    }

    private sealed class FakeScripts : NullPorts
    {
        public int StartCount { get; private set; }

        public override void Start() => StartCount++;
    }
}
