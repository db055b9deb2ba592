/*
 * Tests the markers drawn over a running battle: health bars, buff icons, edge arrows, damage
 * numbers, mission marks and emote bubbles. The rig starts a battle and supplies its ships, and
 * the constructor then sets up screen scaling again, because positions are compared in UI units.
 * Most tests create a panel from its template under the shared canvas, change a ship or raise a
 * battle event, and look elements up by name below that canvas. Panels created here are not
 * attached to the battle's own loop, so a test calls Update itself where a change depends on it,
 * and Destroy at its end.
 */
using System.Numerics;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>HUD elements above ships and at the screen's edge, created from their templates in a running battle.</summary>
public sealed class HeadTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body and in this order, so the battle exists
    /// before the canvas is added and before the screen is measured.
    /// </summary>
    private readonly BattleTouchRig touchRig = new();
    private readonly Canvas canvas = new SceneObject("UIRoot").AddComponent<Canvas>();

    public HeadTests()
    {
        // The battle started without its panels, so the screen size must be read again.
        touchRig.Run(0.1f);
        SceneFitManager.Instance.Init();
        // Destroy comes before Init so that the manager measures the screen anew instead of
        // keeping the values from the start of the battle.
        ScreenManager.Instance.Destroy();
        ScreenManager.Instance.Init();
    }

    public void Dispose() => touchRig.Dispose();

    [Fact]
    public void ShipHudShowsHealthBuffsAndMessages()
    {
        // The elements are looked up after the first Update, which must have given each ship its
        // own element.
        var headPanel = new HeadMsgPanel(InstantiateTemplate("HeadMsg"));
        headPanel.Update();
        var (ship, enemy) = (Own[0], Enemies[0]);
        var head = FindHead(ship);
        // A ship without an element makes the lookup fail here instead of lowering the count, so a
        // mere mismatch means that an element exists but is hidden.
        Assert.Equal(Own.Count + Enemies.Count, Own.Concat(Enemies).Count(unit => FindHead(unit).Owner.Active));
        Assert.Equal(1, FindHealthBar(FindHead(enemy), "LifeComp").CurSwapSpriteIndex);

        // The captain's flash effect is loaded with his skill, not with the HUD element.
        var flashEffect = head.FindRecursive("UIBindEffect")!.GetComponent<UIBindEffect>()!;
        // Gives the element time to start, to show that its presence alone doesn't load the
        // effect. The event below must load it within the call, since nothing runs in between.
        touchRig.Run(0.1f);
        Assert.False(flashEffect.m_isStartLoaded);
        BattleEvents.CaptainSkill.Raise(ship.EntityId, "!");
        Assert.True(flashEffect.m_isStartLoaded);

        // Half of the maximum should fill half of the bar. The tolerance of 0.01 allows for
        // rounding when the maximum is halved. No Update follows, so the bar must react to the
        // change itself.
        ship.SetCurHp(SPHpTypeEnum.StructureHp, ship.GetMaxHp(SPHpTypeEnum.StructureHp) / 2, isForce: true);
        Assert.Equal(0.5f, FindHealthBar(head, "LifeComp").FillAmount, 0.01f);
        ship.OpenOrCloseShield(false);
        Assert.False(head.Find("ShiledHpComp")!.Owner.Active);

        ship.RecoverBuffEffect([new BuffData { id = 5000021, expires = -1 }, new BuffData { id = 5000103, expires = -1 }]);
        Assert.Equal(2, CountShown(head.Find("BuffInfoComp")!));
        ship.ClearBuff();
        Assert.Equal(0, CountShown(head.Find("BuffInfoComp")!));

        // The name follows the selection at the next panel update, while the automatic mode mark
        // below must change without one.
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        headPanel.Update();
        Assert.Equal([ship], Own.Concat(Enemies).Where(HasVisibleName));
        Assert.False(head.FindRecursive("IsSelfAuto")!.Owner.Active);
        ProcessorManager.Instance.C2SSelfDiscipline(ship.EntityId, true);
        Assert.True(head.FindRecursive("IsSelfAuto")!.Owner.Active);

        // The message row opens at once and must have closed by itself 3.2 seconds later.
        BattleEvents.HeadMessageAdded.Raise(ship.EntityId, "!");
        Assert.True(head.Find("ScrollInfoComp")!.Owner.Active);
        touchRig.Run(3.2f);
        Assert.False(head.Find("ScrollInfoComp")!.Owner.Active);

        enemy.BeDestroyed();
        // The element may disappear with a delay, so the test grants it one panel update and a
        // short run before it searches the canvas for the name.
        headPanel.Update();
        touchRig.Run(0.1f);
        Assert.Null(canvas.Transform.FindRecursive($"HMI_OEI({enemy.EntityId})"));
        headPanel.Destroy();
    }

    /// <summary>
    /// The battlefield behind a health bar can be far from the bar's ship, and near another one. A drag there only moves the
    /// camera: a path would replace the ship's orders.
    /// </summary>
    [Fact]
    public void TapOnAHealthBarSelectsItsShip()
    {
        var (ship, camera) = (Own[0], BattleCameraManager.Instance);
        var barPosition = GetBarPosition();
        touchRig.Touch(barPosition);
        touchRig.Touch(barPosition + new Vector2(20, 0));
        touchRig.Touch(barPosition + new Vector2(40, 0));
        // Checked while the finger is still down after moving 40 pixels, when a path drag would be
        // in progress.
        Assert.False(SPMovePathSetupManager.Instance.IsDraging());
        touchRig.LiftFinger();

        // The drag may have moved the camera, so the bar is located again. GetBarPosition must
        // come before PlaceEnemyBehindBar, which reads this variable.
        barPosition = GetBarPosition();
        PlaceEnemyBehindBar();
        // Proves the setup: judged by the battlefield alone, this point belongs to the enemy.
        // Without this check, selecting the ship below could be a result of its closeness and say
        // nothing about the bar.
        BattleSceneOperUtil.GetSceneElementByScreenPos(barPosition, out _, out var nearestShip);
        Assert.Equal(Enemies[0], nearestShip);
        touchRig.Tap(barPosition);
        Assert.Equal(ship, SPSelectManager.Instance.GetSingleSelectedSP());

        // The bar of a destroyed ship is gone, so the tap means the enemy behind it.
        SPSelectManager.Instance.UnSelectedAllSP();
        barPosition = GetBarPosition();
        PlaceEnemyBehindBar();
        // Destroyed only after the bar was located and the enemy placed, because both steps start
        // from the living ship's position.
        ship.BeDestroyed();
        SPSelectManager.Instance.SetOneSelectedSP(Own[1].EntityId);
        // A different target is forced first, so that the final check can pass only if the tap
        // really gave a new order.
        Own[1].SetTargetSP(Enemies[1], isForce: true);
        touchRig.Tap(barPosition);
        touchRig.Run(0.3f);
        Assert.Equal(Enemies[0], Own[1].GetTargetSP());

        // Finds the terrain point under the bar and puts the enemy 60 units beside it, near enough
        // to be the closest ship. It uses the value that barPosition has at the time of the call.
        void PlaceEnemyBehindBar()
        {
            BattleSceneOperUtil.GetRayPointByTerrain(barPosition, out var fieldPosition);
            Enemies[0].Position = fieldPosition + new Vector3(60, 0, 0);
            touchRig.Run(0.1f);
        }

        // Moves the camera so that the ship stands away from the screen's centre, then returns the
        // place of its health bar in screen pixels, the unit that touches need.
        Vector2 GetBarPosition()
        {
            var forward = camera.ScreenPointToRay(new Vector2(App.ScreenWidth, App.ScreenHeight) / 2).Direction;
            // With its height removed, the view direction runs along the ground. Focusing 300
            // units before the ship on that line moves the ship up the screen, and the run
            // afterwards lets the camera arrive.
            camera.SetFocusPoint(ship.Position - Maths.Normalize(forward with { Y = 0 }) * 300);
            touchRig.Run(1.5f);
            var hullTop = BattleMathf.WorldToScreenPointHP(ship.Position + ship.GetTopPos());
            // The bar is taken to be 29 UI units above the hull's top. Dividing by the UI size and
            // multiplying by the screen size converts units: on a UI 1000 wide and a screen 2000
            // wide, 250 becomes 500.
            return new Vector2(hullTop.X, hullTop.Y + 29) / ScreenManager.Instance.m_screenRect.Size
                * new Vector2(App.ScreenWidth, App.ScreenHeight);
        }
    }

    /// <summary>Long buffs blink for their last three seconds, short ones for the last second, endless ones never.</summary>
    [Fact]
    public void BuffIconBlinksBeforeItEnds()
    {
        var currentTime = BattleTimeManager.Instance.CurrentTime;
        var images = Enumerable.Range(0, 3)
            .Select(_ => new SceneObject("icon", canvas.Transform).AddComponent<ImageCus>()).ToList();
        var icons = images.ConvertAll(static image => new BuffIconItem(image.Owner));
        // Times are in milliseconds: first the buff's length, which decides between long and
        // short, then its end. The long one should blink from 3000 on, the short one from 4500 on,
        // and -1 means no end.
        icons[0].Refresh(6000, currentTime + 6000, "");
        icons[1].Refresh(2000, currentTime + 5500, "");
        icons[2].Refresh(6000, -1, "");
        // The runs add up to 2.7, 3.3 and 4.7 seconds. At 3.3 the long buff has 2.7 seconds left
        // and blinks; at 4.7 the short one has 0.8 left and joins it.
        foreach (var (seconds, blinkingCount) in new[] { (2.7f, 0), (0.6f, 1), (1.4f, 2) })
        {
            touchRig.Run(seconds);
            // Blinking shows as an alpha below 1, so each check has to fall into a moment when the
            // icon is dimmed.
            Assert.Equal(blinkingCount, images.Count(static image => image.Color.A < 1));
        }

        Assert.Equal(1, images[2].Color.A);
        icons.ForEach(static icon => icon.Destroy());
    }

    [Fact]
    public void ArrowsPointToShipsOutsideTheScreen()
    {
        var arrowPanel = new PositionIndicatorPanel(InstantiateTemplate("PositionIndicator"));
        var ship = Own[0];
        // Far ahead of the camera along Z, which is beyond the upper edge of the screen.
        ship.Position = BattleCameraManager.Instance.Position with { Y = 0 } + new Vector3(0, 0, 3000);
        arrowPanel.Update();
        var arrow = canvas.Transform.FindRecursive($"PII_OEI({ship.EntityId})")!;
        Assert.True(arrow.Find("ImgArrow")!.Owner.Active);
        // The arrow sits on the upper edge, at the full UI height. Its own up axis points back
        // into the screen, hence -1 for a ship above.
        Assert.Equal(ScreenManager.Instance.m_realHeight, UiRect.Of(arrow).AnchoredPosition.Y, 1f);
        Assert.Equal(-1, arrow.Up.Y, 0.2f);
        arrowPanel.Destroy();
    }

    /// <summary>Shown while the mission is open, with the distance of the nearest ship.</summary>
    [Fact]
    public void ArrowPointsToTheMissionArea()
    {
        const int Blockade = 10006;
        var arrowPanel = new PositionIndicatorPanel(InstantiateTemplate("PositionIndicator"));
        var arrow = canvas.Transform.FindRecursive("GoalIndicator")!;
        arrowPanel.Update();
        // The indicator is part of the template, so it can be found before any mission exists, but
        // it must stay hidden until then.
        Assert.False(arrow.Owner.Active);

        var mission = new Mission { type = (MissionType)BMTypeEnum.PlayerSPArriveArea };
        // The message refers to the mission object itself, so changing the state further down and
        // sending the same message again reports the mission as done.
        var update = new S2CFightUpdateMissions { battleId = Blockade, mission = { mission } };
        BattleMissionManager.Instance.OnFightUpdateMissions(update);
        // One ship is 200 units ahead of the others. The distance must be measured from it, and
        // moving the camera the same way puts the goal beyond the right edge.
        Own[0].Position = new Vector3(-1000, 0, 0);
        Own.Skip(1).ToList().ForEach(static ship => ship.Position = new Vector3(-1200, 0, 0));
        BattleCameraManager.Instance.Position -= new Vector3(1000, 0, 0);
        arrowPanel.Update();
        Assert.True(arrow.Owner.Active);
        Assert.Equal(ScreenManager.Instance.m_realWidth, UiRect.Of(arrow).AnchoredPosition.X, 1f);
        Assert.Equal(-1, arrow.Up.X, 0.2f);
        Assert.Equal("2410", arrow.Find("TxtDistance")!.GetComponent<TextCus>()!.Text);

        mission.state = MissionState.MS_Doned;
        BattleMissionManager.Instance.OnFightUpdateMissions(update);
        arrowPanel.Update();
        Assert.False(arrow.Owner.Active);
        arrowPanel.Destroy();
    }

    /// <summary>An anchor is reused for another ship, but must not show the old numbers again.</summary>
    [Fact]
    public void DamageNumbersShareTheAnchorOfTheirShip()
    {
        var numberPanel = new HUDFollowSPPanel(InstantiateTemplate("HUDFollowSP"), BattleMathf.GetDamageNumberPosition);
        var (ship, nextShipId) = (Enemies[0], Own[0].EntityId);
        var numbers = Enumerable.Range(0, 3).Select(_ => UiRect.Of(new SceneObject("number", canvas.Transform))).ToList();
        // The event moves the number under the ship's anchor, so the anchor can be reached as the
        // number's parent.
        BattleEvents.DamageNumberAttached.Raise(ship.EntityId, numbers[0], default);
        BattleEvents.DamageNumberAttached.Raise(ship.EntityId, numbers[1], default);
        var anchor = numbers[0].Transform.Parent!;
        Assert.Equal(anchor, numbers[1].Transform.Parent);
        // One release for two attached numbers must leave the anchor visible for the other.
        BattleEvents.DamageNumberReleased.Raise(ship.EntityId);
        Assert.True(anchor.Owner.Active);

        ship.BeDestroyed();
        Assert.False(anchor.Owner.Active);
        // The freed anchor goes to another ship and becomes visible again. The first number must
        // stay hidden even so, or the new ship would show damage it never took.
        BattleEvents.DamageNumberAttached.Raise(nextShipId, numbers[2], default);
        Assert.Equal(anchor, numbers[2].Transform.Parent);
        Assert.True(numbers[2].Owner.ActiveInHierarchy);
        Assert.False(numbers[0].Owner.ActiveInHierarchy);
        numberPanel.Destroy();
    }

    [Fact]
    public void DamageNumbersStayBelowTheClock()
    {
        var (shipPosition, screen) = (Own[0].Position, ScreenManager.Instance);
        BattleCameraManager.Instance.SetFocusPoint(shipPosition);
        touchRig.Run(2f);
        // Measured while the ship is at the camera's focus, where the number belongs above the
        // ship.
        var numberOffset = BattleMathf.GetDamageNumberPosition(shipPosition).Y - BattleMathf.WorldToScreenPoint(shipPosition).Y;
        // Moves a copied position, not the ship, until it reaches 85% of the screen height. The
        // camera stays still, and the loop ends because +Z leads up the screen.
        while (BattleMathf.WorldToScreenPoint(shipPosition).Y < screen.m_realHeight * 0.85f)
        {
            shipPosition += Vector3.UnitZ;
        }

        Assert.True(numberOffset > 0);
        Assert.True(BattleMathf.GetDamageNumberPosition(shipPosition).Y < BattleMathf.WorldToScreenPoint(shipPosition).Y);
    }

    /// <summary>Otherwise the clock and the flagship's health bar would cover the mark of a ship far up on the screen.</summary>
    [Fact]
    public void MissionMarksStayBelowTheClock()
    {
        var headPanel = new HeadMsgPanel(InstantiateTemplate("HeadMsg"));
        var (ship, screen) = (Own[0], ScreenManager.Instance);
        headPanel.Update();
        var mark = UiRect.Of(FindHead(ship).Find("ImgTarget")!);
        // Focusing beyond the ship keeps it low on the screen, where the mark has its normal
        // offset of 70.
        BattleCameraManager.Instance.SetFocusPoint(ship.Position + new Vector3(0, 0, 100));
        touchRig.Run(2f);
        headPanel.Update();
        Assert.Equal(70, mark.AnchoredPosition.Y);

        // The ship itself has to move here, since the label position is computed from it. Past 80%
        // of the height the mark must drop from 70 to between -60 and 30.
        while (BattleMathf.GetLabelPosition(ship).Y < screen.m_realHeight * 0.8f)
        {
            ship.Position += Vector3.UnitZ;
        }

        headPanel.Update();
        Assert.InRange(mark.AnchoredPosition.Y, -60, 30);
        headPanel.Destroy();
    }

    [Fact]
    public void EmotesWithInvalidIdsAreIgnored()
    {
        var root = InstantiateTemplate("OnlineArena");
        var panel = new OnlineArenaPanel(root.GetComponent<UIReference>());
        var bubble = root.Find("EnemyPhizRoot")!.Owner;
        // Neither a path nor missing content names an emote, so the bubble must stay hidden after
        // both messages.
        panel.PlayPhizChat(new S2COnlineArenaChat { sendRoleId = -1, content = "../Sprite1/06" });
        panel.PlayPhizChat(new S2COnlineArenaChat { sendRoleId = -1 });
        Assert.False(bubble.Active);
        panel.PlayPhizChat(new S2COnlineArenaChat { sendRoleId = -1, content = "06" });
        touchRig.Run(3f);
        panel.PlayPhizChat(new S2COnlineArenaChat { sendRoleId = -1, content = "05" });
        Assert.True(bubble.Active);
        // The bubble must be gone 2.2 seconds after the second emote, which replaced or followed
        // the first one.
        touchRig.Run(2.2f);
        Assert.False(bubble.Active);
        panel.Destroy();
    }

    private static ImageCus FindHealthBar(Transform head, string name) => head.Find(name + "/ImgLife")!.GetComponent<ImageCus>()!;

    /// <summary>
    /// A hidden row counts as 0 whatever its children say, because each child is judged by its own
    /// flag and not by its parent's.
    /// </summary>
    private static int CountShown(Transform iconRow) => !iconRow.Owner.Active ? 0
        : Enumerable.Range(0, iconRow.ChildCount).Count(i => iconRow.GetChild(i).Owner.Active);

    /// <summary>
    /// The name is faded through its group's alpha, so whether the object is active would not tell
    /// if it can be seen.
    /// </summary>
    private bool HasVisibleName(Spaceship ship) =>
        FindHead(ship).FindRecursive("TextPlayerName")!.GetComponent<CanvasGroup>()!.Alpha > 0;

    /// <summary>
    /// Elements carry the entity id in their names. A missing one comes back as null, and the test
    /// then fails where the result is used.
    /// </summary>
    private Transform FindHead(Spaceship ship) => canvas.Transform.FindRecursive($"HMI_OEI({ship.EntityId})")!;

    private Transform InstantiateTemplate(string templateName) => BattleResManager.Instance.GetResGOInstanceByRNF(
        $"Assets/Res/Prefab/UI/Battle/{templateName}.prefab", canvas.Transform)!.Transform;
}
