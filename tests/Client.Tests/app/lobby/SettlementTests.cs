/*
 * Checks the texts, prizes and buttons of the settlement panel after victories, defeats and arena
 * fights. A result reaches the panel in one of two ways. Either Lua sends C2SFightOver and the
 * test waits for the answer, or it writes Model/Results.last itself and raises the "result" event.
 * In the second case the labels are read right after the call, so the panel must already be open
 * and must refresh before raise returns. Lua state such as the mission, the levels or the wallet
 * has to be set before the event.
 */
using FleetEngine;

namespace FleetClient.Tests.Lobby;

/// <summary>The result screen of a battle.</summary>
public sealed class SettlementTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void LostBattleShowsTheReasonAndAdvice()
    {
        const int AllShipsLost = 2002;
        const string DefeatText = "舰队全军覆没，战舰会修好归队。";
        // Winner 2 means a defeat. This result names no mission and no ships, and the text is
        // exactly the reason. The later results are checked by their beginning or end, because
        // advice is added to it.
        LobbyRig.Run($"require('Core/Net').send('C2SFightOver', {{ winner = 2, lastMissionType = {AllShipsLost} }})");
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text == DefeatText);

        // The advice depends on whether the player has used devices. If only an ally has left the battlefield, the reason
        // is the same.
        foreach (var (hasUsedDevices, reason, buttonText) in new[] { (false, AllShipsLost, "重温教学"), (true, 0, "前往船坞") })
        {
            // In this kind of string, double braces insert a C# value, while single ones remain
            // Lua tables. The Lua modules are changed before the request, as the answer may be
            // shown at any time after it.
            LobbyRig.Run($$"""
                require("Module/Battle/Uses").any = {{(hasUsedDevices ? "true" : "false")}}
                require("Module/Battle/Sortie").mission = { missionId = 10001 }
                local ship = { ownerId = Session.role.roleId, defineId = 2001, level = 1, maxHp = 1 }
                require("Core/Net").send("C2SFightOver", {
                  winner = 2, lastMissionType = {{reason}}, shipEndData = { ship } })
                """);
            // The caption serves as the sign that the new result is on the screen. It offers the
            // lessons again to a player who used no devices, and otherwise the dock.
            lobby.WaitUntil(() => LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock") is { } button
                && button.Owner.ActiveInHierarchy && button.Caption == buttonText);
            Assert.StartsWith(
                DefeatText, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }

        // The Old Butcher outlasts players who fire at his hecklers, also if they focus their fire.
        LobbyRig.Run("""
            require("Module/Battle/Sortie").mission = { missionId = 10005 }
            local result = require("Model/Results").last
            result.lastMissionType, result.shipEndData[1].level = 1001, 2
            require("Core/Events").raise("result")
            """);
        // The last result was altered in place, with the mission, the reason and the ship's level
        // replaced. Here the hint for the mission, to save heavy weapons until the taunt is over,
        // ends the text.
        Assert.EndsWith(
            "重型武器留到嘲讽结束后再用。", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        // The same button now leads to the lesson on taunts, so its target depends on the advice
        // given.
        LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock").Click();
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Teach));
        Assert.Equal("嘲讽", LobbyRig.Find<TextCus>(PanelIdEnum.Teach, "txtName").Text);

        // A ship left in the dock is mentioned first. Later missions also say how they are won.
        LobbyRig.Run("""
            local Fleets = require("Model/Fleets")
            Fleets.arrange(Fleets.current(), { Fleets.ships(Fleets.current())[1] })
            require("Module/Battle/Sortie").mission = { missionId = 10007 }
            require("Model/Results").last.lastMissionType = 2002
            """);
        // The changed fleet need not be known at once. Each poll therefore raises the event again,
        // so that the text is built from the fleet as it is by then.
        lobby.WaitUntil(static () =>
        {
            LobbyRig.Run("require('Core/Events').raise('result')");
            return LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text.Contains(
                "长戟还停在船坞", StringComparison.Ordinal);
        });
        // For mission 10007 the text opens with the hint about the ambush in the ice, and the ship
        // left in the dock is mentioned after it.
        Assert.StartsWith(
            "冰里藏着伏兵", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);

        // If time ran out, the hint follows this reason.
        LobbyRig.Run("""
            require("Module/Battle/Sortie").mission = { missionId = 10005 }
            require("Model/Results").last.lastMissionType = 1001
            require("Core/Events").raise("result")
            """);
        // Reason 1001 stands for time running out, as the text shows. The hint about the taunting
        // enemy follows directly.
        Assert.StartsWith(
            "时间到了。叫阵者", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);

        // After a replay, the player goes on with what he was doing.
        LobbyRig.Run("""
            local realManager = BattleLoadManager
            BattleLoadManager = { Instance = { GetFightType = function() return 901 end } }
            require("Core/Events").raise("result")
            BattleLoadManager = realManager
            """);
        // The Lua global was replaced just while the event ran, and then restored so that later
        // code finds the real manager. The button must be hidden by the handler itself, hence no
        // wait.
        Assert.False(LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnDock").Owner.Active);
    }

    /// <summary>Players must be able to follow the advice at once.</summary>
    [Fact]
    public void AdviceAfterADefeatDependsOnWhatThePlayerCanPay()
    {
        // Opened before there is a result from a battle. The loop then supplies one per case and
        // doesn't involve the server.
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // The ship's limit is the commander's level plus 2. At 5 and 7 the ships can't rise
        // further, so the advice turns to crystal for the devices, and the amount of alloy no
        // longer matters. With ships at level 4 and no alloy, an expedition is advised although 60
        // crystal would pay for one device. At 40, 30 and 20 nothing is left to upgrade, so the
        // advice is about tactics.
        foreach (var (commanderLevel, shipLevel, deviceLevel, alloy, crystal, advice) in new[]
        {
            (1, 1, 1, 300, 0, "战舰还没升级过"), (1, 1, 1, 0, 0, "远征能带回合金"), (5, 2, 1, 9999, 0, "合金充足"),
            (5, 4, 1, 0, 60, "远征能带回合金"), // enough for a single device
            (5, 7, 1, 9999, 9999, "晶体充足"), (5, 7, 1, 9999, 0, "赢得任务或远征"), (5, 7, 1, 0, 0, "赢得任务或远征"),
            (40, 30, 20, 9999, 9999, "集中火力"),
        })
        {
            // The expression with "and" and "or" also works for an amount of 0, because 0 counts
            // as true in Lua. The level is written both to the player's ships and to the result,
            // so that the two agree. Uses.any is true because advice about unused devices would
            // otherwise come into play.
            LobbyRig.Run($$"""
                local Wallet, Ships = require("Model/Wallet"), require("Model/Ships")
                Wallet.amount = function(id) return id == Wallet.Alloy and {{alloy}} or {{crystal}} end
                require("Model/Role").level = {{commanderLevel}}
                for _, ship in ipairs(Ships.all()) do
                  ship.level = {{shipLevel}}
                  for _, device in ipairs(require("Model/Devices").aboard(ship)) do device.level = {{deviceLevel}} end
                end
                require("Module/Battle/Uses").any = true
                require("Model/Results").last = { winner = 2, useTime = 1, awardItem = {}, star = 0, shipEndData = { {
                  ownerId = Session.role.roleId, campId = 100, defineId = 2001, level = {{shipLevel}}, curHp = 0, maxHp = 1,
                  totalDamage = 0, killNum = 0 } } }
                require("Core/Events").raise("result")
                """);
            Assert.Contains(advice, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }
    }

    /// <summary>Only ships count as the enemy's losses, so the kills would seem wrong.</summary>
    [Fact]
    public void ResultExplainsKillsOfDrones()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // With one kill, the kills match the single enemy ship lost. With two, there is one more
        // than the losses explain.
        foreach (var killCount in new[] { 1, 2 })
        {
            // Two ships belong to the player and two to the enemy. The own ship named best has the
            // damage but no kills, so the kills come from the other one. One enemy ship has 0 hit
            // points and the other 1, which gives 1 of 2 destroyed in both rounds.
            LobbyRig.Run($$"""
                local function Ship(role, camp, hp)
                  return { ownerId = role, campId = camp, defineId = 2001, level = 1, curHp = hp, maxHp = 1, totalDamage = 0,
                    killNum = {{killCount}}, entityId = 1 }
                end
                local best = Ship(Session.role.roleId, 100, 1)
                best.totalDamage, best.killNum = 80, 0
                require("Model/Results").last = { winner = 1, useTime = 1, awardItem = {}, star = 0, shipEndData = {
                  Ship(Session.role.roleId, 100, 1), best, Ship(0, 200, 0), Ship(0, 200, 1) } }
                require("Core/Events").raise("result")
                """);
            var text = LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtEnemy").Text;
            Assert.Contains("1/2 艘被击毁", text, StringComparison.Ordinal);
            // The remark about drones is required for two kills and forbidden for one.
            Assert.Equal(killCount > 1, text.Contains("包括无人机", StringComparison.Ordinal));
        }

        // At this point the panel shows the last round, with two kills and the remark.
        lobby.CheckPanel(PanelIdEnum.Settlement, "two ships");
    }

    /// <summary>Devices have fewer levels than ships, and both have fewer than commanders.</summary>
    [Fact]
    public void NewCommanderLevelPromisesOnlyUpgradesThatExist()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // The limit is the commander's level plus 2, up to 20 for devices and 30 for ships. Level
        // 18 allows 20 for both, level 19 allows 21 for ships alone, and level 29 would allow 31,
        // which doesn't exist, so the text promises nothing.
        foreach (var (level, text) in new[]
        {
            (18, "指挥官 18 级！战舰与装备可升至 20 级"), (19, "指挥官 19 级！战舰可升至 21 级"), (29, "指挥官 29 级！"),
        })
        {
            LobbyRig.Run($$"""
                local Role = require("Model/Role")
                Role.level, Role.gained, Role.exp = {{level}}, 2, 1
                require("Model/Results").last = { winner = 1, useTime = 1, awardItem = {}, star = 0, shipEndData = {} }
                require("Core/Events").raise("result")
                """);
            Assert.Equal(text, LobbyRig.Find<UiRect>(PanelIdEnum.Settlement, "Growth").Transform.FindRecursive("txtLevel")!
                .GetComponent<TextCus>()!.Text);
        }
    }

    /// <summary>Ships and devices are awarded only for the first victory.</summary>
    [Theory]
    [InlineData(10003, 0, "晨曦", "查看新战舰")]
    [InlineData(10007, 0, "寒潮", "查看新战舰")]
    [InlineData(10013, 0, "破晓之矛", "下一关")]
    [InlineData(10003, 1, null, "下一关")]
    [InlineData(10002, 0, null, "下一关")]
    public void FirstVictoryShowsTheNewShipOrDevice(
        int missionId, int missionState, string? expectedPrize, string expectedButton)
    {
        // The state of the mission decides whether this is the first victory: mission 10003 yields
        // a ship with state 0 and nothing with state 1. Both values must be in place before the
        // result arrives.
        LobbyRig.Run($$"""
            require("Module/Battle/Sortie").mission = { missionId = {{missionId}}, state = {{missionState}} }
            require("Core/Net").send("C2SFightOver", { winner = 1 })
            """);
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        // The title changes to victory when the answer has been shown. Reading the prize earlier
        // could find the label as it was before.
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtTitle").Text == "胜利");
        var prizeLabel = LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPrize");
        // A hidden label is turned into null, so one comparison covers both its visibility and its
        // text. The old text of a hidden label is ignored.
        Assert.Equal(expectedPrize, prizeLabel.Owner.ActiveInHierarchy ? prizeLabel.Text : null);
        // A new ship makes the button lead to it, while a new device, like no prize at all, leaves
        // the offer of the next mission.
        Assert.Equal(expectedButton, LobbyRig.Find<ButtonCus>(PanelIdEnum.Settlement, "btnBack").Caption);
    }

    /// <summary>Another ship that isn't in the fleet either may be larger.</summary>
    [Fact]
    public void ResultLeadsToTheShipThatWasWon()
    {
        // The mission awards the second of these ships. The first is there as a rival that a wrong
        // choice would pick.
        const int Daybreak = 2021, ColdFront = 2012, MissionOfColdFront = 10007;
        // The server's data is changed under its lock, because the server may be handling messages
        // at the same time.
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            LocalServer.Bag.GiveShip(player, new LocalServer.Bag.ShipAward(Daybreak, 1, [0]));
            LocalServer.Bag.GiveShip(player, new LocalServer.Bag.ShipAward(ColdFront, 1, [0]));
            player.Save();
        });
        // Leaving is replaced by a function that just records the class of the ship passed to it,
        // or 0 if there is none. Leave is made global because the local Settlement is out of reach
        // for the later call, which runs as a separate chunk.
        LobbyRig.Run($$"""
            local Sortie, Settlement = require("Module/Battle/Sortie"), require("Module/Battle/Settlement")
            Sortie.mission = { missionId = {{MissionOfColdFront}}, state = 0 }
            Sortie.leave = function(_, _, ship) Shown = { class = ship and ship.defineId or 0 } end
            function Leave() Settlement:leave() end
            require("Core/Net").send("C2SFightOver", { winner = 1 })
            """);
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtTitle").Text == "胜利");
        LobbyRig.Run("Leave()");
        // A 0 here would mean that no ship was passed on, and 2021 that the wrong one was chosen.
        Assert.Equal(ColdFront, LobbyRig.Global("Shown").Get<int>("class"));
    }

    /// <summary>The server sends him before the result, or after it if the opponent is a player.</summary>
    [Fact]
    public void ArenaResultShowsACaptainUntilThePlayerKnowsHim()
    {
        const int FirstCaptain = 3007, SecondCaptain = 3008;
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // The prize has to appear although the captain hasn't been sent yet, which is the order of
        // events after a fight against a player.
        Assert.True(IsPrizeShown(1150));
        Assert.Equal("舰长陈曦", LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPrize").Text);
        lobby.Local.Game.RunUnderLock(() => lobby.Local.Game.Players.All.Single().Push(
            ProtoIdDefine.CAPTAIN_UPDATE_CAPTAINS, new PB.S2CUpdateCaptains
            {
                captain = { new() { id = FirstCaptain, level = 1 }, new() { id = SecondCaptain, level = 1 } },
            }));
        // The captain is wrapped in a table, so there is something to read even while find returns
        // nil. Both captains come in one message, so waiting for the second is enough. The global
        // is used again below to mark him as seen.
        lobby.WaitUntil(static () =>
        {
            LobbyRig.Run($"known = {{ captain = require('Model/Captains').find({SecondCaptain}) }}");
            return LobbyRig.Global("known").Get<ScriptTable>("captain") is not null;
        });
        // Scores 1180 and 1150 show no prize now, although 1150 did before the captains arrived.
        Assert.False(IsPrizeShown(1180));
        Assert.False(IsPrizeShown(1150)); // once more, after defeats

        // At 2200 a prize is shown although the second captain has already arrived. It disappears
        // once he is marked as seen and the result is raised again.
        Assert.True(IsPrizeShown(2200));
        LobbyRig.Run("""
            require("Model/Captains").see(known.captain)
            require("Core/Events").raise("result")
            """);
        Assert.False(LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPrize").Owner.ActiveInHierarchy);

        static bool IsPrizeShown(int score)
        {
            ShowArenaResult(isVictory: true, score);
            return LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtPrize").Owner.ActiveInHierarchy;
        }
    }

    /// <summary>Heavy weapons, which the player didn't use, would hardly have helped.</summary>
    [Fact]
    public void ArenaResultNamesMuchHigherLevelsBeforeOtherAdvice()
    {
        UIManagerCS.Instance.Open(PanelIdEnum.Settlement, isAsync: false);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Settlement));
        // The player's ship has level 1, so the enemy is 3 or 10 levels higher. A lead of 3 isn't
        // worth a mention and the advice is about heavy weapons. A lead of 10 is named first,
        // followed on the next line by the advice to spend alloy.
        foreach (var (enemyLevel, advice) in new[] { (4, "重型武器由您下令发射"), (11, "高 10 级。\n合金充足") })
        {
            ShowArenaResult(isVictory: false, score: 1000, enemyLevel);
            Assert.Contains(advice, LobbyRig.Find<TextCus>(PanelIdEnum.Settlement, "txtWhy").Text, StringComparison.Ordinal);
        }
    }

    /// <summary>
    /// Puts an arena result straight into the model and has the open panel show it. Winner 1 is a
    /// victory with 30 points gained, 2 a defeat with 30 lost. The player's ship stays at level 1,
    /// so enemyLevel minus 1 is the enemy's lead, and without this argument the two are equal.
    /// </summary>
    private static void ShowArenaResult(bool isVictory, int score, int enemyLevel = 1) => LobbyRig.Run($$"""
        local function Ship(role, camp, level)
          return {
            ownerId = role, campId = camp, defineId = 2001, level = level, curHp = 0, maxHp = 1, totalDamage = 0, killNum = 0 }
        end
        require("Model/Results").last = {
          winner = {{(isVictory ? 1 : 2)}}, useTime = 1, awardItem = {}, star = 0, lastMissionType = 2002,
          arenaData = { score = {{score}}, upScore = {{(isVictory ? 30 : -30)}} },
          shipEndData = { Ship(Session.role.roleId, 100, 1), Ship(9, 200, {{enemyLevel}}) } }
        require("Core/Events").raise("result")
        """);
}
