/*
 * Makes the local web and game servers misbehave in a chosen way, so that a client meets a failed
 * login, a slow one or a session that ends early. Each scenario pairs a name and a description
 * with a delegate that receives the servers. Some delegates only set switches that the servers
 * read later; the others subscribe to the game server's ticks or observed frames and act once a
 * player has logged in or been online long enough. These handlers keep their progress in captured
 * variables or in the server itself and are not unsubscribed here, so applying a scenario twice to
 * one server stacks them.
 */
using FleetEngine;
using PB;
using Device = FleetEngine.Device;

namespace FleetClient.LocalServer;

/// <summary>Scenarios for failed or slow logins and for the end of a session.</summary>
internal static class LoginScenarios
{
    private static readonly string maintenance = PlayerLanguage.CombineLanguages(
        "服务器维护中，预计一小时后开放。", "Closed for maintenance. Please come back in an hour.");

    /// <summary>
    /// Building the list changes no server, as the lambdas run only when a scenario is applied.
    /// "expired-login" works indirectly: the login server leaves out the token, and the game server
    /// then turns the login down.
    /// </summary>
    public static IReadOnlyList<StartScenario> All { get; } =
    [
        new("wrong-password", "the login server rejects every password",
            static services => services.Web.Logins.RejectsPasswords = true),
        new("refused", "the login server rejects all logins", static services => services.Web.Logins.RejectsLogins = true),
        new("banned", "the account is banned", static services => services.Web.Logins.BansAccounts = true),
        new("held", "logins are blocked with a maintenance notice",
            static services => services.Web.Logins.BlockingNotice = maintenance),
        new("no-game-server", "the login server names no game server", static services => services.Web.Logins.OmitsServer = true),
        new("closed-server", "the game server is closed", static services => services.Game.IsOpen = false),
        new("expired-login", "the game server rejects the login", static services => services.Web.Logins.OmitsToken = true),
        new("lost-login", "the game server doesn't reply to the login", static services => DropLoginReply(services.Game)),
        new("queue", "the player waits in a login queue for 30 s", static services => SimulateLoginQueue(services.Game)),
        new("kicked", "the game server closes after 30 s",
            static services => KickLater(services.Game, KickReason.SERVER_SHUTDOWN)),
        new("replaced", "another login ends the session after 30 s",
            static services => KickLater(services.Game, KickReason.ACCOUNT_CONFLICT)),
        new("lost-line", "the connection is lost after 30 s, for 8 s", static services => DropConnection(services.Game, null)),
        new("no-network", "the network fails after 30 s, for 8 s",
            static services => DropConnection(services.Game, Reachability.None)),
        new("resumed-battle", "the login resumes a battle", static services => services.Game.ResumedBattleId = 10001),
        new("minor", "a minor's playing time is nearly over", static services => LimitPlayTime(services)),
    ];

    /// <param name="game">
    /// Server that becomes unreachable for some seconds after a player has been online for a while.
    /// </param>
    /// <param name="reachability">Network state that the client detects meanwhile; null for the real state.</param>
    private static void DropConnection(GameServer game, Reachability? reachability)
    {
        const int OnlineTime = 30_000;
        const int OutageTime = 8_000;
        // Stays 0 until the outage begins and is never reset, so the connection drops only once,
        // however long players stay online afterwards.
        var reopenTime = 0L;
        game.Ticked += now =>
        {
            // With a player who started at 1,000, the first tick past 31,000 closes the server. If
            // that tick is 31,010, the first one after 39,010 reopens it. The override is static,
            // so it must go back to null along with the reopening.
            if (reopenTime == 0 && game.Players.All.Any(player => now - player.StartTime > OnlineTime))
            {
                (reopenTime, game.IsOpen, Device.ReachabilityOverride) = (now + OutageTime, false, reachability);
            }
            else if (!game.IsOpen && now > reopenTime)
            {
                (game.IsOpen, Device.ReachabilityOverride) = (true, null);
            }
        };
    }

    private static void LimitPlayTime(LocalServers services)
    {
        const int WarningSeconds = 600;
        services.Web.Proxy.LimitsMinors = true;
        // Allows 630 s in total, so 30 s pass before only 600 s remain.
        services.Game.MinorPlayTime = TimeSpan.FromSeconds(WarningSeconds + 30);
    }

    /// <summary>Ignores all messages until a client has requested the login.</summary>
    private static void DropLoginReply(GameServer game)
    {
        game.Faults.IsSilent = true;
        // The &= makes this a latch: the first login frame clears the flag, and no later frame can
        // set it again.
        game.FrameObserved += frame => game.Faults.IsSilent &= frame.ProtoId != ProtoIdDefine.LOGIN_LOGIN;
    }

    /// <summary>Simulates a login queue that starts moving when a client is in it.</summary>
    private static void SimulateLoginQueue(GameServer game)
    {
        var isClientQueued = false;
        game.Players.PlayersAhead = 60;
        game.FrameObserved += frame => isClientQueued |= frame.ProtoId == ProtoIdDefine.LOGIN_LOGIN;
        // The count stands still until the login frame arrives, then falls by 2 per tick, so 60
        // players are gone after 30 ticks.
        game.Ticked += _ => game.Players.PlayersAhead -= isClientQueued ? 2 : 0;
    }

    private static void KickLater(GameServer game, KickReason reason)
    {
        const int OnlineTime = 30_000;
        game.Ticked += now =>
        {
            // Each player is timed from their own start. ToList takes a copy, so that a kick may
            // change the player collection during the loop.
            foreach (var player in game.Players.All.Where(player => now - player.StartTime > OnlineTime).ToList())
            {
                game.Kick(player, reason);
            }
        };
    }
}
