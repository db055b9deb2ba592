/*
 * Builds a column of toggles and buttons that change the running game server, so that the client's
 * reactions can be watched. The toggles set a fault while on and restore the normal value when
 * off; the buttons act once. Code here that touches the server's players goes through
 * RunUnderLock, while the fault settings are assigned directly.
 */
using FleetClient.LocalServer;
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>Toggles that simulate server and network faults.</summary>
internal sealed class ServerPanel : Component
{
    /// <summary>
    /// Share of frames hit while damage or loss is on, matching the 30 % in the captions; 0 turns
    /// the fault off.
    /// </summary>
    private const double FaultProbability = 0.3;

    public void Begin(GameServer server)
    {
        var faults = server.Faults;
        var column = UiKit.Column(this, spacing: 12f);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        UiKit.Text(column, "Server 服务器", UiTheme.TitleSize);
        AddFaultToggle(column, "No replies 沉默", isOn => faults.IsSilent = isOn);
        AddFaultToggle(column, "Delay 延迟 1 s", isOn => faults.Delay = TimeSpan.FromSeconds(isOn ? 1 : 0));
        AddFaultToggle(column, "Split frames 分段", isOn => faults.SplitsFrames = isOn);
        AddFaultToggle(column, "Corrupt 损坏 30 %", isOn => faults.Damage = isOn ? FaultProbability : 0);
        AddFaultToggle(column, "Loss 丢失 30 %", isOn => faults.PacketLossRate = isOn ? FaultProbability : 0);
        AddFaultToggle(column, "Server down 关闭", isOn => server.IsOpen = !isOn);
        // A capacity of 0 leaves no room for any player; switching off sets int.MaxValue, not the
        // earlier capacity.
        AddFaultToggle(
            column, "Server full 满员", isOn => server.RunUnderLock(() => server.Players.Capacity = isOn ? 0 : int.MaxValue));

        UiKit.Button(column, "Disconnect 断线", server.DropConnections, UiTheme.Warning);
        UiKit.Button(column, "Restart server 重启", () => server.RunUnderLock(server.Players.EndAllSessions), UiTheme.Warning);
        UiKit.Button(column, "Kick 踢下线", () => server.RunUnderLock(() => KickAllPlayers(server)), UiTheme.Enemy);
    }

    private static void AddFaultToggle(ColumnLayout column, string text, Action<bool> changed) =>
        UiKit.Toggle(column, text).ValueChanged += changed;

    private static void KickAllPlayers(GameServer server)
    {
        // The loop runs over a copy, because removing a player from the collection during
        // enumeration could break the loop.
        foreach (var player in server.Players.All.ToList())
        {
            server.Kick(player, KickReason.KICK_BY_GM);
        }
    }
}
