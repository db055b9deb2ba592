/*
 * Tests the command panel: the list of the player's ships, the orders and the device buttons. The
 * tests act on it through CommandPanelRig, with touches or direct clicks, and compare what it
 * shows with the state of the ships and of SPSelectManager. Selections come either from taps on
 * the list or straight from the manager, and some rules depend on that difference. Time matters in
 * many places, because double clicks are ignored and some elements appear or vanish with a delay.
 */
using System.Numerics;
using FleetEngine;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>The list of the player's ships and their standing orders.</summary>
public sealed class CommandTests : IDisposable
{
    private readonly CommandPanelRig hud = new();

    /// <summary>
    /// Asks the manager on each access, so it gives the selection at that moment.
    /// </summary>
    private static List<Spaceship> Selected => SPSelectManager.Instance.GetSelectedSPs();

    public void Dispose() => hud.Dispose();

    [Fact]
    public void TapSelectsOneShipAndDragSelectsSeveral()
    {
        hud.Tap(hud.GetEntry(Own[1]));
        Assert.Equal([Own[1]], Selected);
        Assert.True(IsMarked(Own[1]));

        hud.Touch(hud.GetEntry(Own[0]));
        // A new touch clears the old marks at once, but the selection itself changes only when the
        // finger is lifted. Until then Own[1] remains the selected ship.
        Assert.False(IsMarked(Own[1]));
        hud.Touch(hud.GetEntry(Own[1]));
        hud.Touch(hud.GetEntry(Own[2]));
        Assert.Equal([Own[1]], Selected);
        hud.LiftFinger();
        Assert.Equal(Own, Selected);

        // A quick swipe passes an entry between two frames.
        hud.Tap(hud.GetEntry(Own[1]));
        // Own[1] gets no touch in this drag. It lies between the two touched entries and must be
        // added with them.
        hud.Touch(hud.GetEntry(Own[0]));
        hud.Touch(hud.GetEntry(Own[2]));
        hud.LiftFinger();
        Assert.Equal(Own, Selected);
    }

    /// <summary>A lost ship stays in the list, shows its damage and can't be selected.</summary>
    [Fact]
    public void LostShipCannotBeSelected()
    {
        var (damagedShip, entry) = (Own[0], hud.GetEntry(Own[0]));
        BattleEvents.Damage.Raise(new DamageData { ownerEI = damagedShip.EntityId, changeValue = 1 });
        // The event arrives while the ship still has its old health, so the entry must read the
        // health later, in the next update.
        damagedShip.SetCurHp(SPHpTypeEnum.StructureHpLeft, 1, isForce: true); // after the damage event, as for a real hit
        hud.Run();
        Assert.Equal(Color.White, hud.Find("Ship_001", entry).GetComponent<Graphic>()!.Color);
        // The damaged part is tinted to about half green, while the other part above stays white.
        Assert.InRange(hud.Find("Ship_003", entry).GetComponent<Graphic>()!.Color.G, 0.4f, 0.6f);

        hud.Tap(hud.GetEntry(Own[1]));
        damagedShip.BeDestroyed();
        hud.Run(1f);
        Assert.True(hud.Find("ImgDie", entry).Active);
        Assert.False(hud.Find("HPSlider", entry).Active);
        // The tap on the lost ship must also leave the earlier selection and its mark as they
        // were.
        hud.Tap(entry);
        Assert.Equal([Own[1]], Selected);
        Assert.True(IsMarked(Own[1]));
    }

    /// <summary>Each entry has a light for each of the ship's devices, but at most three.</summary>
    [Fact]
    public void ShipListShowsWhichDevicesAreReady()
    {
        var devices = Own.ConvertAll(static ship => ship.GetTacticalDevicesSortByDeviceSubType()!.Take(3).ToList());
        // Makes sure that at least one ship has fewer than three devices; otherwise the comparison
        // of the counts would pass even if three lights were always shown.
        Assert.Contains(devices, static shipDevices => shipDevices.Count < 3);
        Assert.Equal(devices.ConvertAll(static shipDevices => shipDevices.Count), Own.Select(ship => GetLights(ship).Count()));

        // With all cooldowns ended, the thruster is the only device in use, so its light alone
        // must be off.
        devices[0].ForEach(static device => device.StopCD());
        Own[0].TriggerTacticalDevice(DeviceSubTypeEnum.Thruster, hasTargetPos: false, default);
        hud.Run();
        Assert.Equal(
            devices[0].Select(static device => device.m_deviceRData.m_subType != DeviceSubTypeEnum.Thruster), GetLights(Own[0]));

        // A place without a device has an inactive parent and is left out. For the others, the
        // light's own state tells whether the device is ready.
        IEnumerable<bool> GetLights(Spaceship ship) => Enumerable.Range(1, 3)
            .Select(number => hud.Find($"ImgCD{number}", hud.GetEntry(ship)))
            .Where(static light => light.Transform.Parent!.Owner.Active).Select(static light => light.Active);
    }

    /// <summary>Otherwise a tap that comes too late gives an order on the battlefield.</summary>
    [Fact]
    public void ButtonsOfALostShipStayForAMomentWithoutEffect()
    {
        var device = Own[2].GetByDeviceSubType(DeviceSubTypeEnum.TacticalTorpedo)!;
        // The device is ready, so if it is still ready after the touch below, the button had no
        // effect.
        device.StopCD();
        hud.Tap(hud.GetEntry(Own[2]));
        hud.Run(0.5f);
        var (button, shownPosition) = (hud.Find("OCSSkill_12"), hud.Find("BottomRTran").Transform.Position);
        Own[2].BeDestroyed();
        hud.Run(0.5f);
        Assert.Equal(shownPosition, hud.Find("BottomRTran").Transform.Position);
        Assert.False(hud.Find("Retreating").Active);
        hud.Touch(button);
        // The touch must still count as one on the interface; otherwise it would reach the
        // battlefield behind the button.
        Assert.True(Fingers.All[0].StartedOverUi);
        hud.LiftFinger();
        Assert.True(device.IsCDFinish());
        // Two calls are needed, as the panel is updated only at the start of each. The first
        // update comes about 0.5 seconds after the loss and the second after about 2, when the
        // buttons may go.
        hud.Run(1.5f);
        hud.Run(0.5f);
        Assert.NotEqual(shownPosition, hud.Find("BottomRTran").Transform.Position);
    }

    /// <summary>Otherwise the player presses another button than he wanted. Only his own selection changes the buttons.</summary>
    [Fact]
    public void ButtonsKeepTheirPlacesUntilThePlayerSelectsAgain()
    {
        SPSelectManager.Instance.SetSelectedSPs([.. Own.Select(static ship => ship.EntityId)]);
        hud.Run(0.5f);
        var commandPages = hud.Find("NewCommandRef").GetComponentInChildren<ScrollRectCus>()!.Content!;
        // Scrolls the orders sideways first, so the comparison also notices if a lost ship resets
        // the scroll position.
        commandPages.AnchoredPosition = commandPages.AnchoredPosition with { X = -300 };
        var positions = GetPositions();
        // Two of the three selected ships are lost in turn. Own[2] remains, and the buttons for
        // several ships must stay although only one is left.
        foreach (var lostShip in (Spaceship[])[Own[1], Own[0]])
        {
            lostShip.BeDestroyed();
            hud.Run();
            hud.Run();
            Assert.Equal(positions, GetPositions());
        }

        // The old button must still work for the remaining ship: its thruster is ready before the
        // tap and in use after it.
        Own[2].GetByDeviceSubType(DeviceSubTypeEnum.Thruster)!.StopCD();
        hud.Tap(hud.Find("OCMSkill_61"));
        Assert.False(Own[2].GetByDeviceSubType(DeviceSubTypeEnum.Thruster)!.IsCDFinish());

        // This tap is the player's own choice, so now the panel may switch to the buttons for a
        // single ship.
        hud.Tap(hud.GetEntry(Own[2]));
        hud.Run();
        Assert.True(hud.Find("OCSSkill_61").ActiveInHierarchy);
        Assert.True(hud.Find("BtnAutoUIRef").Active);

        // Pairs each position with the names of the button and its parent, so a button that is
        // added, removed or swapped is noticed as well as one that moves.
        List<(string, Vector3)> GetPositions() => [.. hud.Find("BottomRTran").GetComponentsInChildren<ButtonCus>()
            .Select(static button => (button.Transform.Parent!.Name + button.Name, button.Transform.Position))];
    }

    [Fact]
    public void BadlyDamagedShipWarnsOnce()
    {
        List<string> notes = [];
        Action<BattleNoteTypeEnum, string> onNote = (_, text) => notes.Add(text);
        BattleEvents.NoteAdded.Listen(onNote);
        // The warning is off at 30 percent and on at 20. It stays on at 60, and the second drop to
        // 10 adds no further note.
        foreach (var percent in new[] { 30, 20, 60, 10 })
        {
            Own[0].SetCurHp(SPHpTypeEnum.StructureHp, Own[0].GetMaxHp(SPHpTypeEnum.StructureHp) * percent / 100, isForce: true);
            hud.Run();
            Assert.Equal(percent != 30, hud.Find("ImgDanger", hud.GetEntry(Own[0])).Active);
        }

        // The listener is removed before the check, so it doesn't outlive the test if the check
        // fails.
        BattleEvents.NoteAdded.Listen(onNote, isAdd: false);
        Assert.Contains(Own[0].SpaceshipRData.m_shipName, Assert.Single(notes), StringComparison.Ordinal);
    }

    /// <summary>An entry that is hidden while pressed gets no release event.</summary>
    [Fact]
    public void DragSelectionEndsWhenItsEntryIsHidden()
    {
        // Hiding the touched entry swallows its release, yet the ship must be selected. If the
        // drag went on unnoticed, the next touch would add Own[1] to Own[0] instead of replacing
        // it.
        hud.Touch(hud.GetEntry(Own[0]));
        hud.GetEntry(Own[0]).Active = false;
        hud.LiftFinger();
        hud.Run();
        Assert.Equal([Own[0]], Selected);
        hud.Touch(hud.GetEntry(Own[1]));
        hud.LiftFinger();
        Assert.Equal([Own[1]], Selected);
    }

    [Fact]
    public void OrdersGoToAllSelectedShips()
    {
        Own[0].SetBattleStyleType(BattleStyleTypeEnum.MoveAround);
        Own[1].SetBattleStyleType(BattleStyleTypeEnum.FrontKeepDis);
        SPSelectManager.Instance.SetSelectedSPs([Own[0].EntityId, Own[1].EntityId]);
        hud.Run(0.5f);
        // The two ships follow different styles, so neither button may be checked. After the tap
        // both follow the same one.
        Assert.False(IsChecked("AIBtn2") || IsChecked("AIBtn3"));
        hud.Tap(hud.Find("AIBtn3"));
        Assert.True(IsChecked("AIBtn3"));
        Assert.Equal(BattleStyleTypeEnum.FrontKeepDis, Own[0].GetBattleStyleType());

        // One engine is off and the other on, which leaves the button unchecked. The click then
        // shuts down the engines of all selected ships, and the check mark stands for that state.
        Own[0].SetEngineControlState(EngineControlStateEnum.ShutDownEngine);
        hud.Run();
        Assert.False(IsChecked("BtnEngine"));
        Click("BtnEngine");
        Click("BtnEngine"); // a double click doesn't start it again
        hud.Run();
        Assert.True(IsChecked("BtnEngine"));
        Assert.False(Own[1].IsLaunchEngine());
    }

    [Fact]
    public void OrdersAreExplainedForSomeSeconds()
    {
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        hud.Run(0.5f);
        var explanation = hud.Find("SkillDescribImg", hud.Find("NewCommandRef"));
        Assert.False(explanation.Active);
        List<string> texts = [];
        foreach (var button in new[] { "AIBtn2", "AIBtn3", "BtnEngine" })
        {
            Click(button);
            Assert.True(explanation.Active);
            texts.Add(explanation.GetComponentInChildren<TextCus>()!.Text);
        }

        Assert.Equal(3, texts.Distinct().Count());
        Assert.Equal("绕着目标不停飞行", texts[0]);
        hud.Run(2f);
        // The explanation is still visible 3 seconds after this click, though 5 have passed since
        // the one before. It is gone 5 seconds after this click.
        Click("AIBtn2"); // starts the time again
        hud.Run(3f);
        Assert.True(explanation.Active);
        hud.Run(2f);
        Assert.False(explanation.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EngineButtonWorksDuringAiming(bool isEngineOn)
    {
        SPSelectManager.Instance.SetOneSelectedSP(Own[2].EntityId);
        if (!isEngineOn)
        {
            Own[2].ShutDownEngine();
        }

        // The engine is switched while the ship is aiming. Leaving that state must keep the new
        // setting and not restore the one from before.
        Own[2].EnterFightMainArtillerySS(true);
        hud.Run();
        Click("BtnEngine");
        hud.Run();
        Own[2].EnterFightMainArtillerySS(false);
        Assert.Equal(!isEngineOn, Own[2].IsLaunchEngine());
    }

    [Fact]
    public void ShipFliesOnAfterAiming()
    {
        // The destination is 200 units away. A distance of at most 100 after five seconds shows
        // that the ship took up its course again after the short aiming.
        var destination = Own[2].Position + new Vector3(0, 0, 200);
        Own[2].SetMovePos(destination);
        hud.Run();
        Own[2].EnterFightMainArtillerySS(true);
        hud.Run();
        Own[2].EnterFightMainArtillerySS(false);
        hud.Run(5f);
        Assert.InRange(Vector3.Distance(Own[2].Position, destination), 0f, 100f);
    }

    /// <summary>The confirmation stays while ships move and fight, and closes on a touch elsewhere.</summary>
    [Fact]
    public void RetreatNeedsConfirmation()
    {
        var ship = Own[0];
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        // Hidden in the very first battle.
        hud.Find("Retreat").Active = true;
        hud.Run(1f);
        Click("BtnRetreat");
        hud.Run(1f);
        Assert.True(hud.Find("BtnRetreatYes").Active);
        hud.Tap(new Vector2(640, 20));
        Assert.False(hud.Find("BtnRetreatYes").Active);

        Click("BtnRetreat");
        // This click follows the first at once and must be ignored. The same click half a second
        // later counts.
        Click("BtnRetreatYes");
        hud.Run(0.5f);
        Assert.False(ship.IsInState(SpaceshipStateIdEnum.Retreating)); // a double click doesn't confirm
        Click("BtnRetreatYes");
        hud.Run(0.2f);
        Assert.True(ship.IsInState(SpaceshipStateIdEnum.Retreating));
        Assert.True(hud.Find("Retreating").Active);
        Assert.False(hud.Find("BtnRetreatYes").Active);
    }

    [Fact]
    public void DevicesDoNotCoverTheOrders()
    {
        var (orderPanel, devicePanel) = (UiRect.Of(hud.Find("NewCommandRef")), UiRect.Of(hud.Find("SkillCtrlHLG")));
        // Widened before the ship is selected, so the layout has to take the new width into
        // account. The left edge of the devices must then lie at or beyond the right edge of the
        // orders, but not past 900.
        orderPanel.SetWidth(orderPanel.Width + 400f); // as if the ship had more devices
        SPSelectManager.Instance.SetOneSelectedSP(Own[2].EntityId);
        hud.Run(0.5f);
        Assert.InRange(
            devicePanel.ToScreen(devicePanel.Rect.Min, null).X, orderPanel.ToScreen(orderPanel.Rect.Max, null).X, 900f);
    }

    [Fact]
    public void AutoButtonLetsCaptainsTriggerDevices()
    {
        var ship = Own[0];
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        hud.Run(0.5f);
        Assert.False(ship.GetIsAutoTriggerTacticalDevice());
        hud.Tap(hud.Find("BtnAutoUIRef"));
        hud.Tap(hud.Find("BtnAutoUIRef")); // a double click doesn't switch it off again
        Assert.True(ship.GetIsAutoTriggerTacticalDevice());
        Assert.True(hud.Find("AutoOn").Active);
    }

    [Fact]
    public void AutoButtonShowsTheCaptainOfTheSelectedShip()
    {
        var image = hud.Find("ImgIcon", hud.Find("BtnAutoUIRef")).GetComponent<RawImageCus>()!;
        // Each ship is visited twice, so a portrait must also be right when its ship is selected
        // again. Select is lazy: the selection and the frames run while Assert.Equal walks through
        // the sequence.
        var portraits = Own.Concat(Own).Select(ship =>
        {
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            hud.Run(0.5f);
            // A picture that has been destroyed gives null, which fails the comparison.
            return EngineObject.Exists(image.Picture) ? image.Picture.Name : null;
        });
        Assert.Equal(
            Own.Concat(Own).Select(static ship => ship.GetMainCaptainRdata()!.m_captainSkinTData!.m_skinPaintingRN), portraits);
    }

    private bool IsMarked(Spaceship ship) => hud.Find("ImgSelected", hud.GetEntry(ship)).Active;

    private bool IsChecked(string button) => hud.Find("Checkmark", hud.Find(button)).Active;

    /// <summary>Clicks a button directly, because some are on the second page.</summary>
    private void Click(string button) => hud.Find(button).GetComponent<ButtonCus>()!.Click();
}
