using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Lobby;

/// <summary>Panels that are open while the player's data changes.</summary>
public sealed class OpenPanelTests : IDisposable
{
    /// <summary>Start of all scripts.</summary>
    private const string Modules = """
        local Net, Panels, Expedition = require "Core/Net", require "Core/Panels", require "Model/Expedition"
        local Tasks = require "Model/Tasks"
        local Captains, Devices, Fleets = require "Model/Captains", require "Model/Devices", require "Model/Fleets"
        local Levels, Mails, Ships = require "Model/Levels", require "Model/Mails", require "Model/Ships"
        local first, second, third = table.unpack(Ships.all())
        local function win(mission)
          Net.send("C2SFightEnter", { fightType = 2, battleId = mission, fleetId = 1 })
          Net.send("C2SFightOver", { winner = 1, useTime = 95 })
        end

        """;

    /// <summary>Windows in front of the home screen. The changes keep what is selected there.</summary>
    private const string Windows = """
        Panels.open(PanelIdEnum.MiniChat) -- otherwise the home screen counts new messages
        Panels.open(Panels.Tasks)
        Panels.open(Panels.Mail, 3)
        Panels.open(Panels.Captains, third)
        Panels.open(PanelIdEnum.Activity)
        Panels.open(PanelIdEnum.Arena)
        Panels.open(PanelIdEnum.DeviceInfo, second)
        Panels.open(PanelIdEnum.MapStarInfo, 10001)
        Panels.open(PanelIdEnum.DungeonList)
        """;

    private static readonly string[] changes =
    [
        "Fleets.arrange(Fleets.all[2], { second })",
        "require('Module/Dock/Dock').fleet = Fleets.all[2] Fleets.use(Fleets.all[2])", // the dock shows the fleet that is used
        "win(10002)",
        "win(10003)",
        "Mails.take(Mails.find(1))",
        "Mails.takeAll()",
        "Mails.deleteRead()",
        "Tasks.take(Tasks.ofType(Tasks.Daily)[1])",
        "Levels.raise(second)",
        "Levels.strengthen(Devices.find(1))",
        "Devices.remove(first, Devices.find(1))",
        "Devices.fit(first, first.layerGrid[1], Devices.find(17))",
        "Captains.seat(second)",
        "Captains.seat(second, Captains.find(3004))",
        "Net.send('C2SPaySubmitOrder', { goodsId = require('Data/Goods')[1].goodsId })",
        """
        local team = { teamType = 1, teamParams = { tostring(Expedition.all()[1].dungeonId) } }
        Net.ask("C2STeamCreate", team, function() Net.send("C2STeamBeginMatch") end)
        """,
    ];

    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>
    /// Otherwise they have missed a change. After a new login they must show the same, too, because all data then comes from
    /// the server.
    /// </summary>
    [Theory]
    [InlineData("PanelIdEnum.Home", Windows)]
    [InlineData("PanelIdEnum.Map", "")]
    [InlineData("PanelIdEnum.Dock, first", "")]
    public void OpenPanelsShowTheSameAsReopenedOnes(string screen, string windows)
    {
        List<string> differences = [];
        LobbyRig.Run(Modules + "win(10001)");
        WaitForServer();
        Open();
        lobby.Local.Game.RunUnderLock(() =>
        {
            var player = lobby.Local.Game.Players.All.Single();
            Upgrades.AddExperience(player, 5000);
            Mails.Send(player, "", "", "");

            // Otherwise midnight could reset the tasks between the two views of a panel.
            player.GetData<S2CUpdateTasks>().metaData.ForEach(
                static meta => meta.nextRefreshTime = (int)(GameServer.Date / 1000) + 86_400);
            player.Save();
        });
        Compare("a level-up and a mail", Open);
        foreach (var change in changes)
        {
            LobbyRig.Run(Modules + change);
            Compare(change, Open);
        }

        // Only the client knows what the player has looked at.
        LobbyRig.Run(Modules + """
            for _, all in ipairs { Ships.all(), Captains.all(), Devices.loose() } do
              for _, item in ipairs(all) do item.isNew = nil end
            end
            """);
        Open();
        Compare("a new login", () =>
        {
            lobby.LogInAgain();
            Open();
        });
        Assert.True(
            differences.Count == 0, $"Open panels (-) differ from reopened ones (+):\n{string.Join('\n', differences)}");

        void Open()
        {
            LobbyRig.Run($"{Modules}Panels.open({screen})");
            lobby.WaitUntil(static () => CSharpCallLuaPort.Instance.IsCurScenePrepaired()
                && LobbyRig.IsShown(CSharpCallLuaPort.Instance.GetCurrSceneId()));
            LobbyRig.Run(Modules + windows);
        }

        void Compare(string change, Action reopen)
        {
            var texts = Read();
            reopen();
            var newTexts = Read();
            foreach (var (panel, text) in texts)
            {
                string[] changedLines = [.. LobbyRig.FindDifferences(text, newTexts[panel])];
                if (changedLines.Length > 0)
                {
                    differences.Add($"{panel} after {change}:\n{string.Join('\n', changedLines)}");
                }
            }
        }

        Dictionary<PanelIdEnum, string[]> Read()
        {
            WaitForServer();
            return LobbyRig.ScriptPanelIds.Where(LobbyRig.IsShown).Select(static id => (PanelIdEnum)id)
                .Where(static panel => panel != PanelIdEnum.MiniChat) // other players may write at any time
                .ToDictionary(static panel => panel, static panel => LobbyRig.Read(panel).Split('\n'));
        }

        void WaitForServer()
        {
            // Replies may cause further requests, and those for attributes don't count as waiting. So ask several times: each of
            // these replies follows all that the server has already sent.
            for (var i = 0; i < 5; i++)
            {
                WaitForReplies(frameCount: 2);
                LobbyRig.Run(Modules + "Net.send('C2SGetTeamInfo')");
            }

            WaitForReplies(frameCount: 60); // numbers count to their new values
        }

        void WaitForReplies(int frameCount)
        {
            var frames = 0;
            lobby.WaitUntil(() => (frames = NetworkManager.Instance.IsWaitingNetMsg() ? 0 : frames + 1) == frameCount);
        }
    }
}
