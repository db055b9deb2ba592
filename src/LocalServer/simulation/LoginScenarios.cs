using FleetEngine;
using PB;
using Device = FleetEngine.Device;

namespace FleetClient.LocalServer;

/// <summary>Scenarios for failed or slow logins and for the end of a session.</summary>
internal static class LoginScenarios
{
    private static readonly string maintenance = PlayerLanguage.CombineLanguages(
        "服务器维护中，预计一小时后开放。", "Closed for maintenance. Please come back in an hour.");

    public static IReadOnlyList<StartScenario> All { get; } =
    [
        new("wrong-password", "the login server rejects every password", static local => local.Web.Logins.IsDoubting = true),
        new("refused", "the login server rejects all logins", static local => local.Web.Logins.IsRefusing = true),
        new("banned", "the account is banned", static local => local.Web.Logins.IsBanning = true),
        new("held", "logins are blocked with a maintenance notice", static local => local.Web.Logins.HoldNotice = maintenance),
        new("no-game-server", "the login server names no game server", static local => local.Web.Logins.HasNoServer = true),
        new("closed-server", "the game server is closed", static local => local.Game.IsOpen = false),
        new("expired-login", "the game server rejects the login", static local => local.Web.Logins.GivesNoToken = true),
        new("lost-login", "the game server doesn't reply to the login", static local => LoseAnswer(local.Game)),
        new("queue", "the player waits in a login queue for 30 s", static local => FormQueue(local.Game)),
        new("kicked", "the game server closes after 30 s", static local => Kick(local.Game, KickReason.SERVER_SHUTDOWN)),
        new("replaced", "another login ends the session after 30 s",
            static local => Kick(local.Game, KickReason.ACCOUNT_CONFLICT)),
        new("lost-line", "the connection is lost after 30 s, for 8 s", static local => DropConnection(local.Game, null)),
        new("no-network", "the network fails after 30 s, for 8 s", static local => DropConnection(local.Game, Reachability.None)),
        new("resumed-battle", "the login resumes a battle", static local => local.Game.ResumedBattle = 10001),
        new("minor", "a minor's playing time is nearly over", static local => LimitTime(local)),
    ];

    /// <param name="game">
    /// Server that becomes unreachable for some seconds after a player has been online for a while.
    /// </param>
    /// <param name="network">Network state that the client detects meanwhile; null for the real state.</param>
    private static void DropConnection(GameServer game, Reachability? network)
    {
        const int Patience = 30_000;
        const int Silence = 8_000;
        var opensAt = 0L;
        game.Ticked += now =>
        {
            if (opensAt == 0 && game.Players.All.Any(player => now - player.Since > Patience))
            {
                (opensAt, game.IsOpen, Device.ReachabilityOverride) = (now + Silence, false, network);
            }
            else if (!game.IsOpen && now > opensAt)
            {
                (game.IsOpen, Device.ReachabilityOverride) = (true, null);
            }
        };
    }

    private static void LimitTime(LocalServices local)
    {
        const int WarningSeconds = 600;
        local.Web.Proxy.GuardsMinors = true;
        local.Game.MinorsTime = TimeSpan.FromSeconds(WarningSeconds + 30);
    }

    /// <summary>Ignores all messages until a client has requested the login.</summary>
    private static void LoseAnswer(GameServer game)
    {
        game.Faults.IsSilent = true;
        game.Seen += frame => game.Faults.IsSilent &= frame.ProtoId != ProtoIdDefine.LOGIN_LOGIN;
    }

    /// <summary>Simulates a login queue that starts moving when a client is in it.</summary>
    private static void FormQueue(GameServer game)
    {
        var isWaitedFor = false;
        game.Players.Ahead = 60;
        game.Seen += frame => isWaitedFor |= frame.ProtoId == ProtoIdDefine.LOGIN_LOGIN;
        game.Ticked += _ => game.Players.Ahead -= isWaitedFor ? 2 : 0;
    }

    private static void Kick(GameServer game, KickReason reason)
    {
        const int Patience = 30_000;
        game.Ticked += now =>
        {
            foreach (var player in game.Players.All.Where(player => now - player.Since > Patience).ToList())
            {
                game.Kick(player, reason);
            }
        };
    }
}
