/*
 * Plays a user of the dock panel, where ships, devices, captains and fleets are arranged, against
 * a game server in the same process. A typical test opens the dock from the home panel, clicks
 * buttons and rows or drags across places, and then waits until labels show the expected state.
 * Server data is changed under the server's lock, client state through Lua snippets, whose global
 * tables hand results back to C#. Time passes through the rig's Run and WaitUntil, so a step that
 * depends on a reply needs such a wait before the next click.
 */
using System.Globalization;
using System.Numerics;
using FleetClient.LocalServer;
using FleetEngine;
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>Changes in the dock, which must persist after a new login.</summary>
public sealed class DockTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so fleets and Lua globals changed
    /// by one test start afresh in the next through a new rig, which Dispose ends.
    /// </summary>
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void ChangedFleetPersistsAfterANewLogin()
    {
        OpenDock();
        Assert.Equal(["雨燕", "夜枭", "长戟", ""], GetFleetNames());

        // Remove the first ship, then add it again as the last one.
        PressRow("雨燕");
        Press(PanelIdEnum.Dock, "btnLeave");
        // The list pattern also fixes the length and the order: the remaining ships move up, and
        // the free place is an empty string.
        lobby.WaitUntil(static () => GetFleetNames() is ["夜枭", "长戟", "", ""]);
        // The button for joining replaces the one for leaving, and a click that follows too soon
        // would be ignored as a double click.
        lobby.Run(DoubleClickSeconds);
        PressRow("雨燕");
        Press(PanelIdEnum.Dock, "btnJoin");
        // Index 2 is the first free place after the other two ships have moved up.
        lobby.WaitUntil(static () => GetFleetNames()[2] == "雨燕");

        // A video that was interrupted by a connection loss must not block the next login.
        Orv.GlobalDefine.VideoState = Orv.EVideoState.BeginToBattle;
        lobby.LogInAgain();
        // The new login leads back to the home panel, so the dock has to be opened again before
        // its labels can be read.
        OpenDock();
        Assert.Equal(["夜枭", "长戟", "雨燕", ""], GetFleetNames());

        // The last ship of the active fleet can't be removed.
        foreach (var (name, expectedFirst) in new[] { ("夜枭", "长戟"), ("长戟", "雨燕"), ("雨燕", "雨燕") })
        {
            // Starting from 夜枭, 长戟, 雨燕, the first removal moves 长戟 to the front and the second 雨燕.
            // The third is refused, so 雨燕 stays.
            PressRow(name);
            Press(PanelIdEnum.Dock, "btnLeave");
            // The pause comes before the wait because in the last round the expected name is in
            // front already. The wait alone would end at once, before a wrong removal could show.
            lobby.Run(DoubleClickSeconds);
            lobby.WaitUntil(() => GetFleetNames()[0] == expectedFirst);
        }
    }

    /// <summary>A click on an empty place adds the selected ship, as long as the fleet doesn't get too large.</summary>
    [Fact]
    public void SecondFleetIsFormedAndUsed()
    {
        OpenDock();
        Press(PanelIdEnum.Dock, "btnNextFleet");
        // Lowers the limit in the client's Lua model so that two ships of this account can exceed
        // it: 雨燕 and 长戟 together cost too much, 雨燕 and 夜枭 don't.
        LobbyRig.Run("require('Model/Fleets').MaxCost = 2");
        foreach (var (name, expectedNames) in new[] { ("雨燕", "雨燕"), ("长戟", "雨燕"), ("夜枭", "雨燕 夜枭") })
        {
            PressRow(name);
            // Place6 is just an empty place to click. The ship that joins still appears in the
            // first free place, which is why reading four places is enough.
            ClickPlace("Place6");
            // For the refused ship the expected names are there before the click, so some time
            // must pass before they are compared.
            lobby.Run(0.1f);
            // Empty places leave trailing spaces after the join: two names and two empty strings
            // give "雨燕 夜枭" and two spaces, which TrimEnd removes.
            lobby.WaitUntil(() => string.Join(' ', GetFleetNames()).TrimEnd() == expectedNames);
        }

        Press(PanelIdEnum.Dock, "btnUse");
        // The button disappears once the shown fleet is the active one. Leaving the dock earlier
        // could miss the server's reply.
        lobby.WaitUntil(static () => !LobbyRig.Find<ButtonCus>(PanelIdEnum.Dock, "btnUse").Owner.Active);
        Press(PanelIdEnum.Dock, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home));
        foreach (var expectedShips in new[] { "雨燕、夜枭", "雨燕、夜枭、长戟" })
        {
            // The home panel first lists the fleet that was just put to use. The click below then
            // switches to the first fleet with its three ships, which the second round expects.
            lobby.WaitUntil(() => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtShips").Text == expectedShips);
            Press(PanelIdEnum.Home, "btnFleet");
        }
    }

    /// <summary>After a victory the dock opens with the new ship, so a toast about it would come too late.</summary>
    [Fact]
    public void ToastsAboutNewCaptainsComeFirstAndOnlyUntilTheyAreSeen()
    {
        const int SeenCaptain = 3007, NewCaptain = 3008;
        // The toast about a task is queued first, while toasts are held back, so that the order
        // seen later comes from priority and not from the time of arrival.
        LobbyRig.Run("""
            local Tips = require("Core/Tips")
            Tips.hold()
            Tips.show("task")
            """);

        // He is still new after the second update, such as one about his seat.
        var updates = new[] { SeenCaptain, NewCaptain, SeenCaptain, NewCaptain }.Select(static id =>
            new PB.S2CUpdateCaptains { captain = { new() { id = id, level = 1 } } });
        // The lock keeps the server from working on the player's data while the four updates are
        // pushed.
        lobby.Local.Game.RunUnderLock(() =>
        {
            foreach (var update in updates)
            {
                lobby.Local.Game.Players.All.Single().Push(ProtoIdDefine.CAPTAIN_UPDATE_CAPTAINS, update);
            }
        });
        // The count can reach 4 only if none of the updates is handled before this listener
        // exists. Don't let the client run between the push and this snippet.
        LobbyRig.Run("""
            updates = { count = 0 }
            require("Core/Net").hear("S2CUpdateCaptains", function() updates.count = updates.count + 1 end)
            """);
        lobby.WaitUntil(static () => LobbyRig.Global("updates").Get<int>("count") == 4);
        // One captain is marked as seen before the toasts are released, so his must be dropped.
        // With $$, double braces insert C# values and single braces remain Lua tables.
        LobbyRig.Run($$"""
            local Captains = require("Model/Captains")
            Captains.see(Captains.find({{SeenCaptain}}))
            require("Core/Tips").release()
            newCaptain = { name = Captains.row(Captains.find({{NewCaptain}})).captainName }
            """);
        // The captain's name is expected before "task", although the task was queued earlier. A
        // toast about the seen captain would fail the first comparison.
        foreach (var expectedText in new[] { LobbyRig.Global("newCaptain").Get<string>("name")!, "task" })
        {
            lobby.WaitUntil(static () => FindToast() is not null);
            Assert.StartsWith(expectedText, FindToast(), StringComparison.Ordinal);
            // Comparing with true also ends the wait when no toast is left, since the result is
            // then null. Either way the next round can't read the same toast again.
            lobby.WaitUntil(() => FindToast()?.StartsWith(expectedText, StringComparison.Ordinal) != true);
        }
    }

    /// <summary>Saved accounts may refer to rows that were removed from the tables: ships, captains, levels and others.</summary>
    [Fact]
    public void RemovedContentIsIgnored()
    {
        // An ID that the tables don't contain. It stands in for ships, devices, captains, mail
        // items and missions alike.
        const int RemovedId = 9;
        var server = lobby.Local.Game;
        server.RunUnderLock(() =>
        {
            var player = server.Players.All.Single();
            var bag = player.GetData<PB.BagInfo>();
            // The second ship, 夜枭, and the first device in the bag lose their definitions. The
            // first ship keeps its own but gets an unknown captain in the next line.
            bag.spaceship[1].defineId = bag.device[0].defineId = RemovedId;
            bag.captain[0].id = bag.spaceship[0].captainPos[0].captainId = RemovedId;
            player.GetData<PB.RoleInfo>().level = 1000;
            player.GetData<PB.S2CGetMailList>().mail[0].appendixes.Add(new() { id = RemovedId, num = 1 });
            // Inserted at the front, the unknown mission is met before the valid ones by code that
            // reads the list in order.
            player.GetData<PB.S2CGalaxyUpdateMissions>().missionInfo.Insert(0, new() { missionId = RemovedId });
        });
        // The client still holds the data of its first login, so the damaged account reaches it
        // only through another one.
        lobby.LogInAgain();
        OpenDock();
        // The ship without a definition leaves no gap: 长戟 moves from the third place to the
        // second.
        lobby.WaitUntil(static () => GetFleetNames() is ["雨燕", "长戟", "", ""]);
        Press(PanelIdEnum.Dock, "Device1");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        Assert.Contains("电磁脉冲", GetRowNames(PanelIdEnum.DeviceInfo, "store")); // was on the removed ship
        foreach (var panel in new[] { Captains, Mail })
        {
            // Opened directly, because these panels need to cope with the unknown captain and the
            // unknown mail item without a particular path of clicks.
            UIManagerCS.Instance.Open((int)panel, isAsync: false);
            lobby.WaitUntil(() => LobbyRig.IsShown(panel));
        }

        LobbyRig.Run("local Sortie = require 'Module/Battle/Sortie' Sortie.fight(10001, Sortie.Mission)");
        // The ships can be counted in either state, so the wait accepts whichever it sees first.
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
            || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        // Two of the three ships fight. The first takes part although its captain is unknown.
        Assert.Equal(2, SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!.Count);
    }

    [Fact]
    public void ClickOnTheClassExplainsTheShipsTraits()
    {
        // Must run before the dock opens, because the first ship is the one selected then, and its
        // details are filled in at that time.
        LobbyRig.Run("require('Model/Ships').all()[1].defineId = 2101"); // a class without traits
        OpenDock();
        // The button is looked up by its path below the details, which works while it is hidden.
        // The same object is then used for the next ship, for which it must have appeared.
        var details = LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtAbout").Transform.Parent!;
        var explainButton = details.Find("txtClass/Explain")!.GetComponent<ButtonCus>()!;
        Assert.False(explainButton.Owner.Active);

        PressRow("夜枭");
        explainButton.Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ExplainTips));
        Assert.Equal("敏锐：命中率提高 4%。", LobbyRig.Find<TextCus>(PanelIdEnum.ExplainTips, "txtAbout").Text);
    }

    [Fact]
    public void DevicesAndCaptainsCanBeReplaced()
    {
        OpenDock();
        // Opens the device panel with the second slot selected, so the fitted device is expected
        // at index 1 of the places.
        Press(PanelIdEnum.Dock, "Device2");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        PressRow("等离子炮", PanelIdEnum.DeviceInfo);
        Press(PanelIdEnum.DeviceInfo, "btnFit");
        lobby.WaitUntil(static () => GetRowNames(PanelIdEnum.DeviceInfo, "places")[1] == "等离子炮");
        Assert.Contains("磁轨炮", GetRowNames(PanelIdEnum.DeviceInfo, "store"));
        Press(PanelIdEnum.DeviceInfo, "btnClose");

        Press(PanelIdEnum.Dock, "btnCaptain");
        lobby.WaitUntil(static () => LobbyRig.IsShown(Captains));
        PressRow("苏黎", Captains);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(Captains, "txtName").Text == "苏黎");
        Press(Captains, "btnSeat");
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtCaptain").Text == "苏黎");
        Press(PanelIdEnum.Dock, "btnCaptain");
        lobby.WaitUntil(static () => LobbyRig.IsShown(Captains));

        // The panel can be reopened during its closing animation.
        var cardList = LobbyRig.Find<ScrollRectCus>(Captains, "cards").Content!.Transform;
        // Counted before the panel closes, so that cards built twice by the reopening would show
        // up as a higher number.
        var cardCount = cardList.ChildCount;
        Press(Captains, "btnClose");
        // There is deliberately no wait after closing: with a pause the animation would end, and
        // this would be an ordinary opening.
        Press(PanelIdEnum.Dock, "btnCaptain");
        lobby.WaitUntil(static () => LobbyRig.IsShown(Captains));
        Assert.Equal(cardCount, cardList.ChildCount);

        // A captain who arrives now gets his cards, three like everybody. The panel stays behind others that cover it.
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            Bag.GiveCaptain(player, 3007);
            player.Save();
        });
        lobby.WaitUntil(() => cardList.ChildCount == cardCount + 3);

        // Another ship would lose this captain, so the player is asked first.
        PressRow("艾琳·沃斯", Captains);
        // The seat button acts on the selected captain, so the selection must have arrived before
        // it is clicked.
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(Captains, "txtName").Text == "艾琳·沃斯");
        Press(Captains, "btnSeat");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        // The captain changes ships only after this confirmation. Without the click the dock would
        // keep showing 苏黎.
        Press(PanelIdEnum.BoxMsg, "btnYes");
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtCaptain").Text == "艾琳·沃斯");
    }

    /// <summary>The next empty slot is selected by itself.</summary>
    [Fact]
    public void EmptySlotsAreFilledOneAfterAnother()
    {
        OpenDock();
        Press(PanelIdEnum.Dock, "btnDevices");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        // Slot 1 is emptied before slot 0, so slot 0 is the selected one when the filling starts.
        foreach (var (name, slot) in new[] { ("点防御炮", 1), ("脉冲激光", 0) })
        {
            PressRow(name, PanelIdEnum.DeviceInfo);
            Press(PanelIdEnum.DeviceInfo, "btnRemove");
            lobby.WaitUntil(() => GetRowNames(PanelIdEnum.DeviceInfo, "places")[slot] == "空位");
            lobby.Run(DoubleClickSeconds);
        }

        // No slot is chosen here: the first device goes to slot 0, and the second lands in slot 1
        // only if the selection has moved on by itself.
        foreach (var (name, slot) in new[] { ("磁轨炮", 0), ("等离子炮", 1) })
        {
            PressRow(name, PanelIdEnum.DeviceInfo);
            Press(PanelIdEnum.DeviceInfo, "btnFit");
            lobby.WaitUntil(() => GetRowNames(PanelIdEnum.DeviceInfo, "places")[slot] == name);
            // Without this pause the click of the next round could fall into the time in which the
            // button ignores clicks.
            lobby.Run(DoubleClickSeconds);
        }
    }

    /// <summary>Expeditions and wars bring experience while the player is in the dock.</summary>
    [Fact]
    public void LevelUpOfThePlayerUnlocksUpgradesAtOnce()
    {
        const int Alloy = 4010001, Crystal = 4010002;
        OpenDock();
        var server = lobby.Local.Game;
        // Pays for the upgrades below: the ship and then the device are raised to levels 2 and 3.
        GiveCurrency(Alloy, 1400);
        Press(PanelIdEnum.Dock, "btnDevices");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        foreach (var panel in new[] { PanelIdEnum.Dock, PanelIdEnum.DeviceInfo })
        {
            for (var level = 2; level <= 3; level++)
            {
                // The caption names the level that an upgrade leads to, so waiting for it also
                // confirms that the previous round's upgrade has arrived.
                lobby.WaitUntil(() => CanRaise(panel, level));
                Press(panel, "btnRaise");
                lobby.Run(DoubleClickSeconds);
            }

            // The offer for level 3 vanishes once that level is reached. Level 4 must wait for the
            // commander's own level.
            lobby.WaitUntil(() => !CanRaise(panel, 3));
        }

        server.RunUnderLock(
            () => server.Players.All.Single().Push(ProtoIdDefine.ROLE_UPDATE, new PB.S2CRoleUpdate { level = 2 }));
        // The device panel lies over the dock, and both are open. The update must reach the two
        // buttons without either panel being opened again.
        lobby.WaitUntil(static () => CanRaise(PanelIdEnum.Dock, 4) && CanRaise(PanelIdEnum.DeviceInfo, 4));

        // The dock itself says whether there is crystal for an upgrade.
        Assert.NotEqual("", LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtDevices").Text);
        // A negative amount takes currency away, and this one exceeds whatever the player owns, so
        // the text in the dock must become empty.
        GiveCurrency(Crystal, int.MinValue);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtDevices").Text == "");

        void GiveCurrency(int id, int amount) => server.RunUnderLock(
            () => Bag.GiveCurrency(server.Players.All.Single(), [new PB.AwardItem { id = id, num = amount }]));

        // A missing, hidden or disabled button fails the pattern and counts as false. For level 2
        // the caption has to start with "升至 2 级"; further text may follow.
        static bool CanRaise(PanelIdEnum panel, int level) =>
            LobbyRig.Find<ButtonCus>(panel, "btnRaise") is { Owner.Active: true, IsInteractable: true } button
            && button.Caption.StartsWith($"升至 {level} 级", StringComparison.Ordinal);
    }

    [Fact]
    public void NewItemsAreMarkedUntilTheyAreSelected()
    {
        const int Anvil = 2022, Railgun = 1002, MissileStorm = 1103, NoShip = 0, Mira = 3006;
        OpenDock();
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            // The three gifts arrive together, but their marks must go separately: selecting the
            // ship leaves the device and the captain marked.
            Bag.GiveShip(player, new Bag.ShipAward(Anvil, 1, [Railgun, 0]));
            Bag.GiveDevice(player, new Bag.DeviceAward(MissileStorm, NoShip));
            Bag.GiveCaptain(player, Mira);
        });
        lobby.WaitUntil(static () => IsMarked("铁砧") && IsShown("NewCaptain"));
        lobby.CheckPanel(PanelIdEnum.Dock, "new ship, device and captain");
        PressRow("铁砧");
        lobby.WaitUntil(static () => !IsMarked("铁砧"));

        Press(PanelIdEnum.Dock, "btnDevices");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        // Checked before the click because IsMarked is also false for a missing row. Otherwise the
        // wait below could succeed without a device.
        Assert.True(IsMarked("导弹风暴", PanelIdEnum.DeviceInfo));
        PressRow("导弹风暴", PanelIdEnum.DeviceInfo);
        lobby.WaitUntil(static () => !IsMarked("导弹风暴", PanelIdEnum.DeviceInfo));
        Press(PanelIdEnum.DeviceInfo, "btnClose");

        Press(PanelIdEnum.Dock, "btnCaptain");
        lobby.WaitUntil(static () => LobbyRig.IsShown(Captains));
        Assert.Equal("苏黎", LobbyRig.Find<TextCus>(Captains, "txtName").Text); // free, for the ship that has no captain
        Assert.True(IsMarked("米拉", Captains));
        PressRow("米拉", Captains);
        // The mark in the dock stands for new captains in general and goes with the last of them,
        // here 米拉.
        lobby.WaitUntil(static () => !IsMarked("米拉", Captains) && !IsShown("NewCaptain"));

        // Looks at a mark inside the dock. It hides the rig's method of the same name for panels,
        // which therefore has to be called with its class name here.
        static bool IsShown(string mark) => LobbyRig.Find<UiRect>(PanelIdEnum.Dock, mark).Owner.Active;

        static bool IsMarked(string name, PanelIdEnum panel = PanelIdEnum.Dock) =>
            FindRow(name, panel)?.Transform.Find("New")!.Owner.Active == true;
    }

    [Fact]
    public void DraggedShipSwapsPlaces()
    {
        OpenDock();
        // Two occupied places are exchanged: 雨燕, 夜枭, 长戟 becomes 长戟, 夜枭, 雨燕.
        Drag("Place1", "Place3");
        lobby.WaitUntil(static () => GetFleetNames() is ["长戟", "夜枭", "雨燕", ""]);
        // Place5 is empty, so there is nothing to exchange. 长戟 leaves the front, the others move
        // up, and it follows them in the third place instead of staying in the fifth.
        Drag("Place1", "Place5");
        lobby.WaitUntil(static () => GetFleetNames() is ["夜枭", "雨燕", "长戟", ""]);
    }

    /// <summary>
    /// Test battle: the targets don't fire, and the dock shows the same ship and fleet afterwards, with the hit points that the
    /// ship had in the battle.
    /// </summary>
    [Fact]
    public void ShipCanBeTestedAgainstTargets()
    {
        OpenDock();
        // The second fleet and a ship other than the first are chosen so that a dock which merely
        // returns to its defaults would fail the checks after the battle.
        Press(PanelIdEnum.Dock, "btnNextFleet");
        PressRow("长戟");
        Press(PanelIdEnum.Dock, "btnTry");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        var records = BattleRDataManager.Instance;
        var ship = Assert.Single(SPManager.Instance.GetSPs(records.m_ownSideCampId)!);
        Assert.Equal("长戟", ship.SpaceshipRData.m_shipName);
        // The maximum values are read during the battle and kept for the comparison in the dock at
        // the end.
        var hull = ship.GetMaxHp(SPHpTypeEnum.StructureHp);
        var shield = ship.GetMaxHp(SPHpTypeEnum.Shield);
        // Adds up the armour of four sides, whose enum values follow one another from ArmorHpHead.
        var armour = Enumerable.Range((int)SPHpTypeEnum.ArmorHpHead, 4).Sum(side => ship.GetMaxHp((SPHpTypeEnum)side));
        var targets = SPManager.Instance.GetSPs(records.m_enemyCampId)!;
        // Damage to a target shows that the fight has really begun. Without it the intact hull in
        // the next check would prove nothing.
        lobby.WaitUntil(() => targets.Exists(static target => target.GetHpPercent(SPHpTypeEnum.StructureHp) < 1));
        Assert.Equal(1, ship.GetHpPercent(SPHpTypeEnum.StructureHp));
        Assert.StartsWith("每秒伤害", LobbyRig.Find<TextCus>(PanelIdEnum.Battle, "TextStatisticsInfo").Text);

        Press(PanelIdEnum.Battle, "BtnEscBattle");
        Press(PanelIdEnum.Battle, "BtnEscBattleYes");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
        Assert.Equal("长戟", LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtShip").Text);
        Assert.Equal("第 2 舰队", LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtFleet").Text);
        // The dock shows armour as one number, so it is compared with the sum of the sides. The
        // wait allows for labels that are filled after the panel appears.
        lobby.WaitUntil(() =>
            (GetNumber("Hull"), GetNumber("Shield"), GetNumber("Armour")) == ($"{hull}", $"{shield}", $"{armour}"));

        static string GetNumber(string name) =>
            LobbyRig.Find<Transform>(PanelIdEnum.Dock, name).Find("txtNumber")!.GetComponent<TextCus>()!.Text;
    }

    /// <summary>The final camera shot leaves the battle directly, without a result screen.</summary>
    [Fact]
    public void DestroyedTargetsEndTheTestBattle()
    {
        OpenDock();
        Press(PanelIdEnum.Dock, "btnTry");
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting)
            && Targets.TrueForAll(static target => target.IsInNormalState())); // others can't be destroyed yet
        lobby.ClearServerSessions(); // the test battle doesn't need it
        Targets.ForEach(static target => target.BeDestroyed());
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
    }

    [Fact]
    public void UpgradedWeaponGainsTheDamageThatWasShown()
    {
        // The integer style of int.Parse accepts a leading sign, so a change shown as "+5" gives
        // 5.
        static int GetShownDamage(string label) => int.Parse(LobbyRig.Find<Transform>(PanelIdEnum.DeviceInfo, "Damage")
            .FindRecursive(label)!.GetComponent<TextCus>()!.Text, CultureInfo.InvariantCulture);

        // The device is upgraded once beforehand. The panel opens in the callback, after the
        // server's reply, so it starts with the new level.
        LobbyRig.Run("""
            local device = require("Model/Ships").all()[1].layerGrid[1].deviceId
            require("Core/Net").ask("C2SDeviceStrengthen", { id = device }, function()
              require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            end)
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.DeviceInfo));
        // Has to be read before the click, which changes both labels. A shown 40 with a change of
        // 5 would make 45 the expected damage.
        var expectedDamage = GetShownDamage("txtNumber") + GetShownDamage("txtChange");
        Press(PanelIdEnum.DeviceInfo, "btnRaise");
        lobby.WaitUntil(() => GetShownDamage("txtNumber") == expectedDamage);
    }

    [Fact]
    public void EveryDeviceLevelChangesTheShownValues()
    {
        // Fills the open panel with made-up devices instead of buying upgrades. Rows whose display
        // isn't 1 get a loop up to 0, which doesn't run. Damage and cooldown are joined into one
        // text, so a change in either is enough. At level 1 there is no earlier text, so reports
        // start with level 2, such as "1002 to 5; ".
        LobbyRig.Run("""
            require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            local ui, Widgets = require("Module/Dock/DeviceInfo").ui, require("Core/Widgets")
            Unseen = { levels = "" }
            for _, row in ipairs(require("Data/Device")) do
              local before
              for level = 1, row.display == 1 and 20 or 0 do
                require("Module/Dock/Facts")(ui, { id = -level, defineId = row.deviceId, level = level })
                local now = Widgets(ui.Damage).txtNumber.Text .. ", " .. Widgets(ui.CoolDown).txtNumber.Text
                if now == before then Unseen.levels = Unseen.levels .. row.deviceId .. " to " .. level .. "; " end
                before = now
              end
            end
            """);
        var levels = LobbyRig.Global("Unseen").Get<string>("levels");
        Assert.True(
            levels is "",
            $"Upgrades that change neither damage nor cooldown as players see them: {levels}"
                + "Raise the device's damage, because the dock shows whole numbers.");
    }

    /// <summary>
    /// Weapons of the same price do about the same damage in a fight. A number that says otherwise would mislead players.
    /// </summary>
    [Fact]
    public void ShownDamageAndCooldownMatchThePriceOfWeapons()
    {
        // Divides the shown damage by cooldown and price for the displayed weapons that pass the
        // filter. The factor of a million cancels out in the ratio below. Starting with infinity
        // and 0 lets the first weapon set both limits.
        LobbyRig.Run("""
            require("Core/Panels").open(PanelIdEnum.DeviceInfo)
            local ui, Widgets = require("Module/Dock/DeviceInfo").ui, require("Core/Widgets")
            Shown = { least = math.huge, most = 0 }
            for _, row in ipairs(require("Data/Device")) do
              local weapon = DeviceTypeWeaponStorage:GetDataByDeviceId(row.deviceId)
              if row.display == 1 and weapon and weapon.enemy[1] == 1 and weapon.bufferRate == 0 then
                require("Module/Dock/Facts")(ui, { id = -row.deviceId, defineId = row.deviceId, level = 1 })
                local value = tonumber(Widgets(ui.Damage).txtNumber.Text) / row.coolDown / row.cpu * 1000000
                if value < Shown.least then Shown.least, Shown.weakest = value, row.deviceId end
                if value > Shown.most then Shown.most, Shown.strongest = value, row.deviceId end
              end
            end
            """);
        var shown = LobbyRig.Global("Shown");
        // With a least value of 2 and a greatest of 5 the ratio is 2.5, which passes; 2 and 7 give
        // 3.5, which fails.
        var ratio = shown.Get<double>("most") / shown.Get<double>("least");
        Assert.True(
            ratio <= 3,
            $"For its price, device {shown.Get<int>("strongest")} shows {ratio:0.0} times the damage of device "
                + $"{shown.Get<int>("weakest")}. At most 3 times are allowed.");
    }

    /// <summary>Scripts that keep references to a closed panel would leak memory with each visit.</summary>
    [Fact]
    public void ClosedDockIsGarbageCollected()
    {
        OpenDock();
        var dockReference = GetDockWeakReference();
        Press(PanelIdEnum.Dock, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Home) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
        // The second visit overwrites references that scripts keep just until the next opening.
        // Those pass, while references that pile up with the visits keep the old label alive.
        OpenDock();
        lobby.WaitUntil(() =>
        {
            // Collection is repeated at each check, because the last references may go away only
            // after the client has run a little longer.
            ClientMemory.Clear();
            return !dockReference.IsAlive;
        });
    }

    private const PanelIdEnum Captains = (PanelIdEnum)303;
    private const PanelIdEnum Mail = (PanelIdEnum)301;

    /// <summary>
    /// Asks for the list anew at each access, so it must be used during a battle, when the enemy
    /// camp exists.
    /// </summary>
    private static List<Spaceship> Targets => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;

    /// <summary>Seconds after which the button that replaces the clicked one accepts clicks.</summary>
    private const float DoubleClickSeconds = 0.6f;

    /// <summary>
    /// Kept out of line so that no strong reference to the label remains in the calling test's
    /// stack frame. Such a leftover could keep the label alive and make the test wait in vain.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private static WeakReference GetDockWeakReference() =>
        new(LobbyRig.Find<TextCus>(PanelIdEnum.Dock, "txtNumber"));

    /// <summary>
    /// Needs the home panel in front. It waits for the scene as well as the panel, because the
    /// panel can be shown before the scene is ready.
    /// </summary>
    private void OpenDock()
    {
        Press(PanelIdEnum.Home, "btnDock");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock) && CSharpCallLuaPort.Instance.IsCurScenePrepaired());
    }

    /// <summary>
    /// A drag that ends where it starts is a touch without movement, which the dock takes as a
    /// click.
    /// </summary>
    private void ClickPlace(string slot) => Drag(slot, slot);

    private void Drag(string fromSlot, string toSlot)
    {
        const int steps = 10;
        lobby.WaitUntil(static () => !NetworkManager.Instance.IsWaitingNetMsg()); // input is blocked until the reply
        lobby.Run(0.1f);
        // Both ends are included, so ten steps make eleven touches. The cast matters: integer
        // division would give 0 until the last step, and the finger would jump.
        for (var step = 0; step <= steps; step++)
        {
            lobby.Touch(Vector2.Lerp(GetScreenCenter(fromSlot), GetScreenCenter(toSlot), step / (float)steps));
        }

        lobby.LiftFinger();
    }

    private static Vector2 GetScreenCenter(string objectName)
    {
        var rect = LobbyRig.Find<UiRect>(PanelIdEnum.Dock, objectName);
        // The middle between the lower corner and Max: from 10 to 30 gives 20. The camera then
        // converts it to the screen position that touches need.
        return rect.ToScreen((new Vector2(rect.Rect.X, rect.Rect.Y) + rect.Rect.Max) / 2f, UIManagerBase.Instance.UICamera);
    }

    /// <summary>
    /// Clicks the button itself, without a touch. The row must exist already, as a missing one ends
    /// the test with an exception.
    /// </summary>
    private static void PressRow(string name, PanelIdEnum panel = PanelIdEnum.Dock) => FindRow(name, panel)!.Click();

    /// <summary>
    /// Searches the whole panel, not one list. Buttons without a name label are passed over, the
    /// first match wins, and null means that there is none.
    /// </summary>
    private static ButtonCus? FindRow(string name, PanelIdEnum panel) =>
        UIManagerBase.Instance.GetPanelCtrl((int)panel)!.RootTran.Owner.GetComponentsInChildren<ButtonCus>()
            .FirstOrDefault(row => row.Transform.Find("txtName")?.GetComponent<TextCus>()?.Text == name);

    /// <summary>Ship names in the first four places of the fleet.</summary>
    private static string[] GetFleetNames() =>
    [
        .. Enumerable.Range(1, 4).Select(static slot => LobbyRig.Find<UIReference>(PanelIdEnum.Dock, $"Place{slot}")
            .Transform.Find("txtName")!.GetComponent<TextCus>()!.Text),
    ];

    /// <summary>
    /// Names come in the order of the rows, so an index into the places is a slot number. Unlike
    /// FindRow, this requires a name label on each button in the list.
    /// </summary>
    private static string[] GetRowNames(PanelIdEnum panel, string listName) =>
    [
        .. LobbyRig.Find<ScrollRectCus>(panel, listName).Content!.Owner.GetComponentsInChildren<ButtonCus>()
            .Select(static row => row.Transform.Find("txtName")!.GetComponent<TextCus>()!.Text),
    ];
}
