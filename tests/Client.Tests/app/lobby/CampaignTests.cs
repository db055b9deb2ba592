using static FleetClient.Tests.Lobby.LobbyRig;

namespace FleetClient.Tests.Lobby;

/// <summary>The Reprisal campaign and its map.</summary>
public sealed class CampaignTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>
    /// Reachable bosses come first, then the outermost galaxy, so that players aren't sent back. In the last case the player has
    /// helped a friend further out, but can't enter that galaxy alone. "+" marks cleared galaxies.
    /// </summary>
    [Theory]
    [InlineData("14002 14003", 14002)]
    [InlineData("14003 14004", 14004)]
    [InlineData("14003 14004+ 14102 14103 14105", 14105)]
    [InlineData("14102 14105+ 14201 14202", 14201)]
    [InlineData("14002 14101+ 14103 14105", 14002)]
    public void ReprisalSuggestsTheNextBoss(string reachedGalaxies, long expectedGalaxy)
    {
        LobbyRig.Run($$"""
            local campaign = require('Model/Campaign')
            campaign.nodes = { [14001] = { id = 14001, pass = true } }
            for id, mark in ('{{reachedGalaxies}}'):gmatch('(%d+)(%+?)') do
              campaign.nodes[tonumber(id)] = { id = tonumber(id), pass = mark == '+' }
            end
            Goal = { id = campaign.next() }
            """);
        Assert.Equal(expectedGalaxy, LobbyRig.Global("Goal").Get<long>("id"));
    }

    /// <summary>The ship of a new player flies to the first galaxy, and his fleet defeats its guards.</summary>
    [Fact]
    public void WonGalaxyPaysAndOpensTheNextOne()
    {
        const PanelIdEnum ResultPanel = (PanelIdEnum)304;
        OpenMap();
        Press(PanelIdEnum.ReprisalMap, "btnNext");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ReprisalEntrance));
        Press(PanelIdEnum.ReprisalEntrance, "btnEnter");
        lobby.WaitUntil(static () => DungeonManager.Instance.IsInit && LobbyRig.IsShown(PanelIdEnum.DungeonMain));
        Press(PanelIdEnum.DungeonMain, "fleet1");
        foreach (var guardCount in new[] { 2, 1 })
        {
            var hint = LobbyRig.Find<TextCus>(PanelIdEnum.DungeonMain, "txtHint");
            lobby.PlayMapUntil(() => hint.Text.StartsWith($"还有 {guardCount} 支守军", StringComparison.Ordinal)
                && Guards.Count() == guardCount);
            lobby.Run(0.6f); // the button ignores a double click
            CSharpCallLuaPort.Instance.SelectDEntity(Guards.First().m_entityId);
            Press(PanelIdEnum.DungeonMain, "btnFirst");
        }

        lobby.PlayMapUntil(static () => LobbyRig.IsShown(ResultPanel));
        lobby.CheckPanel(ResultPanel, "galaxy won");
        Press(ResultPanel, "btnBack");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ReprisalMap));
        lobby.CheckPanel(PanelIdEnum.ReprisalMap, "first galaxy won");
    }

    /// <summary>A player who was invited to a friend's galaxy may not be able to reach it with his own ship.</summary>
    [Fact]
    public void ReprisalMapLeadsBackIntoFriendsGalaxy()
    {
        LobbyRig.Run("""
            local expedition = require('Model/Expedition')
            expedition.run = { dungeonDefineId = 13122 }
            Way = { isTaken = false }
            expedition.enter = function() Way.isTaken = true end
            """);
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalMap, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.ReprisalMap));
        Press(PanelIdEnum.ReprisalMap, "btnNext");
        Assert.True(LobbyRig.Global("Way").Get<bool>("isTaken"));
    }

    /// <summary>The map of the Reprisal stays visible until the next place has loaded.</summary>
    [Fact]
    public void ShipThatArrivesWhileThePlayerLeavesDoesNotOpenItsGalaxy()
    {
        OpenMap();
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Map, []);
        ReprisalBigMapManager.Instance.MapMoveAgent!.MoveShipToGalaxy(14001);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Map));
        Assert.False(UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalEntrance));
    }

    private static IEnumerable<DFleet> Guards => MapFleets.Where(static fleet => !fleet.IsMainViewRole());

    private void OpenMap()
    {
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.ReprisalMap, []);
        lobby.WaitUntil(static () => ReprisalBigMapManager.Instance.IsInit
            && ReprisalBigMapDataMgr.Instance.GetReprisalNodeInfoById(14001) is not null);
    }
}
