/*
 * Drives the tactical device panel with a simulated finger and checks the devices, messages and
 * hints that result. The constructor builds the panel on a canvas over the battle of the touch rig
 * and ends all cooldowns, so a finished cooldown later means that a device was not triggered.
 * Tests select ships, run a frame so that the buttons match the selection, then press, move and
 * lift. The helpers at the end pair each touch or frame of the rig with an update of the panel.
 * The selection and the events are reached through static members, so tests remove the listeners
 * they add.
 */
using System.Numerics;
using FleetEngine;
using static FleetClient.DeviceSubTypeEnum;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>The buttons of tactical devices, with simulated touches.</summary>
public sealed class SkillButtonTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the battle exists when the
    /// constructor loads the panel and reads the ships.
    /// </summary>
    private readonly BattleTouchRig touchRig = new();
    private readonly OperCommandSkillCtrlPanel panel;
    private readonly SceneObject canvas = new("canvas");

    public SkillButtonTests()
    {
        canvas.AddComponent<Canvas>();
        panel = new OperCommandSkillCtrlPanel(BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/SkillCtrl.prefab", canvas.Transform)!.Transform);
        panel.ShowOrHide(true);
        // A device still cooling down could not be triggered, and IsCDFinish would be false before
        // the test has done anything.
        foreach (var device in Own.SelectMany(static ship => ship.GetTacticalDevices()!))
        {
            device.StopCD();
        }
    }

    /// <summary>
    /// The panel goes first, while the battle it belongs to still exists.
    /// </summary>
    public void Dispose()
    {
        panel.Destroy();
        touchRig.Dispose();
    }

    /// <summary>Holding a button aims the device, releasing triggers it there once, unless over the cancel button.</summary>
    [Fact]
    public void HeldDeviceButtonAimsAndFiresOnRelease()
    {
        var torpedo = Select(Own[2]).GetByDeviceSubType(TacticalTorpedo)!;
        var fieldPosition = ToScreen(Own[2].Position + new Vector3(60, 0, 0));

        PressAndHold(TacticalTorpedo);
        var cancelButton = panel.Root!.FindRecursive("BtnCancelSkill")!;
        Assert.True(cancelButton.Owner.ActiveInHierarchy);
        // The finger now rests on the cancel button, so lifting it must leave the torpedo unused,
        // which the finished cooldown shows.
        Move(Middle(cancelButton));

        // Triggering another device, as a captain may, must not end the aiming.
        Own[2].TriggerTacticalDevice(Thruster, hasTargetPos: false, default);
        Run();
        LiftFinger();
        Assert.True(torpedo.IsCDFinish());

        PressAndHold(TacticalTorpedo);
        Move(fieldPosition);
        // Aiming alone starts no cooldown; only the release that follows does.
        Assert.True(torpedo.IsCDFinish());
        LiftFinger();
        Assert.False(torpedo.IsCDFinish());
        Assert.Equal(5, torpedo.GetCurAvailableNum());
        Assert.False(cancelButton.Owner.ActiveInHierarchy);
    }

    /// <summary>Arrows at the edge of the screen can be clicked, but devices are aimed at the battlefield behind them.</summary>
    [Fact]
    public void DeviceCanBeAimedAtAMarkedArrow()
    {
        var arrowPanel = new PositionIndicatorPanel(BattleResManager.Instance.GetResGOInstanceByRNF(
            "Assets/Res/Prefab/UI/Battle/PositionIndicator.prefab", canvas.Transform)!.Transform);
        var (ship, enemy) = (Select(Own[2]), Enemies[0]);
        arrowPanel.Update();
        BattleEvents.ShipMarked.Raise(enemy.EntityId, true);
        // At 1500 units along X the enemy is far from the ship, so that its arrow is needed.
        enemy.SetPosOriginal(ship.Position + new Vector3(1500, 0, 0));
        PressAndHold(ForceField);
        arrowPanel.Update();
        var arrow = canvas.Transform.FindRecursive($"PII_OEI({enemy.EntityId})")!;
        var mark = arrow.FindRecursive("ImgTarget")!;
        Assert.True(mark.Owner.ActiveInHierarchy);
        // The arrow is put over the ship by hand, so the middle of its mark is also a point on the
        // battlefield near the ship. AimedPosition stays null if the mark catches the touch.
        UiRect.Of(arrow.Owner).AnchoredPosition = ToScreen(ship.Position);
        Run();
        Move(Middle(mark));
        Assert.NotNull(ship.AimedPosition);
        arrowPanel.Destroy();
    }

    /// <summary>
    /// If the finger is released over the same button, the device has already been triggered: the click must not do it again.
    /// </summary>
    [Fact]
    public void DevicePressShowsOneMessage()
    {
        // Comparing the whole list, not just its last entry, is what reveals a second trigger: it
        // would add another message to the one naming the device.
        List<string> messages = [];
        Action<int, string> onMessage = (_, text) => messages.Add(text);
        var thruster = Select(Own[0]).GetByDeviceSubType(Thruster)!;
        BattleEvents.HeadMessageAdded.Listen(onMessage);
        PressAndHold(Thruster);
        LiftFinger();
        Assert.False(thruster.IsCDFinish());
        Assert.Equal([thruster.m_deviceRData.m_name], messages);

        // The first press started the cooldown, so this one can only report it. It must also do so
        // once, giving two messages in all.
        PressAndHold(Thruster);
        LiftFinger();
        BattleEvents.HeadMessageAdded.Listen(onMessage, isAdd: false);
        Assert.Equal([thruster.m_deviceRData.m_name, "冷却中"], messages);
    }

    /// <summary>Happens after a victory over all enemies in missions that continue, such as the flight to a jump point.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TapOnDeviceWithoutATargetSaysSo(bool selectsAllShips)
    {
        List<string> messages = [];
        Action<int, string> onMessage = (_, text) => messages.Add(text);
        SPSelectManager.Instance.SetSelectedSPs(
            [.. Own.Where(ship => selectsAllShips || ship == Own[2]).Select(static ship => ship.EntityId)]);
        // The buttons are named differently for one and for several ships, so the panel needs a
        // frame before FindButton is called.
        Run();
        BattleEvents.HeadMessageAdded.Listen(onMessage);
        Move(Middle(FindButton(TacticalTorpedo)));
        // The target is taken away between press and release, with no frame in between in which
        // the ship could find another one.
        Own[2].SetTargetSP(null, isForce: true);
        LiftFinger();
        // Removed before the assertion, so that a failure doesn't leave the listener on the static
        // event.
        BattleEvents.HeadMessageAdded.Listen(onMessage, isAdd: false);
        Assert.Equal(["缺少目标"], messages);
    }

    /// <summary>The message must not ask for a tap on the battlefield, which would move the ships.</summary>
    [Theory]
    [InlineData(2, ForceField, false, "拖到")]
    [InlineData(2, ForceField, true, "拖到")]
    [InlineData(1, TacticalAirMine, false, "请选择释放位置")]
    public void TapOnDeviceThatNeedsAPlaceExplainsDragging(
        int shipIndex, DeviceSubTypeEnum deviceType, bool selectsAllShips, string expectedText)
    {
        List<string> messages = [];
        Action<int, string> onMessage = (_, text) => messages.Add(text);
        SPSelectManager.Instance.SetSelectedSPs(
            [.. Own.Where(ship => selectsAllShips || ship == Own[shipIndex]).Select(static ship => ship.EntityId)]);
        Run();
        BattleEvents.HeadMessageAdded.Listen(onMessage);
        // The button is used twice, first with a short tap and then with a hold that ends on the
        // same spot. Neither gives a place, so both must explain the dragging and leave the device
        // unused.
        Move(Middle(FindButton(deviceType)));
        LiftFinger();
        PressAndHold(deviceType);
        LiftFinger();
        Assert.True(panel.Root!.FindRecursive("SkillDescribImg")!.Owner.Active); // the message by the ship is easily overlooked
        BattleEvents.HeadMessageAdded.Listen(onMessage, isAdd: false);
        Assert.True(Own[shipIndex].GetByDeviceSubType(deviceType)!.IsCDFinish());
        // Assert.All passes on an empty list, so this line is what demands a message.
        Assert.NotEmpty(messages);
        Assert.All(messages, text => Assert.Contains(expectedText, text, StringComparison.Ordinal));
    }

    [Fact]
    public void SelectedShipsTriggerTheirDevicesTogether()
    {
        SPSelectManager.Instance.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);
        Run();
        var buttons =
            panel.Root!.Owner.GetComponentsInChildren<ButtonCus>().Select(static button => button.Transform.Parent!.Name);
        // The prefix with M belongs to buttons for several selected ships, see FindButton. It
        // leaves out the paging and cancel buttons, and five devices fit this page.
        Assert.Equal(5, buttons.Count(static name => name.StartsWith("OCMSkill_", StringComparison.Ordinal)));

        // On the first page the back button is disabled.
        var (nextButton, previousButton) =
            (panel.Root.FindRecursive("BtnLeft")!, panel.Root.FindRecursive("BtnRight")!.GetComponent<ButtonCus>()!);
        // BtnLeft leads to the next page and BtnRight back, so the names say the reverse of what
        // one may expect.
        Assert.False(previousButton.CanInteract);
        Move(Middle(nextButton));
        LiftFinger();
        Assert.True(previousButton.CanInteract);
        Move(Middle(previousButton.Transform));
        LiftFinger();
        Assert.False(previousButton.CanInteract);

        Move(Middle(FindButton(Thruster)));
        LiftFinger();
        // One tap must start the cooldown on both ships, not just on the first that has the
        // device.
        Assert.All(
            [Own[0], Own[2]], static ship => Assert.False(ship.GetByDeviceSubType(Thruster)!.IsCDFinish()));

        // A ship that leaves the selection doesn't end the aiming of the others.
        var fieldPosition = ToScreen(Own[2].Position + new Vector3(60, 0, 0));
        PressAndHold(TacticalTorpedo);
        SPSelectManager.Instance.UnSelectedSP(Own[1].EntityId);
        Move(fieldPosition);
        LiftFinger();
        Assert.False(Own[2].GetByDeviceSubType(TacticalTorpedo)!.IsCDFinish());
        // The torpedo was just fired. Without this reset the next two cases would begin in a
        // cooldown and their final checks would fail.
        Own[2].GetByDeviceSubType(TacticalTorpedo)!.StopCD();

        // The cancel button must also keep working then.
        SPSelectManager.Instance.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);
        Run();
        PressAndHold(TacticalTorpedo);
        Move(Middle(panel.Root.FindRecursive("BtnCancelSkill")!));
        // The selection changes while the finger already lies on the cancel button, and the frame
        // after it lets the panel react before the release.
        SPSelectManager.Instance.UnSelectedSP(Own[1].EntityId);
        Run();
        LiftFinger();
        Assert.True(Own[2].GetByDeviceSubType(TacticalTorpedo)!.IsCDFinish());

        // Changing the selection cancels the aiming.
        PressAndHold(TacticalTorpedo);
        // Select replaces the selection and runs a frame, so the aiming is over before the finger
        // is lifted.
        Select(Own[0]);
        LiftFinger();
        Assert.True(Own[2].GetByDeviceSubType(TacticalTorpedo)!.IsCDFinish());
    }

    /// <summary>Otherwise the player presses one device in place of another.</summary>
    [Fact]
    public void DeviceButtonsKeepTheirPlacesWhenAShipIsLost()
    {
        SPSelectManager.Instance.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);
        Run();
        Own[0].TriggerTacticalDevice(Thruster, hasTargetPos: false, default);
        Run();
        Assert.Equal($"{Own[2].GetByDeviceSubType(Thruster)!.GetCurAvailableNum()}", GetUseCount(Thruster)); // the next one
        var previousPositions = GetButtonPositions();
        // A dying ship drops out of the selection by itself, which leaves two of three. The
        // buttons must stay at the same X positions nevertheless.
        Own[1].ChangeState(SpaceshipStateIdEnum.Dying, false);
        Run();
        Assert.Equal(2, SPSelectManager.Instance.GetSelectedSPs().Count);
        Assert.Equal(previousPositions, GetButtonPositions());
        SPSelectManager.Instance.SetSelectedSPs([Own[0].EntityId, Own[2].EntityId]); // the same ships again
        Run();
        Assert.Equal(previousPositions, GetButtonPositions());
        // Releasing on the button is enough for this device. Its count falls to 0, but GetUseCount
        // still finds the button, so a used up device keeps its place.
        PressAndHold(EMP);
        LiftFinger();
        Assert.Equal("0", GetUseCount(EMP));

        // Another selection shows what these ships have, weapons first.
        Select(Own[2]);
        // Sorting by X gives the order on screen from left to right. The S in the names stands for
        // the selection of a single ship.
        Assert.Equal(
            ["OCSSkill_11", "OCSSkill_12", "OCSSkill_61", "OCSSkill_64"],
            GetButtonPositions().OrderBy(static entry => entry.Value).Select(static entry => entry.Key));
        // Coming from another selection, the row is built anew from what these two ships have,
        // unlike above, where the same ships were selected again.
        SPSelectManager.Instance.SetSelectedSPs([Own[0].EntityId, Own[2].EntityId]);
        Run();
        Assert.DoesNotContain("OCMSkill_16", GetButtonPositions().Keys);

        // During a cooldown, the image of the leftmost button has a cut corner.
        DeviceSubTypeEnum[] row = [TacticalMainArtillery, TacticalTorpedo, Thruster, ForceField];
        // Just the first of the four buttons may use a sprite whose name ends in "Last".
        Assert.Equal([true, false, false, false], row.Select(kind =>
            FindButton(kind).FindRecursive("CDImg")!.GetComponent<ImageCus>()!.Sprite!.Name.EndsWith(
                "Last", StringComparison.Ordinal)));

        string GetUseCount(DeviceSubTypeEnum deviceType) =>
            FindButton(deviceType).FindRecursive("TextUseCount")!.GetComponent<TextCus>()!.Text;

        // The button component sits on a child, so the name and position come from its parent.
        // ToDictionary throws on a repeated name, so a device shown twice fails the test too.
        Dictionary<string, float> GetButtonPositions() => panel.Root!.Owner.GetComponentsInChildren<ButtonCus>()
            .Select(static button => button.Transform.Parent!)
            .Where(static button => button.Owner.Name.StartsWith("OC", StringComparison.Ordinal))
            .ToDictionary(static button => button.Owner.Name, static button => button.Position.X);
    }

    [Fact]
    public void RetreatingShipDoesNotStopToAim()
    {
        SPSelectManager.Instance.SetSelectedSPs([Own[0].EntityId, Own[2].EntityId]);
        Own[0].SetEngineControlState(EngineControlStateEnum.Retreat);
        // Aiming puts a ship into the main artillery state. The call covers the whole selection
        // and has to pass over the retreating ship while still changing the other one.
        SPSelectManager.Instance.ImmobileLookAtMSByDST(Thruster, isShow: true);
        Assert.True(Own[0].IsInState(SpaceshipStateIdEnum.Retreating));
        Assert.True(Own[2].IsInState(SpaceshipStateIdEnum.FightMainArtillery));
    }

    /// <summary>Its other weapons fire meanwhile, and must not end the aiming.</summary>
    [Fact]
    public void ShipAimsItsMainGunWhileTheButtonIsHeld()
    {
        var (ship, shotCount) = (Select(Own[2]), 0);
        // Counts the results whose entity has this ship as its parent. If the id is unknown, the
        // null compares as unequal and the result is skipped.
        void OnOperated(PB.S2CFightOperate reply) => shotCount += reply.results.Count(
            result => EntityManager.Instance.Get(result.mId)?.m_parentEI == ship.EntityId);
        Enemies[0].SetPosOriginal(ship.Position + new Vector3(0, 0, 150));
        JudgeEvents.OperationsHandled.Listen(OnOperated);
        PressAndHold(TacticalMainArtillery);
        // 150 frames of 1/30 s make 5 s. The state is checked after each frame, because a short
        // interruption would be invisible at the end.
        for (var frame = 0; frame < 5 * 30; frame++)
        {
            Run();
            Assert.True(ship.IsInState(SpaceshipStateIdEnum.FightMainArtillery));
        }

        JudgeEvents.OperationsHandled.Listen(OnOperated, isAdd: false);
        // If no other weapon had fired, the loop above would have proved nothing.
        Assert.NotEqual(0, shotCount);
        LiftFinger();
    }

    /// <summary>Over the cancel button all aiming hints turn red, including marked positions in range.</summary>
    [Theory]
    [InlineData(TacticalTorpedo, false)]
    [InlineData(TacticalTorpedo, true)]
    [InlineData(TacticalMainArtillery, false)]
    public void AimingHintsAreRedOverTheCancelButton(DeviceSubTypeEnum deviceType, bool selectsAllShips)
    {
        SPSelectManager.Instance.SetSelectedSPs(
            [.. Own.Where(ship => selectsAllShips || ship == Own[2]).Select(static ship => ship.EntityId)]);
        Run();
        PressAndHold(deviceType);
        Move(Middle(panel.Root!.FindRecursive("BtnCancelSkill")!));
        Run();
        Assert.True(IsRed());
        // A point 60 units beside the ship lies away from the cancel button, so the hint must lose
        // its red colour without a new press.
        Move(ToScreen(Own[2].Position + new Vector3(60, 0, 0)));
        Run();
        Assert.False(IsRed());

        // The red is an override in the renderer's property block. A fresh block is filled on each
        // call, and it stays empty while the hint has its normal colour.
        static bool IsRed()
        {
            var block = new PropertyBlock();
            SceneObject.Find($"SkillTriggerHint_SPEI({Own[2].EntityId})")!
                .GetComponentInChildren<Renderer>()!.GetPropertyBlock(block);
            return block.Count > 0;
        }
    }

    /// <summary>With several ships selected, one with enough energy keeps the button usable.</summary>
    [Fact]
    public void DeviceButtonsShowMissingEnergy()
    {
        bool LacksEnergy() => FindButton(Thruster).FindRecursive("NoEnergy")!.Owner.ActiveInHierarchy;

        Select(Own[0]);
        Assert.False(LacksEnergy());
        Own[0].SetCurEnergy(0);
        Run();
        Assert.True(LacksEnergy());

        // The first ship still has no energy, so the button is usable thanks to the second one
        // alone. Emptying that one too brings the sign back.
        SPSelectManager.Instance.SetSelectedSPs([Own[0].EntityId, Own[2].EntityId]);
        Run();
        Assert.False(LacksEnergy());
        Own[2].SetCurEnergy(0);
        Run();
        Assert.True(LacksEnergy());
    }

    /// <summary>
    /// Uses the centre of the rectangle rather than the position of the transform, which depends on
    /// the pivot.
    /// </summary>
    private static Vector2 Middle(Transform button) =>
        UiRect.Of(button.Owner).ToScreen(UiRect.Of(button.Owner).Rect.Center, null);

    /// <summary>
    /// The frame after the selection lets the panel show this ship's buttons, so callers can search
    /// for them at once.
    /// </summary>
    private Spaceship Select(Spaceship ship)
    {
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        Run();
        return ship;
    }

    /// <summary>
    /// With one ship selected and a device value of 11 the name is "OCSSkill_11", with several
    /// ships "OCMSkill_11". After a change of selection a frame must run first, or the search uses
    /// the new prefix on the old buttons.
    /// </summary>
    private Transform FindButton(DeviceSubTypeEnum deviceType) => panel.Root!.FindRecursive(
        $"OC{(SPSelectManager.Instance.IsMultieSelect() ? 'M' : 'S')}Skill_{(int)deviceType}")!;

    /// <summary>
    /// Six frames of 1/30 s hold the finger for 0.2 s, which turns a tap into aiming. The finger
    /// stays down, so the caller has to move or lift it.
    /// </summary>
    private void PressAndHold(DeviceSubTypeEnum deviceType)
    {
        Move(Middle(FindButton(deviceType)));
        for (var i = 0; i < 6; i++)
        {
            Run();
        }
    }

    /// <summary>
    /// Also serves as the start of a touch if no finger is down. It runs no frame of its own, so
    /// Move followed by LiftFinger is a short tap.
    /// </summary>
    private void Move(Vector2 position)
    {
        touchRig.Touch(position);
        panel.Update();
    }

    private void LiftFinger()
    {
        touchRig.LiftFinger();
        panel.Update();
    }

    /// <summary>
    /// Advances the battle by one frame of 1/30 s, then the panel, which thus sees the new state.
    /// </summary>
    private void Run()
    {
        touchRig.Run(1f / 30);
        panel.Update();
    }
}
