/*
 * Checks the result panel, number 304, that ends expeditions, campaign galaxies and wars between
 * legions. Some tests open it directly from Lua with made-up data. Others push the server's
 * closing message and replace the scripts' Net.ask, so that the panel is built from prepared
 * replies. The tests then read its texts or compare the whole panel, or press its buttons to see
 * where they lead and which map they close.
 */
using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>Results of expeditions, campaign galaxies and wars.</summary>
public sealed class OutcomeTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>The result stays open as well, and one of its buttons leads to the dock.</summary>
    [Fact]
    public void ResultClosedInBattleLeadsToTheDockAfterwards()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // In these strings, double braces insert a C# value, while single ones belong to the Lua
        // tables. The fight starts right after the panel is opened, so the result is still there
        // when the battle begins.
        LobbyRig.Run($$"""
            require("Core/Panels").open({{(int)ResultPanel}}, {
              name = "", reason = 7, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 1,
            })
            require("Module/Battle/Sortie").fight(10010, 4)
            """);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare));
        Press(ResultPanel, "btnDock");
        // Gives a wrong change of scene the time to happen. The battle must still be the current
        // scene afterwards.
        lobby.Run(1f);
        Assert.Equal((int)PanelIdEnum.Battle, CSharpCallLuaPort.Instance.GetCurrSceneId());

        // The button's wish has to outlast the battle: only now may the dock open.
        BattleLoadManager.Instance.EndBattle(-1);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Dock));
    }

    /// <summary>Happens to a player who was offline while an expedition and a war ended.</summary>
    [Fact]
    public void SimultaneousResultsAreShownOneAfterAnother()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // Both results are opened in the same call, so the second comes while the first is still
        // open and has to wait for its turn.
        LobbyRig.Run($$"""
            for _, name in ipairs { "One", "Other" } do
              require("Core/Panels").open({{(int)ResultPanel}}, {
                name = name, reason = 1, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 0,
              })
            end
            """);
        foreach (var title in new[] { "One", "Other" })
        {
            // Both results use the same panel, so only the title tells them apart. After the first
            // is closed, this waits until the panel has come back with the other one.
            lobby.WaitUntil(() => LobbyRig.IsShown(ResultPanel)
                && LobbyRig.Find<TextCus>(ResultPanel, "txtTitle").Text == title);
            Press(ResultPanel, "btnBack");
        }
    }

    /// <summary>Only the reply with the reward names a run that has ended while the game was closed.</summary>
    [Fact]
    public void ResultNamesTheExpeditionThatEndedWhileThePlayerWasAway()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // Replaces all requests of the scripts: whatever is asked, this reply is passed to the
        // callback before ask returns. It contains the expedition's id, the spoils, and three
        // fleets of which two are destroyed.
        LobbyRig.Run("""
            require("Core/Net").ask = function(_, _, answered)
              answered({
                defineId = 13002, reprisalGalaxyId = 0, awards = { { awards = { { id = 4010001, num = 300 } } } },
                fleetStatus = { { isDestroy = true }, { isDestroy = true }, { isDestroy = false } },
              })
            end
            """);
        var server = lobby.Local.Game;
        // The message itself says only that the run is over. Name, spoils and losses on the panel
        // can thus come only from the reply above.
        server.RunUnderLock(() => server.Players.All.Single().Push(
            ProtoIdDefine.DUNGEON_OVER, new PB.S2CDungeonOver { reason = PB.DungeonOverReason.GAME_OVER }));
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        lobby.CheckPanel(ResultPanel, "expedition won, two fleets lost");
    }

    /// <summary>The reward of a galaxy is claimed together with the spoils of the run.</summary>
    [Fact]
    public void ResultOfACampaignGalaxyContainsItsReward()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // Here the replies depend on the request's name; a name that isn't in the table would give
        // the callback nil. The run itself brings 20 of the item. The galaxy is passed but its
        // reward is not yet collected, so claiming it brings another 300.
        LobbyRig.Run("""
            local replies = {
              C2SSettle = {
                defineId = 13101, reprisalGalaxyId = 14001, fleetStatus = {},
                awards = { { awards = { { id = 4010001, num = 20 } } } },
              },
              C2SEnterBigMap = { lastGalaxyId = 14001, nodes = { { id = 14001, pass = true, getRewards = false } } },
              C2SCheckPassReward = { awardItems = { { id = 4010001, num = 300 } } },
            }
            require("Core/Net").ask = function(name, _, answered) answered(replies[name]) end
            """);
        var server = lobby.Local.Game;
        // The id must match the galaxy in the replies, where its unclaimed reward is found.
        server.RunUnderLock(() => server.Players.All.Single().Push(
            ProtoIdDefine.DUNGEON_OVER,
            new PB.S2CDungeonOver { reason = PB.DungeonOverReason.GAME_OVER, reprisalGalaxyId = 14001 }));
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        lobby.CheckPanel(ResultPanel, "campaign galaxy won");
    }

    /// <summary>These galaxies have no cargo that could have come home.</summary>
    [Theory]
    [InlineData(14001, "nil", "时间到了，还有守军未被击败。")]
    [InlineData(14004, "0.999", "首领还剩 99%，损伤不会恢复。再来一次！")]
    [InlineData(14105, "0.5", "首领仍在原处，损伤不会恢复。")] // not reached, so the player can't try again alone
    public void EndOfTimeInACampaignGalaxyTellsWhatIsLeft(int galaxyId, string bossHealth, string expectedText)
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // Only galaxy 14004 is among the known nodes, so 14105 counts as not reached. The boss's
        // health is inserted as Lua code, so "nil" leaves the field unset, as for a galaxy without
        // a boss.
        LobbyRig.Run($$"""
            require("Model/Campaign").nodes = { [14004] = { id = 14004 } }
            require("Core/Panels").open({{(int)ResultPanel}}, {
              reason = 1, reprisalGalaxyId = {{galaxyId}}, dungeonCoin = 0, fallen = 0, boss = {{bossHealth}}, name = "" })
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        // The share is rounded down: 0.999 becomes 99%, as 100% would look like a boss without
        // damage.
        Assert.Equal(expectedText, LobbyRig.Find<TextCus>(ResultPanel, "txtWhy").Text);
    }

    /// <summary>The reply contains only the rewards. They show who has won.</summary>
    [Theory]
    [InlineData(3, true, "胜利", "所有首府都归我们了。")]
    [InlineData(1, false, "战败", "首府：我方 1 座，黑冠 2 座。")]
    public void ResultOfTheWarBetweenLegionsCountsCapitals(
        int capitalCount, bool isWon, string expectedTitle, string expectedText)
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // The capitals function returns the player's own count and the total: 1 of 3 leaves 2 for
        // the enemy. The rank is 1 in both cases, so only legionRankRewards, filled or empty, can
        // tell victory from defeat. The parentheses keep the colon of the conditional from being
        // read as the start of a format.
        LobbyRig.Run($$"""
            require("Model/War").Gvg.capitals = function() return {{capitalCount}}, 3 end
            require("Core/Net").ask = function(_, _, answered)
              answered({
                rank = 1, bossKillRewards = {}, legionRewards = {}, personalRankRewards = {}, taskRewards = {},
                legionRankRewards = {{(isWon ? "{ { id = 4010001, num = 5 } }" : "{}")}},
              })
            end
            """);
        var server = lobby.Local.Game;
        // The message carries no data, so everything on the panel comes from the replaced
        // functions.
        server.RunUnderLock(() => server.Players.All.Single().Push(ProtoIdDefine.LEGION_GVG_END, new PB.S2CLegionGvgEnd()));
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        Assert.Equal(
            (expectedTitle, expectedText),
            (LobbyRig.Find<TextCus>(ResultPanel, "txtOutcome").Text, LobbyRig.Find<TextCus>(ResultPanel, "txtWhy").Text));
    }

    /// <summary>A result can arrive when the player has already opened the next map.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ResultClosesOnlyItsOwnMap(bool isNextMapOpen)
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        // The replaced managers pretend that a map is loaded and count how often it is unloaded.
        // The old map is finished before the result opens. In the second case the next map is
        // opened after that, while the result is still on the screen.
        LobbyRig.Run($$"""
            Maps = { closed = 0 }
            DungeonManager = { Instance = { IsInit = true } }
            DungeonLoadManager = { Instance = { Unload = function() Maps.closed = Maps.closed + 1 end } }
            local Field = require("Model/Field")
            Field.finish()
            require("Core/Panels").open({{(int)ResultPanel}}, { reason = 1, reprisalGalaxyId = 0, dungeonCoin = 0, fallen = 0 })
            if {{(isNextMapOpen ? "true" : "false")}} then Field.open({}, {}, {}, 0, {}) end
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(ResultPanel));
        Press(ResultPanel, "btnBack");
        // The pattern also accepts a panel that no longer exists, since null doesn't match it
        // either.
        lobby.WaitUntil(static () => UIManagerBase.Instance.GetPanelCtrl((int)ResultPanel) is not { IsActve: true });
        // Closing the result unloads its own map once. If the next map is already open, nothing
        // may be unloaded, because that would take away the new one.
        Assert.Equal(isNextMapOpen ? 0 : 1, LobbyRig.Global("Maps").Get<long>("closed"));
    }
}
