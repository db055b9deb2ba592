using FleetClient.Tests.Boot;
using FleetClient.Tests.Ui;

namespace FleetClient.Tests.Lobby;

/// <summary>The opening film leads a new player into the first battle, and lessons through it.</summary>
public sealed class LessonTests : IDisposable
{
    private const int FirstBattle = 10001;

    private readonly StartRig game = new(guidesPlayers: true);

    public LessonTests() => Rig.Start(this, () =>
    {
        game.Confirm("cadet", "stars");
        game.PressEnter();
        game.UntilShown("VideoPlayer");
        ContentRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "ButtonClose").Click();
        UntilLesson();
    });

    public void Dispose()
    {
        BattleLoadManager.Instance.EndBattleOnly();
        game.Dispose();
    }

    [Fact]
    public void TheBattleStandsStillUntilTheLessonIsSkipped()
    {
        var time = BattleTimeManager.Instance.GetPrepareRemainTimeInt();
        Run(seconds: 2f);
        Assert.Equal(time, BattleTimeManager.Instance.GetPrepareRemainTimeInt());
        Press(PanelIdEnum.Guide, "btnSkip");
        game.Until(static () => !BattleTimeManager.Instance.IsStopTime() && !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        StartRig.Press("BtnBegin");
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 3f, 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Guide));
    }

    [Fact]
    public void ALessonEndsWithItsBattle()
    {
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 0f && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.True(BattleTimeManager.Instance.IsStopTime());
        BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.Ending, true);
        game.Until(static () => !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.False(BattleTimeManager.Instance.IsStopTime());
    }

    [Fact]
    public void ABattleThatIsResumedGoesOnWithTheLesson()
    {
        BackToLogin.Go(isLogout: false);
        game.Until(static () => !StartRig.IsInGame);
        game.Enter();
        UntilLesson();
        Assert.True(BattleTimeManager.Instance.IsStopTime());
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Home));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));
    }

    private static bool IsShown(PanelIdEnum panel) =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel) is { IsActve: true, UIState: UIState.Show };

    private static void Press(PanelIdEnum panel, string button) => LobbyRig.Find<ButtonCus>(panel, button).Click();

    private void Run(float seconds) => game.Host.RunFrames((int)(seconds * 60f), 1.0 / 60.0);

    private void UntilLesson() => game.Until(
        static () => BattleGuideManager.Instance.IsBattleId(FirstBattle) && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
}
