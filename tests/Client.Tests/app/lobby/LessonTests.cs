using System.Globalization;
using System.Numerics;
using FleetClient.Tests.Boot;
using FleetClient.Tests.Ui;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Tests.Lobby;

/// <summary>Tutorial of a new player: opening video, first battle and lessons.</summary>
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
    public void BattleIsPausedUntilTheLessonIsSkipped()
    {
        var time = BattleTimeManager.Instance.GetPrepareRemainTimeInt();
        Run(seconds: 2f);
        Assert.Equal(time, BattleTimeManager.Instance.GetPrepareRemainTimeInt());
        var wayOut = LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattle").Owner;
        Assert.False(wayOut.Active);
        Press(PanelIdEnum.Guide, "btnSkip");
        game.Until(static () => !BattleTimeManager.Instance.IsStopTime() && !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        StartRig.Press("BtnBegin");
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 3f, 1.0 / 60.0);
        Assert.True(wayOut.Active && !IsShown(PanelIdEnum.Guide));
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

    /// <summary>It pauses the battle and covers it, which would end an order that the player is just giving.</summary>
    [Fact]
    public void LessonWaitsUntilTheFingerIsLifted()
    {
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting), 1.0 / 60.0);
        game.Host.Input.Touch(0, 700f, 300f);
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 5f || IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Guide));
        game.Host.Input.Lift(0);
        game.Until(static () => IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
    }

    [Fact]
    public void NoLessonInterruptsARetreat()
    {
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!
            .TrueForAll(static ship => ship.IsInState(SpaceshipStateIdEnum.FightNormal)), 1.0 / 60.0);
        BattleGuideManager.Instance.PlayerEscape();
        game.Until(static () => BattleManager.Instance.IsBattleEnd(), 1.0 / 60.0); // a lesson would pause the battle
    }

    [Fact]
    public void ResumedBattleContinuesTheLesson()
    {
        BackToLogin.Go(isLogout: false);
        game.Until(static () => !StartRig.IsInGame);
        game.Enter();
        UntilLesson();
        Assert.True(BattleTimeManager.Instance.IsStopTime());
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Home));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));

        // The result continues with this mission.
        LobbyRig.Run("Resumed = require('Module/Battle/Sortie').mission or {}");
        Assert.Equal(FirstBattle, LobbyRig.Global("Resumed").Get<int>("missionId"));
    }

    [Fact]
    public void PausedBattleStaysPausedWhenFightStarts()
    {
        Press(PanelIdEnum.Guide, "btnSkip");
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting), 1.0 / 60.0);
        BattleGuideManager.Instance.StopBattle();
        Run(seconds: 1f);
        Assert.True(BattleTimeManager.Instance.IsStopTime());
    }

    /// <summary>A captain on "Auto" uses the device before the lesson can, so its texts would disappear unread.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LessonIsSkippedIfItsShipIsLostOrAutomatic(bool isLost)
    {
        const int FirstDevice = 1011, Owl = 2002;
        BeginLesson(FirstDevice, missionId: 10002);
        game.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 1f, 1.0 / 60.0);
        var owl = SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, Owl)!;
        if (isLost)
        {
            owl.ChangeState(SpaceshipStateIdEnum.Dying, false);
        }
        else
        {
            ProcessorManager.Instance.C2SSelfDiscipline(owl.EntityId, true);
        }

        game.Until(
            static () => BattleGuideManager.Instance.GetBattleTime() > 15f || IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Guide) || IsShown(PanelIdEnum.WeakGuide)); // and no message explains her pulse
    }

    /// <summary>The lesson covers the button, so it would look usable but ignore the player.</summary>
    [Fact]
    public void FightCannotBeStartedUntilTheCourseIsDrawn()
    {
        const int Course = 1025, Swift = 2001;
        BeginLesson(Course, missionId: 10006);
        game.Until(static () => BattleGuideManager.Instance.IsBattleId(10006) && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        var cover = LobbyRig.Find<UiRect>(PanelIdEnum.Battle, "BattleBeginBtnMask").Owner;
        Assert.True(cover.Active);
        var ship = SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, Swift)!;
        ship.SetMovePos(ship.Position + new Vector3(200f, 0f, 0f));
        game.Until(() => !cover.Active, 1.0 / 60.0);
    }

    /// <summary>
    /// If dragging is off, the lesson would cover the screen and wait for a course that the player can't draw. Without a
    /// course the next lesson sends that ship, too.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CourseLessonCanEndWithoutACourse(bool canDrag)
    {
        const int Course = 1025, Swift = 2001;
        Player.Instance.ChangeSetting(ESettingType.Action, canDrag ? "1" : "0");
        BeginLesson(Course, missionId: 10006);
        game.Until(static () => BattleGuideManager.Instance.IsBattleId(10006)
            && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        Run(seconds: 1f);
        Assert.Equal(canDrag, IsShown(PanelIdEnum.Guide));
        Assert.Equal(canDrag, LobbyRig.Find<UiRect>(PanelIdEnum.Battle, "BattleBeginBtnMask").Owner.Active);

        var ship = SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, Swift)!;
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 0f && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Press(PanelIdEnum.Guide, "btnTouch");
        game.Until(() => ship.GetPathPoints()!.Exists(static point => point.Pos.X > 1400f), 1.0 / 60.0);
    }

    /// <summary>Otherwise all later victories would send the player to the arena again instead of to the next mission.</summary>
    [Fact]
    public void ArenaLessonEndsWhenThePlayerContinuesWithoutIt()
    {
        const int Arena = 1030, Done = 1040;
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        LobbyRig.Run($$"""
            require('Model/Missions').find = function(id) return { missionId = id, state = id == 10006 and 1 or 0 } end
            require('Model/Lessons').reach({ guideId = {{Arena}} })
            require('Module/Battle/Sortie').fight(10007, 2)
            """);
        game.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        Run(seconds: 0.5f);
        LobbyRig.Run("Chapter = require('Model/Lessons').chapter()");
        Assert.Equal(Done, LobbyRig.Global("Chapter").Get<int>("guideId"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DeviceLessonNeedsTheDeviceOnBoard(bool isOnBoard)
    {
        const int ForceField = 1020;
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        if (!isOnBoard)
        {
            LobbyRig.Run("""
                local Devices, Ships = require('Model/Devices'), require('Model/Ships')
                for _, ship in ipairs(Ships.all()) do
                  for _, cell in ipairs(ship.layerGrid) do
                    local device = Devices.find(cell.deviceId)
                    if device and Devices.row(device).subType == 64 then Devices.remove(ship, device) end
                  end
                end
                """);
            Run(seconds: 0.5f);
        }

        LobbyRig.Run(
            $"require('Model/Lessons').reach({{ guideId = {ForceField} }}) "
            + "require('Module/Battle/Sortie').fight(10004, 2)");
        game.Until(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        ProcessorManager.Instance.PreparedEnd();
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 10f || IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.Equal(isOnBoard, IsShown(PanelIdEnum.Guide));
    }

    [Fact]
    public void DockLessonIsHiddenOnOtherPanels()
    {
        const int RaiseShip = 1010;
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        LobbyRig.Run(
            $"require('Model/Lessons').reach({{ guideId = {RaiseShip} }}) "
            + "require('Core/Panels').open(PanelIdEnum.Dock)");
        game.Until(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        Press(PanelIdEnum.Dock, "btnCaptain");
        game.Until(static () => !IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        LobbyRig.Run("local panels = require('Core/Panels') panels.close(panels.Captains)");
        game.Until(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
    }

    [Fact]
    public void LessonTextDoesNotJumpAfterItsFirstFrame()
    {
        var box = LobbyRig.Find<UiRect>(PanelIdEnum.Guide, "Box");
        var words = LobbyRig.Find<TextCus>(PanelIdEnum.Guide, "txtWords");
        var first = words.Text;
        Run(seconds: 1f);
        Press(PanelIdEnum.Guide, "btnTouch");
        game.Until(() => words.Text != first, 1.0 / 60.0);
        var place = box.AnchoredPosition;
        game.Host.RunFrames(1, 1.0 / 60.0);
        Assert.InRange(Vector2.Distance(place, box.AnchoredPosition), 0f, 10f);
    }

    /// <summary>Tests many heights, because fleets can be anywhere.</summary>
    [Theory]
    [InlineData(0, -240)]
    [InlineData(0, 230)]
    [InlineData(-200, -420)]
    public void LessonTextDoesNotCoverItsTarget(int aside, int above)
    {
        var (ring, words) = (LobbyRig.Find<UiRect>(PanelIdEnum.Guide, "Ring"), LobbyRig.Find<UiRect>(PanelIdEnum.Guide, "Box"));
        for (var height = -300; height <= 300; height += 50)
        {
            LobbyRig.Run($"local guide = require('Module/Guide/Guide') guide.offset = {{ {aside}, {above} }} "
                + $"guide:point({{ x = 0, y = {height} }})");
            var (size, apart) = (
                (ring.Rect.Size + words.Rect.Size) / 2f, Vector2.Abs(ring.AnchoredPosition - words.AnchoredPosition));
            Assert.True(apart.X >= size.X || apart.Y >= size.Y - 1f, $"{height}: {words.AnchoredPosition}");
        }
    }

    /// <summary>Later it would interrupt the fight.</summary>
    [Fact]
    public void NewDeviceIsExplainedBeforeTheFight()
    {
        const int NewShip = 1013;
        BeginLesson(NewShip, missionId: 10003);
        game.Until(static () => IsShown(PanelIdEnum.Teach), 1.0 / 60.0);
        Assert.True(BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        var time = BattleTimeManager.Instance.GetPrepareRemainTimeInt();
        Run(seconds: 2f);
        Assert.Equal(time, BattleTimeManager.Instance.GetPrepareRemainTimeInt());
        Press(PanelIdEnum.Teach, "btnGo");
        game.Until(static () => !IsShown(PanelIdEnum.Teach), 1.0 / 60.0);
        StartRig.Press("BtnBegin");
        game.Until(static () => BattleGuideManager.Instance.GetBattleTime() > 5f, 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Teach));
    }

    /// <summary>
    /// A lesson is started by a trigger, at the button of the device type, or as a text once the device is on board.
    /// </summary>
    [Fact]
    public void EveryDeviceTypeHasALesson()
    {
        var lessons = GuideBookCategory.Instance!.GetAll().Values;
        var taught = lessons.Where(static row => row.triggerType == 3).SelectMany(static row => row.triggerData!)
            .Concat(lessons.Select(static row => row.triggerUI?.Split("Skill_")).Where(static name => name is { Length: 2 })
                .Select(static name => int.Parse(name![1], CultureInfo.InvariantCulture)));
        Assert.Empty(DeviceCategory.Instance!.GetAll().Values.Select(static device => device.subType).Distinct().Except(taught));
    }

    private static bool IsShown(PanelIdEnum panel) =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel) is { IsActve: true, UIState: UIState.Show };

    private static void Press(PanelIdEnum panel, string button) => LobbyRig.Find<ButtonCus>(panel, button).Click();

    /// <summary>Skips the first lesson, and starts a mission with this lesson as the next one.</summary>
    private static void BeginLesson(int guideId, int missionId)
    {
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        LobbyRig.Run(
            $"require('Model/Lessons').reach({{ guideId = {guideId} }}) "
            + $"require('Module/Battle/Sortie').fight({missionId}, 2)");
    }

    private void Run(float seconds) => game.Host.RunFrames((int)(seconds * 60f), 1.0 / 60.0);

    private void UntilLesson() => game.Until(
        static () => BattleGuideManager.Instance.IsBattleId(FirstBattle) && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
}
