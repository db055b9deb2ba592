/*
 * Plays battles through the lobby rig and checks where the battle camera ends up, and also how
 * films, sounds, messages and the pause behave. The constructor starts a fight, ends its
 * preparation and waits until battle time has passed four seconds, so tests begin in mid-fight;
 * those about the preparation or the opening start over with PrepareAnotherFight. Tests then act
 * through the battle's singleton managers or simulated touches, let time pass with lobby.Run, and
 * judge the view with IsOnScreen or by comparing camera positions. Since the managers are shared,
 * Dispose ends the battle before it releases the rig.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Lobby;

/// <summary>Scripts move the battle camera until the player does.</summary>
public sealed class FightCameraTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    /// <summary>
    /// The steps depend on each other: ships can be checked only once the battle is in its Prepare
    /// state, and PreparedEnd is what lets the battle clock start towards the four seconds.
    /// </summary>
    public FightCameraTests() => Rig.RunSetUp(this, () =>
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10002, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        lobby.Run(1f);
        Assert.All(Own, static ship => Assert.True(IsOnScreen(ship)));
        ProcessorManager.Instance.PreparedEnd();
        lobby.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 4f);
    });

    private static BattleCameraManager Camera => BattleCameraManager.Instance;

    /// <summary>
    /// Asked anew at each access, so after PrepareAnotherFight it yields the ships of the new
    /// fight. A ship kept in a local from before would belong to the ended one.
    /// </summary>
    private static List<Spaceship> Own => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!;

    public void Dispose()
    {
        BattleLoadManager.Instance.EndBattleOnly();
        lobby.Dispose();
    }

    [Fact]
    public void CameraStopsFramingShipsUntilTheNextOrder()
    {
        Assert.All(Own, static ship => Assert.True(IsOnScreen(ship)));

        // Moving the camera directly counts as a drag by the player. From then on it has to stay
        // put, although the ships fly on, until the tap below hands it back.
        Camera.MoveCamera(new Vector3(-900f, 0f, 0f));
        lobby.Run(0.6f); // the pitch adapts to the zoom with a delay
        var cameraPosition = Camera.Position;
        lobby.Run(2f);
        Assert.Equal(0f, Vector3.Distance(cameraPosition, Camera.Position), 0.01f);

        var ship = Own[0];
        Tap(ship);
        lobby.Run(0.3f);
        // The bar is found by the entity id in its name. Exact equality needs the bar to be placed
        // with the camera position of the same frame; one placed from the previous frame would lag
        // behind while the camera moves.
        var healthBar = UiRect.Of(LobbyRig.Find<Transform>(PanelIdEnum.Battle, $"HMI_OEI({ship.EntityId})"));
        Assert.Equal(BattleMathf.GetLabelPosition(ship), healthBar.AnchoredPosition); // also while the camera moves
        lobby.Run(1.2f);
        Assert.All(Own, static ship => Assert.True(IsOnScreen(ship)));
        SPSelectManager.Instance.SetMovePos(ship.Position + new Vector3(0f, 0f, 200f));
        lobby.Run(3f);
        Assert.True(IsOnScreen(ship));
    }

    [Fact]
    public void OrderAfterADragFramesTheShipsAgain()
    {
        var enemies = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;
        SPSelectManager.Instance.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);
        // Both kinds of order have to bring the camera back. The lambdas run only after the drag,
        // so the second picks a living enemy that is not the ship's target at that moment; naming
        // the current target again would change nothing.
        Action[] orders =
        [
            () => SPSelectManager.Instance.SetMovePos(new Vector3(-100f, 0f, 40f)),
            () => SPSelectManager.Instance.SetSPTarget(enemies.Find(ship => ship.IsExist() && ship != Own[0].GetTargetSP())!),
        ];
        foreach (var order in orders)
        {
            Camera.MoveCamera(new Vector3(-1500f, 0f, 0f));
            lobby.Run(2f);
            // Shows that the drag really lost the ships and that the camera left them there for
            // two seconds. Without this the check after the order could pass by itself.
            Assert.DoesNotContain(Own, IsOnScreen);
            order();
            lobby.Run(3f);
            Assert.All(Own, static ship => Assert.True(IsOnScreen(ship)));
        }
    }

    /// <summary>A tap with a slightly moving finger also drags the camera by a few pixels.</summary>
    [Fact]
    public void CameraFramesTheShipsAfterAnOrderWithAMovingFinger()
    {
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        lobby.Run(1.5f);
        var touchPosition = new Vector2(1100f, 200f);
        // The finger wanders 6 pixels sideways and 1 up before it lifts. That must still count as
        // a tap that gives a move order, and the small drag must not leave the camera under the
        // player's control.
        lobby.Touch(touchPosition);
        lobby.Touch(touchPosition + new Vector2(5f, 0f));
        lobby.Touch(touchPosition + new Vector2(6f, 1f));
        lobby.LiftFinger();
        lobby.Run(0.1f);
        Assert.True(Own[0].IsMoveToSpecifiedPos());
        Assert.False(Camera.IsPlayerControlled);
    }

    /// <summary>Ships also choose targets themselves, and the selection shrinks when one is lost.</summary>
    [Fact]
    public void CameraStaysWithThePlayerWhenShipsChangeTargetsOrAreLost()
    {
        var enemies = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;
        SPSelectManager.Instance.SetSelectedSPs([Own[0].EntityId, Own[1].EntityId]);
        Camera.MoveCamera(new Vector3(-900f, 0f, 0f));
        lobby.Run(1f);
        var cameraPosition = Camera.CameraRootTran!.LocalPosition; // explosions shake its parent
        foreach (var target in enemies)
        {
            // The lock goes straight to the processor instead of through SPSelectManager, as the
            // player's orders do, so it stands for a ship's own choice of target.
            ProcessorManager.Instance.C2SFightLockTarget(Own[0].EntityId, target.EntityId, isForce: true);
            ProcessorManager.Instance.C2SFightLockTarget(Own[1].EntityId, target.EntityId, isForce: true);
            lobby.Run(0.5f);
        }

        // This ship is one of the two selected, so its loss shrinks the selection to one. That
        // must not be taken for a new selection, which would move the camera.
        Own[1].ChangeState(SpaceshipStateIdEnum.Dying, false);
        lobby.Run(1.5f);
        Assert.Equal(0f, Vector3.Distance(cameraPosition, Camera.CameraRootTran.LocalPosition), 0.01f);
    }

    [Fact]
    public void CameraShowsWhereTheSelectedShipFlies()
    {
        var ship = Own[0];
        // At 250 units the ship and its destination still fit on the screen together. The long
        // flight further down uses 500, where they do not.
        var destination = ship.Position + new Vector3(0f, 0f, -250f);
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        SPSelectManager.Instance.SetMovePos(destination);
        lobby.Run(2f);
        Assert.True(ship.IsMoveToSpecifiedPos());
        Assert.True(IsOnScreen(ship.Position) && IsOnScreen(destination));
    }

    /// <summary>The main gun would otherwise hit something below the buttons. A camera that already shows both stays.</summary>
    [Fact]
    public void CameraShowsTheTargetOfAnAimedWeapon()
    {
        var ship = Own.Find(static ship => ship.GetByDeviceSubType(DeviceSubTypeEnum.TacticalMainArtillery) is not null)!;
        var target = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!.Find(static ship => ship.IsExist())!;
        Tap(ship);
        lobby.Run(1.5f);
        // Puts the target 230 units away and thus out of view, which the check below confirms
        // before aiming begins. Otherwise the camera would have nothing to do.
        target.SetPosOriginal(ship.Position + new Vector3(0f, 0f, -230f));
        ProcessorManager.Instance.C2SFightLockTarget(ship.EntityId, target.EntityId, isForce: true);
        lobby.Run(0.1f);
        Assert.False(IsOnScreen(target));

        ship.EnterFightMainArtillerySS(true);
        lobby.Run(1.5f);
        Assert.True(IsOnScreen(ship) && IsOnScreen(target));
        lobby.Run(1.5f);
        // The camera has had three seconds to settle by now. The tolerance of 0.5 instead of 0.01
        // leaves room for slight movement while the battle goes on.
        var cameraPosition = Camera.Position;
        lobby.Run(0.5f);
        Assert.Equal(0f, Vector3.Distance(cameraPosition, Camera.Position), 0.5f);
    }

    /// <summary>Otherwise the aim would slide away under the finger.</summary>
    [Fact]
    public void CameraStopsWhileAFingerAimsOnTheBattlefield()
    {
        var ship = Own[0];
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        // The distant destination gives the camera a reason to move, so standing still while
        // aiming means something.
        SPSelectManager.Instance.SetMovePos(ship.Position + new Vector3(0f, 0f, 500f));
        lobby.Run(0.2f);
        ship.ShowSTHPointer(STHPointerTypeEnum.Target, 0f);
        ship.UpdateSTHPointer(ship.Position + new Vector3(0f, 0f, -300f), isShowTargetLight: true, isShowExplosionRadius: false);
        lobby.Touch(new Vector2(700f, 300f));
        lobby.Run(0.1f);
        var cameraPosition = Camera.Position;
        lobby.Run(1f);
        Assert.Equal(0f, Vector3.Distance(cameraPosition, Camera.Position), 1f);

        // The finger stays down here. Hiding the pointer alone must release the camera, which then
        // has to move by more than one unit within a second.
        ship.HideSTHPointer();
        lobby.Run(1f);
        Assert.NotEqual(0f, Vector3.Distance(cameraPosition, Camera.Position), 1f);
    }

    /// <summary>There is no room for ships and destination together.</summary>
    [Fact]
    public void CameraDoesNotSwingToAndFroDuringALongFlight()
    {
        SPSelectManager.Instance.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);
        SPSelectManager.Instance.SetMovePos(Own[0].Position + new Vector3(0f, 0f, 500f));
        var maxHeight = 0f;
        for (var i = 0; i < 60; i++)
        {
            lobby.Run(0.1f);
            maxHeight = MathF.Max(maxHeight, Camera.Position.Y);
            // Over six seconds the camera may climb freely but not sink more than a tenth below
            // its highest point: after a peak of 200, anything under 180 fails. The upper bound
            // holds by itself, because maxHeight already includes the current height.
            Assert.InRange(Camera.Position.Y, maxHeight * 0.9f, maxHeight);
        }
    }

    [Fact]
    public void CameraLeavesATappedShipWhenOthersAreSelected()
    {
        // With time stopped the ships keep their places, so only the camera can change the result.
        // The 900 units keep the first ship from fitting on the screen with the other two.
        BattleTimeManager.Instance.SetTimeScale(0f);
        Own[0].SetPosOriginal(Own[0].Position + new Vector3(0f, 0f, 900f));
        Tap(Own[0]);
        lobby.Run(2f);
        Assert.Equal([true, false, false], Own.ConvertAll(IsOnScreen));
        SPSelectManager.Instance.SetSelectedSPs([Own[1].EntityId, Own[2].EntityId]);
        lobby.Run(2f);
        Assert.Equal([false, true, true], Own.ConvertAll(IsOnScreen));
    }

    /// <summary>A tap on an ally's ship clears the selection and also moves the camera.</summary>
    [Fact]
    public void CameraKeepsFramingShipsAfterATapOnAShipThatCannotBeSelected()
    {
        var enemy = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)![0];
        enemy.SetPosOriginal(enemy.Position + new Vector3(0f, 0f, 900f));
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        lobby.Run(1f);
        // An enemy stands in for any ship that cannot be selected. The selection and the focus
        // point are set as a tap would do it, but without following the ship, and the camera must
        // still return to the player's own.
        SPSelectManager.Instance.SetOneSelectedSP(enemy.EntityId);
        Camera.SetFocusPoint(enemy.Position);
        lobby.Run(2f);
        Assert.All(Own, static ship => Assert.True(IsOnScreen(ship)));
    }

    [Fact]
    public void CameraShowsATappedShipAtFiveFramesPerSecond()
    {
        Camera.MoveCamera(new Vector3(-1500f, 0f, 0f));
        Tap(Own[0]);
        // Fifteen frames of 0.2 seconds make three seconds. Easing that multiplies by the frame
        // time can overshoot with steps this long, which shorter frames would not show.
        EngineHost.Current.RunFrames(15, 0.2);
        Assert.All(Own, static ship => Assert.True(IsOnScreen(ship)));
    }

    /// <summary>The area for the player's ships reaches behind the ship bar.</summary>
    [Fact]
    public void ShipPlacedBehindTheShipBarIsShownWhenTheFingerIsLifted()
    {
        PrepareAnotherFight();
        lobby.Run(2f);
        var ship = Own[0];
        lobby.Touch(new Vector2(700f, 300f));
        // ScreenToWorldPoint needs a distance from the camera as Z, so the ship's present depth is
        // reused. The point 120 pixels from the left lies behind the ship bar, and Y is set to 0
        // to keep the ship on the battle plane.
        var depth = Camera.WorldToScreenPoint(ship.Position).Z;
        ship.Position = Camera.ScreenToWorldPoint(new Vector3(120f, 300f, depth)) with { Y = 0f };
        lobby.Run(1f);
        Assert.False(IsOnScreen(ship));
        lobby.LiftFinger();
        lobby.Run(1f);
        Assert.True(IsOnScreen(ship));
    }

    /// <summary>Otherwise players would never see where the marks at the edge of the screen come from.</summary>
    [Fact]
    public void CameraShowsMarkedShipsForASecondUnlessAShipIsSelected()
    {
        PrepareAnotherFight(missionId: 10009);
        ProcessorManager.Instance.PreparedEnd();
        // The film does not run yet right after PreparedEnd, so waiting only for its end would
        // return at once. Its start has to be seen first.
        lobby.WaitUntil(Camera.IsExcuteCPBCS);
        lobby.WaitUntil(static () => !Camera.IsExcuteCPBCS());
        lobby.Run(0.2f);
        var cameraPosition = Camera.Position;
        lobby.Run(0.4f);
        Assert.Equal(0f, Vector3.Distance(cameraPosition, Camera.Position), 1f);
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        // Only about 0.9 seconds have passed since the film ended. The camera moves because a ship
        // was selected, not because the second is over.
        lobby.Run(0.3f);
        Assert.NotEqual(0f, Vector3.Distance(cameraPosition, Camera.Position), 1f);
    }

    /// <summary>The film of the enemy flagship would end an order that the player is just giving.</summary>
    [Fact]
    public void FilmWaitsUntilTheFingerIsLifted()
    {
        PrepareAnotherFight();
        ProcessorManager.Instance.PreparedEnd();
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        lobby.Touch(new Vector2(700f, 300f));
        // One second is enough to notice a film that starts too early:
        // FilmHidesTheBattlePanelUnlessItsPathIsMissing sees it running by then when no finger is
        // down.
        lobby.Run(1f);
        Assert.False(Camera.IsExcuteCPBCS());
        lobby.LiftFinger();
        lobby.WaitUntil(Camera.IsExcuteCPBCS);
    }

    [Fact]
    public void FilmHidesTheBattlePanelUnlessItsPathIsMissing()
    {
        const string CameraPath = "Leader_001_Pre";
        foreach (var isMissing in new[] { false, true })
        {
            PrepareAnotherFight();
            if (isMissing)
            {
                // Puts an empty object into the pool under the path's resource name, so that the
                // film receives one without a camera path.
                SceneObjectPool.Instance.Recycle(
                    ResHelper.GetResPath(ResPathTypeEnum.BattleCameraPath, CameraPath), new SceneObject("no path"));
            }

            lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Battle));
            ProcessorManager.Instance.PreparedEnd();
            lobby.Run(1f);
            // With the path there is no error, the panel is hidden and time stands still. Without
            // it an error names the path, the panel stays and the fight goes on. Three seconds
            // later both cases have to look the same.
            Assert.Equal(isMissing, lobby.TakeError(CameraPath));
            Assert.Equal(isMissing, LobbyRig.IsShown(PanelIdEnum.Battle));
            Assert.Equal(!isMissing, BattleTimeManager.Instance.IsStopTime()); // the fight waits for the film
            lobby.Run(3f);
            Assert.False(BattleTimeManager.Instance.IsStopTime());
            Assert.True(LobbyRig.IsShown(PanelIdEnum.Battle));
            Assert.False(LobbyRig.IsShown(PanelIdEnum.PlotEffect));
        }
    }

    /// <summary>The shot takes the camera from the player, who has seen it then.</summary>
    [Fact]
    public void CameraFollowsOnlyTheFirstShotOfTheDawnLance()
    {
        FleetClient.Player.Instance.ChangeSetting(ESettingType.Challenge, "0"); // skips the camera shot of the enemy flagship
        LobbyRig.Run("""
            local Fleets = require "Model/Fleets"
            require("Model/Devices").ofKind = function() return { spaceshipId = Fleets.ships(Fleets.current())[1].id } end
            """);
        // Both passes start a new fight, so the first shot has to be remembered beyond the end of
        // a battle.
        foreach (var isFirst in new[] { true, false })
        {
            PrepareAnotherFight();
            ProcessorManager.Instance.PreparedEnd();
            lobby.WaitUntil(static () => BattleGuideManager.Instance.GetBattleTime() > 1f);
            // The camera reacts to an object of this name, so a bare one is enough to imitate the
            // shot. It exists for 0.5 seconds, and the check after 0.4 falls within that time.
            EngineObject.Destroy(new SceneObject("DawnLance_Pre_High"), 0.5f);
            lobby.Run(0.4f);
            Assert.Equal(isFirst, Camera.IsExcuteCPBCS());
        }
    }

    [Fact]
    public void LostShipIsReportedWithTheRemainingNumbers()
    {
        var messages = new List<string>();
        BattleEvents.NoteAdded.Listen((_, text) => messages.Add(text));
        Own[1].ChangeState(SpaceshipStateIdEnum.Dying, false);
        // The player has three ships in this fight, so one loss leaves two. The listener is added
        // before the loss so that it cannot miss the message.
        lobby.WaitUntil(() => messages.Contains("我方 2 艘，敌方 3 艘"));
    }

    /// <summary>A destroyed ship burns first, then breaks apart. Both are audible.</summary>
    [Fact]
    public void ExplodingShipIsHeardTwice()
    {
        var ship = Own.Find(static ship => ship.EntityType == EntityType.Orv_Frigate)!;
        ship.ChangeState(SpaceshipStateIdEnum.Dying, false);
        lobby.Run(2f);
        Assert.True(AudioManager.Instance.m_audioPlayComp!.Player.IsFollowing(ship.RootTran!, "ShipExplode_0001_Aud_3DS"));
    }

    [Fact]
    public void OnlyTheLossOfAnOwnShipRaisesTheAlarm()
    {
        var enemy = SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)![0];
        // The enemy has to come first: an alarm raised for the own ship could still be playing
        // when the enemy's loss is checked.
        foreach (var ship in new[] { enemy, Own[0] })
        {
            ship.ChangeState(SpaceshipStateIdEnum.Dying, false);
            lobby.Run(0.5f);
            Assert.Equal(ship != enemy, SceneObject.Find(nameof(AudioManager))!.GetComponentsInChildren<AudioSource>()
                .Any(static audioSource => audioSource is { IsPlaying: true, Clip.Name: "UI_ShipLost_001_Aud_2DS" }));
        }
    }

    /// <summary>Effects of the interface continue, as players can give orders while the battle is paused.</summary>
    [Fact]
    public void PausedBattleStandsStill()
    {
        var ship = Own.Find(static ship => ship.EntityType == EntityType.Orv_Frigate)!;
        ship.ChangeState(SpaceshipStateIdEnum.Dying, false);
        lobby.Run(0.4f);
        ship.PlayClickEffect(default);
        BattleTimeManager.Instance.SetTimeScale(0f);
        // A moment for the pause to take hold before times and trail lengths are noted.
        lobby.Run(0.1f);
        var (effects, trails) = (new List<ParticleSystem>(), new List<TrailRenderer>());
        SceneObject.FindComponents(effects);
        SceneObject.FindComponents(trails);
        var (effectTimes, trailLengths) = (effects.ConvertAll(GetTime), trails.ConvertAll(GetPointCount));
        lobby.Run(3f);
        // An effect counts as playing if its time has changed during the three paused seconds. The
        // click effect must be among them, which also keeps the check of all playing effects from
        // passing on an empty list.
        var playingEffects = effects.Where((effect, i) => GetTime(effect) != effectTimes[i]).ToList();
        Assert.Contains(playingEffects, static effect => effect.Owner.Name == "Click_Pre");
        Assert.All(playingEffects, static effect => Assert.True(effect.Main.IgnoresEffectScale));
        Assert.Equal(trailLengths, trails.ConvertAll(GetPointCount));
        Assert.True(ship.IsInState(SpaceshipStateIdEnum.Dying));
        BattleTimeManager.Instance.SetTimeScale(1f);
        lobby.WaitUntil(() => ship.IsInState(SpaceshipStateIdEnum.Dead));

        // The second pause comes after the ship has broken apart, when there are pieces whose
        // positions can be compared.
        BattleTimeManager.Instance.SetTimeScale(0f);
        lobby.Run(0.1f);
        var debris = new List<RigidBody>();
        SceneObject.FindComponents(debris);
        var positions = debris.ConvertAll(static body => body.Position);
        lobby.Run(1f);
        Assert.Equal(positions, debris.ConvertAll(static body => body.Position));
        // The battle ends while it is still paused. The effect scale has to be back at 1, or
        // effects outside the battle would stand still too.
        BattleLoadManager.Instance.EndBattleOnly();
        Assert.Equal(1f, Clock.EffectScale);

        static float GetTime(ParticleSystem effect) => effect.Time;
        static int GetPointCount(TrailRenderer trail) => trail.PointCount;
    }

    /// <summary>The same calls as a tap on an own ship.</summary>
    private static void Tap(Spaceship ship)
    {
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        Camera.SetFocusPoint(ship.Position);
        Camera.SetIsFollowSP(true);
    }

    /// <summary>
    /// Leaves the new fight in its preparation, so callers that want it to begin have to call
    /// PreparedEnd themselves. The running battle is ended first.
    /// </summary>
    private void PrepareAnotherFight(int missionId = 10002)
    {
        BattleLoadManager.Instance.EndBattleOnly();
        LobbyRig.Run($"require('Module/Battle/Sortie').fight({missionId}, 2)");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
    }

    /// <summary>True if the ship is in the part of the screen that ship entries and buttons leave free.</summary>
    private static bool IsOnScreen(Spaceship ship) => IsOnScreen(ship.Position);

    /// <summary>
    /// Viewport coordinates run from 0 to 1, so a ship at X = 0.1 is in the picture but still
    /// counts as covered. Z has to be positive because a point behind the camera can also be
    /// projected to X and Y within these bounds.
    /// </summary>
    private static bool IsOnScreen(Vector3 position) =>
        Camera.WorldToViewportPoint(position) is { X: > 0.17f and < 0.97f, Y: > 0.2f and < 0.87f, Z: > 0f };
}
