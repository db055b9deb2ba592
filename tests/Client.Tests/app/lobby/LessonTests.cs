/*
 * Plays the tutorial in a headless game and checks when lessons appear, pause the battle, yield to
 * the player and end. xUnit builds a new instance for each test case, so the constructor brings
 * every case to the same start: the first battle is loaded and its lesson is open. From there a
 * test plays that lesson, or skips it and has the lobby's Lua scripts start another mission. Time
 * passes in frames of 1/60 second, through Run for a fixed span or through game.WaitUntil for a
 * condition. The battle's state is read from static managers, which is why Dispose ends the battle
 * as well as the game.
 */
using System.Globalization;
using System.Numerics;
using FleetClient.Tests.Boot;
using FleetClient.Tests.Ui;
using FleetEngine;
using Orv.Config;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>Tutorial of a new player: opening video, first battle and lessons.</summary>
public sealed class LessonTests : IDisposable
{
    /// <summary>
    /// Serves as battle id in WaitForLesson and as mission id when a battle is resumed.
    /// </summary>
    private const int FirstBattleId = 10001;

    private readonly StartRig game = new(showsTutorial: true);

    /// <summary>
    /// Leaves the first battle in its preparation, with the Guide panel open. Tests rely on that:
    /// many begin by pressing its btnSkip, for which the panel must exist.
    /// </summary>
    public LessonTests() => Rig.RunSetUp(this, () =>
    {
        game.EnterAccount("cadet", "stars");
        game.PressEnterLobby();
        game.WaitUntilShown("VideoPlayer");
        // The lesson belongs to the battle behind the video, so the video is closed before the
        // wait for the lesson.
        ContentRig.Find<ButtonCus>(PanelIdEnum.VideoPanel, "ButtonClose").Click();
        WaitForLesson();
    });

    public void Dispose()
    {
        // The battle hangs on a static manager, not on this object, so it is ended explicitly and
        // while the game still exists.
        BattleLoadManager.Instance.EndBattleOnly();
        game.Dispose();
    }

    [Fact]
    public void BattleIsPausedUntilTheLessonIsSkipped()
    {
        // The countdown is in whole seconds. The 120 frames that follow would lower it by about
        // two if the lesson didn't hold the time.
        var remainingSeconds = BattleTimeManager.Instance.GetPrepareRemainTimeInt();
        Run(seconds: 2f);
        Assert.Equal(remainingSeconds, BattleTimeManager.Instance.GetPrepareRemainTimeInt());
        // Keeps the object rather than its state, so that the last assertion sees whether the same
        // button has become active.
        var retreatButton = LobbyRig.Find<ButtonCus>(PanelIdEnum.Battle, "BtnEscBattle").Owner;
        Assert.False(retreatButton.Active);
        Press(PanelIdEnum.Guide, "btnSkip");
        // Waits for both effects of skipping: the time runs again and the panel is gone.
        game.WaitUntil(static () => !BattleTimeManager.Instance.IsStopTime() && !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        StartRig.Press("BtnBegin");
        // Battle time has to pass 3 seconds, which shows that skipping has ended the pause for the
        // fight too.
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 3f, 1.0 / 60.0);
        Assert.True(retreatButton.Active && !IsShown(PanelIdEnum.Guide));
    }

    /// <summary>The player may skip the lesson because he knows the devices.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FirstBattleShowsOnlyWhatItHasExplained(bool isSkipped)
    {
        const int Torpedo = (int)DeviceSubTypeEnum.TacticalTorpedo, Pulse = (int)DeviceSubTypeEnum.EMP;
        var guide = BattleGuideManager.Instance;
        Assert.True(guide.IsHideTactical(Pulse));
        // Ends the preparation directly, without the button.
        ProcessorManager.Instance.PreparedEnd();
        // The Guide panel is already open during preparation, so its visibility alone would end
        // this wait at once. Battle time above 0 makes sure that it is the lesson of the fight.
        game.WaitUntil(() => guide.GetBattleTime() > 0f && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        if (isSkipped)
        {
            Press(PanelIdEnum.Guide, "btnSkip");
        }
        else
        {
            // The player can slide over all ships of the list.
            Assert.Equal("GridSPShotcutTran", LobbyRig.Find<MaskClick>(PanelIdEnum.Guide, "Mask").startTarget?.Name);
            // Makes the selection through the guide instead of moving a finger over the list.
            guide.SetSelectedSPs(0b1111);
            var ship = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];
            for (var step = 0; step < 2; step++) // fly ahead, attack
            {
                // The wait for the hidden panel has to come first. Otherwise the panel of the
                // previous step, still open, would satisfy the next wait.
                game.WaitUntil(static () => !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
                game.WaitUntil(static () => IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
                Press(PanelIdEnum.Guide, "btnTouch");
                // In step 0 the ship needs a path whose last point lies ahead of it: at X 100, a
                // goal at X 300 ends the wait. A null or empty path doesn't match the pattern, so
                // the wait goes on. In step 1 the first operand is true and the wait ends at its
                // first check.
                game.WaitUntil(
                    () => step > 0 || ship.GetPathPoints() is [.., var goal] && goal.Pos.X > ship.Position.X, 1.0 / 60.0);
            }

            game.WaitUntil(static () => !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
            game.WaitUntil(static () => IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
            // Uses the torpedo as the lesson asks, by device type and without a press on the
            // screen.
            guide.TriggerTacticalDevice(Torpedo, default);
            // Waits for the hint to come before waiting for it to go, because "not shown" is also
            // true before it appears.
            game.WaitUntil(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
            game.WaitUntil(static () => !IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        }

        // Gives the game 12 frames to apply the end of the lesson before the state is compared.
        Run(seconds: 0.2f);
        Assert.False(guide.IsHideTactical(Torpedo));
        // The torpedo is available either way, but the pulse depends on the path: after skipping
        // it is unlocked and IsShowCmd is true, after playing the lesson it stays hidden and
        // IsShowCmd is false.
        Assert.Equal(!isSkipped, guide.IsHideTactical(Pulse));
        Assert.Equal(isSkipped, guide.IsShowCmd);
    }

    [Fact]
    public void ALessonEndsWithItsBattle()
    {
        ProcessorManager.Instance.PreparedEnd();
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 0f && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        // Proves that the lesson had paused the battle. Without this, the last assertion could
        // pass although nothing was ever paused.
        Assert.True(BattleTimeManager.Instance.IsStopTime());
        // Forces the end while the lesson is open, as no button of the lesson is pressed here.
        BattleManager.Instance.ChangeState(BattleManagerStateIdEnum.Ending, true);
        game.WaitUntil(static () => !IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.False(BattleTimeManager.Instance.IsStopTime());
    }

    /// <summary>It pauses the battle and covers it, which would end an order that the player is just giving.</summary>
    [Fact]
    public void LessonWaitsUntilTheFingerIsLifted()
    {
        ProcessorManager.Instance.PreparedEnd();
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting), 1.0 / 60.0);
        // The finger has to be down before the lesson is due, and it stays down until LiftFinger.
        game.Host.Input.Touch(0, 700f, 300f);
        // Ends in either case, after 5 seconds of battle or with the lesson, so that the assertion
        // below can tell which came first.
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 5f || IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Guide));
        game.Host.Input.LiftFinger(0);
        // The lesson was only postponed: it still appears once the finger is up.
        game.WaitUntil(static () => IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
    }

    [Fact]
    public void NoLessonInterruptsARetreat()
    {
        ProcessorManager.Instance.PreparedEnd();
        // The retreat is ordered when all own ships have reached their normal fighting state.
        game.WaitUntil(static () => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!
            .TrueForAll(static ship => ship.IsInState(SpaceshipStateIdEnum.FightNormal)), 1.0 / 60.0);
        BattleGuideManager.Instance.PlayerEscape();
        game.WaitUntil(static () => BattleManager.Instance.IsBattleEnd(), 1.0 / 60.0); // a lesson would pause the battle
    }

    [Fact]
    public void ResumedBattleContinuesTheLesson()
    {
        BackToLogin.EndSession(isLogout: false);
        // The old session has to be left before Enter, or the test would go on in the game that it
        // wants to leave.
        game.WaitUntil(static () => !StartRig.IsInGame);
        game.Enter();
        // The same condition as in the set-up, but reached without a click on a video.
        WaitForLesson();
        Assert.True(BattleTimeManager.Instance.IsStopTime());
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.Home));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.VideoPanel));

        // The result continues with this mission.
        LobbyRig.Run("Resumed = require('Module/Battle/Sortie').mission or {}");
        // The script above stores an empty table if there is no mission, so the global is a table
        // in any case and the comparison is about its missionId.
        Assert.Equal(FirstBattleId, LobbyRig.Global("Resumed").Get<int>("missionId"));
    }

    [Fact]
    public void PausedBattleStaysPausedWhenFightStarts()
    {
        // Removes the lesson's own pause, so that the one checked at the end comes from
        // StopBattle.
        Press(PanelIdEnum.Guide, "btnSkip");
        ProcessorManager.Instance.PreparedEnd();
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting), 1.0 / 60.0);
        // Pauses as soon as the state is Fighting. The 60 frames after it give the start of the
        // fight time to undo the pause, which it must not do.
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
        const int FirstDeviceLesson = 1011, OwlShipId = 2002;
        StartLesson(FirstDeviceLesson, missionId: 10002);
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        ProcessorManager.Instance.PreparedEnd();
        // Acts early in the fight, before the lesson is due.
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 1f, 1.0 / 60.0);
        var owl = SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, OwlShipId)!;
        if (isLost)
        {
            owl.ChangeState(SpaceshipStateIdEnum.Dying, false);
        }
        else
        {
            // Switches this one ship to automatic, addressed by its entity id and not by the ship
            // id used to find it.
            ProcessorManager.Instance.C2SSelfDiscipline(owl.EntityId, true);
        }

        // That a lesson stays away can only be shown by letting its time pass, here 15 seconds of
        // battle. The hint would end the wait sooner.
        game.WaitUntil(
            static () => BattleGuideManager.Instance.GetBattleTime() > 15f || IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Guide) || IsShown(PanelIdEnum.WeakGuide)); // and no message explains her pulse
    }

    /// <summary>The pause would explain what he knows. The comment on his success doesn't pause the fight.</summary>
    [Fact]
    public void LessonIsSkippedIfThePlayerHasUsedItsDevice()
    {
        const int PulseLesson = 1011, OwlShipId = 2002, Pulse = (int)DeviceSubTypeEnum.EMP;
        StartLesson(PulseLesson, missionId: 10002);
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        ProcessorManager.Instance.PreparedEnd();
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 1f, 1.0 / 60.0);
        var guide = BattleGuideManager.Instance;
        // TriggerTacticalDevice gets a device type but no ship, so the ship is selected first. The
        // device is refreshed before it is used.
        guide.AutoSelectPlayerSp(OwlShipId);
        guide.RefreshTacticalDeviceCD(Pulse);
        guide.TriggerTacticalDevice(Pulse, default);
        // Accepts either panel, so that the assertion decides: the comment in WeakGuide is right,
        // a pausing lesson in Guide is wrong.
        game.WaitUntil(static () => IsShown(PanelIdEnum.Guide) || IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.Guide) || BattleTimeManager.Instance.IsStopTime());
        // Nothing is pressed here: the comment has to disappear by itself.
        game.WaitUntil(static () => !IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
    }

    /// <summary>The lesson covers the button, so it would look usable but ignore the player.</summary>
    [Fact]
    public void FightCannotBeStartedUntilTheCourseIsDrawn()
    {
        const int CourseLesson = 1025, SwiftShipId = 2001;
        StartLesson(CourseLesson, missionId: 10006);
        // The battle id keeps the panel of the first battle from satisfying this wait.
        game.WaitUntil(static () => BattleGuideManager.Instance.IsBattleId(10006) && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        // While this mask is active, it blocks the button that starts the fight.
        var buttonMask = LobbyRig.Find<UiRect>(PanelIdEnum.Battle, "BattleBeginBtnMask").Owner;
        Assert.True(buttonMask.Active);
        var ship = SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, SwiftShipId)!;
        Assert.True(BattleTimeManager.Instance.IsStopTime()); // so that he can read without haste
        // The drag below calls the path manager directly and moves no finger, so the touch is made
        // separately and held until the course is finished.
        game.Host.Input.Touch(0, 700f, 300f);
        var course = SPMovePathSetupManager.Instance;
        course.SetDargSP(ship);
        // Draws a course to a point 200 units from the ship along X.
        course.DargSP(ship.Position + new Vector3(200f, 0f, 0f));
        Run(seconds: 0.5f);
        Assert.False(BattleTimeManager.Instance.IsStopTime()); // a paused battle would ignore the drag
        // Null ends the drag. The finger is lifted after it, and then the finished course has to
        // release the button.
        course.SetDargSP(null);
        game.Host.Input.LiftFinger(0);
        game.WaitUntil(() => !buttonMask.Active, 1.0 / 60.0);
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
        const int CourseLesson = 1025, SwiftShipId = 2001;
        // Set before the mission starts, so that the lesson already finds this setting when it
        // begins.
        Player.Instance.ChangeSetting(ESettingType.Action, canDrag ? "1" : "0");
        StartLesson(CourseLesson, missionId: 10006);
        // Waits for the preparation and not for the Guide panel, which stays closed when dragging
        // is off.
        game.WaitUntil(static () => BattleGuideManager.Instance.IsBattleId(10006)
            && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        Run(seconds: 1f);
        // With dragging, lesson and mask are both there; without it, neither is, and the player
        // can start the fight.
        Assert.Equal(canDrag, IsShown(PanelIdEnum.Guide));
        Assert.Equal(canDrag, LobbyRig.Find<UiRect>(PanelIdEnum.Battle, "BattleBeginBtnMask").Owner.Active);

        var ship = SPManager.Instance.GetSP(BattleRDataManager.Instance.m_ownSideCampId, SwiftShipId)!;
        // Starts the fight directly. With dragging on, the mask would still block the button,
        // because no course has been drawn.
        ProcessorManager.Instance.PreparedEnd();
        // The time limit tells the next lesson from the course lesson, whose panel may be open
        // from the start.
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 9f && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Press(PanelIdEnum.Guide, "btnTouch");
        // Any path point beyond X 1400 will do, as it shows that this ship was sent as well.
        game.WaitUntil(() => ship.GetPathPoints()!.Exists(static point => point.Pos.X > 1400f), 1.0 / 60.0);
    }

    /// <summary>Taunted ships would refuse the order that the lesson asks for.</summary>
    [Fact]
    public void AttackOrderIsExplainedWhenTheTauntIsOver()
    {
        const int TauntLesson = 1023, OldButcher = 2112;
        StartLesson(TauntLesson, missionId: 10005);
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        ProcessorManager.Instance.PreparedEnd();
        var ships = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!;
        game.WaitUntil(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        // The hint has to come while at least one ship is still taunted. The lesson with the order
        // follows later in the Guide panel.
        Assert.Contains(ships, static ship => ship.IsRidicule());
        game.WaitUntil(static () => IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Press(PanelIdEnum.Guide, "btnTouch");
        // Every own ship must aim at the same enemy. A ship without a target compares null with
        // the id, which is false, so the wait goes on.
        game.WaitUntil(
            () => ships.TrueForAll(static ship => ship.GetTargetSP()?.SpaceshipRData.m_spaceShipId == OldButcher), 1.0 / 60.0);
    }

    /// <summary>Otherwise all later victories would send the player to the arena again instead of to the next mission.</summary>
    [Fact]
    public void ArenaLessonEndsWhenThePlayerContinuesWithoutIt()
    {
        const int ArenaLesson = 1030, FinishedLesson = 1040;
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        // Replaces the mission lookup in the cached Lua module, so that other scripts calling it
        // through the module get the same answers: find(10006) has state 1, find(10007) and all
        // others 0. This must be in place before the arena lesson is reached and the player starts
        // 10007 instead.
        LobbyRig.Run($$"""
            require('Model/Missions').find = function(id) return { missionId = id, state = id == 10006 and 1 or 0 } end
            require('Model/Lessons').reach({ guideId = {{ArenaLesson}} })
            require('Module/Battle/Sortie').fight(10007, 2)
            """);
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        Run(seconds: 0.5f);
        // Copies the current chapter to a global, from which C# can read it.
        LobbyRig.Run("Chapter = require('Model/Lessons').chapter()");
        Assert.Equal(FinishedLesson, LobbyRig.Global("Chapter").Get<int>("guideId"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DeviceLessonNeedsTheDeviceOnBoard(bool isOnBoard)
    {
        const int PulseLesson = 1011;
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        if (!isOnBoard)
        {
            // Takes the devices of this subtype off every ship. It runs before the fight is
            // requested, so that the battle starts with ships that lack them.
            LobbyRig.Run("""
                local Devices, Ships = require('Model/Devices'), require('Model/Ships')
                for _, ship in ipairs(Ships.all()) do
                  for _, cell in ipairs(ship.layerGrid) do
                    local device = Devices.find(cell.deviceId)
                    if device and Devices.row(device).subType == 16 then Devices.remove(ship, device) end
                  end
                end
                """);
            // Lets the removal take effect for 30 frames before the mission starts.
            Run(seconds: 0.5f);
        }

        LobbyRig.Run(
            $"require('Model/Lessons').reach({{ guideId = {PulseLesson} }}) "
            + "require('Module/Battle/Sortie').fight(10002, 2)");
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        ProcessorManager.Instance.PreparedEnd();
        // With the device on board the lesson ends the wait. Without it, 20 seconds of battle pass
        // and the panel must still be closed.
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 20f || IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
        Assert.Equal(isOnBoard, IsShown(PanelIdEnum.Guide));
    }

    [Fact]
    public void DockLessonIsHiddenOnOtherPanels()
    {
        const int UpgradeShipLesson = 1010;
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        LobbyRig.Run(
            $"require('Model/Lessons').reach({{ guideId = {UpgradeShipLesson} }}) "
            + "require('Core/Panels').open(PanelIdEnum.Dock)");
        game.WaitUntil(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        // Opens another panel over the dock without finishing the lesson.
        Press(PanelIdEnum.Dock, "btnCaptain");
        game.WaitUntil(static () => !IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        LobbyRig.Run("local panels = require('Core/Panels') panels.close(panels.Captains)");
        // The hint returns when the captains are closed, so it was hidden and not ended.
        game.WaitUntil(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
    }

    [Fact]
    public void LessonTextDoesNotJumpAfterItsFirstFrame()
    {
        var box = LobbyRig.Find<UiRect>(PanelIdEnum.Guide, "Box");
        var lessonText = LobbyRig.Find<TextCus>(PanelIdEnum.Guide, "txtWords");
        var firstText = lessonText.Text;
        Run(seconds: 1f);
        Press(PanelIdEnum.Guide, "btnTouch");
        // Stops when the new text is first seen, since a jump would happen right after that.
        game.WaitUntil(() => lessonText.Text != firstText, 1.0 / 60.0);
        var position = box.AnchoredPosition;
        // Runs exactly one frame, because a longer wait would mix a late layout with other
        // movement.
        game.Host.RunFrames(1, 1.0 / 60.0);
        // Small movement is allowed: from (0, 100) to (6, 108) is a distance of 10 and passes, to
        // (30, 100) fails.
        Assert.InRange(Vector2.Distance(position, box.AnchoredPosition), 0f, 10f);
    }

    /// <summary>Tests many heights, because fleets can be anywhere.</summary>
    [Theory]
    [InlineData(0, -240)]
    [InlineData(0, 230)]
    [InlineData(-200, -420)]
    [InlineData(0, 0, true)]
    public void LessonTextDoesNotCoverItsTarget(int offsetX, int offsetY, bool isFight = false)
    {
        var (ring, textBox) = (LobbyRig.Find<UiRect>(PanelIdEnum.Guide, "Ring"), LobbyRig.Find<UiRect>(PanelIdEnum.Guide, "Box"));
        // Tries 13 heights, from -300 to 300 in steps of 50.
        for (var height = -300; height <= 300; height += 50)
        {
            // Offset and fight mode are set before point is called, so that they count for this
            // position. In a fight the target is at the left, at X -600, otherwise in the middle.
            LobbyRig.Run($$"""
                local guide = require('Module/Guide/Guide')
                guide.offset, guide.acts.isFight = { {{offsetX}}, {{offsetY}} }, {{(isFight ? "true" : "false")}}
                guide:point({ x = {{(isFight ? -600 : 0)}}, y = {{height}} })
                """);
            // Half the sum of both sizes is the distance between centres at which two boxes just
            // touch. A ring 100 high and a text box 200 high need 150.
            var (size, distance) = (
                (ring.Rect.Size + textBox.Rect.Size) / 2f, Vector2.Abs(ring.AnchoredPosition - textBox.AnchoredPosition));
            // Being apart on one axis is enough. Vertically one unit of overlap is tolerated, so
            // 149 instead of 150 passes. The message names the height that failed.
            Assert.True(distance.X >= size.X || distance.Y >= size.Y - 1f, $"{height}: {textBox.AnchoredPosition}");
        }
    }

    /// <summary>Later it would interrupt the fight.</summary>
    [Fact]
    public void NewDeviceIsExplainedBeforeTheFight()
    {
        const int NewShipLesson = 1013;
        StartLesson(NewShipLesson, missionId: 10003);
        game.WaitUntil(static () => IsShown(PanelIdEnum.WeakGuide), 1.0 / 60.0);
        Assert.True(BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        // The countdown must stand still while the hint is open, or reading it would cost
        // preparation time.
        var remainingSeconds = BattleTimeManager.Instance.GetPrepareRemainTimeInt();
        Run(seconds: 2f);
        Assert.Equal(remainingSeconds, BattleTimeManager.Instance.GetPrepareRemainTimeInt());
        // Remembers the text to recognise this explanation in the next battle.
        var deviceText = LobbyRig.Find<TextCus>(PanelIdEnum.WeakGuide, "txtWords").Text;
        StartRig.Press("BtnBegin");
        game.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 5f, 1.0 / 60.0);
        Assert.False(IsShown(PanelIdEnum.WeakGuide));

        // The next battle may explain another one.
        BattleLoadManager.Instance.EndBattleOnly();
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10003, 2)");
        game.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare), 1.0 / 60.0);
        Run(seconds: 1f);
        // A different explanation is allowed, the same one again is not. The text is looked up
        // only if the panel is shown.
        Assert.False(IsShown(PanelIdEnum.WeakGuide)
            && LobbyRig.Find<TextCus>(PanelIdEnum.WeakGuide, "txtWords").Text == deviceText);
    }

    /// <summary>
    /// A lesson is started by a trigger, at the button of the device type, or as a text once the device is on board.
    /// Guns fire by themselves: the dock explains them, where they can be exchanged.
    /// </summary>
    [Fact]
    public void EveryDeviceTypeHasALesson()
    {
        var lessons = GuideBookCategory.Instance!.GetAll().Values;
        // Collects device types from two places: the trigger data of rows with trigger type 3, and
        // button names. "BtnSkill_16" splits into "Btn" and "16" and gives 16. Rows without a name
        // or without "Skill_" don't yield two parts and are left out.
        var explainedDeviceTypes = lessons.Where(static row => row.triggerType == 3).SelectMany(static row => row.triggerData!)
            .Concat(lessons.Select(static row => row.triggerUI?.Split("Skill_")).Where(static name => name is { Length: 2 })
                .Select(static name => int.Parse(name![1], CultureInfo.InvariantCulture)));
        // Types up to Laser may lack a lesson. Every higher type in the device table that no
        // lesson explains makes the test fail.
        Assert.DoesNotContain(
            DeviceCategory.Instance!.GetAll().Values.Select(static device => device.subType).Except(explainedDeviceTypes),
            static deviceType => deviceType > (int)DeviceSubTypeEnum.Laser);
    }

    /// <summary>
    /// A panel that hasn't been created gives null, which doesn't match the pattern and counts as
    /// not shown.
    /// </summary>
    private static bool IsShown(PanelIdEnum panel) =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel) is { IsActve: true, UIState: UIState.Show };

    /// <summary>Skips the first lesson, and starts a mission with this lesson as the next one.</summary>
    private static void StartLesson(int guideId, int missionId)
    {
        // Needs the open Guide panel of the first battle, so call it straight after the set-up. It
        // doesn't wait for the new battle; callers do that themselves.
        Press(PanelIdEnum.Guide, "btnSkip");
        BattleLoadManager.Instance.EndBattleOnly();
        // The lesson is set before the fight is requested, in one script, so no frame runs between
        // the two.
        LobbyRig.Run(
            $"require('Model/Lessons').reach({{ guideId = {guideId} }}) "
            + $"require('Module/Battle/Sortie').fight({missionId}, 2)");
    }

    /// <summary>
    /// Rounds down to whole frames: 0.2 seconds are 12 frames, less than 1/60 second is none. This
    /// method hides the imported Run for Lua code, which is why scripts are called with
    /// LobbyRig.Run.
    /// </summary>
    private void Run(float seconds) => game.Host.RunFrames((int)(seconds * 60f), 1.0 / 60.0);

    /// <summary>
    /// Checks both the battle and the panel, since the id alone would be true before the lesson has
    /// opened.
    /// </summary>
    private void WaitForLesson() => game.WaitUntil(
        static () => BattleGuideManager.Instance.IsBattleId(FirstBattleId) && IsShown(PanelIdEnum.Guide), 1.0 / 60.0);
}
