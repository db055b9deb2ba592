/*
 * Checks how requests of the scripts meet their replies when the server falls silent, when several
 * are under way at once, and when the server rejects something. The first two tests send through
 * the Lua module Core/Net to the local server, whereas the last puts finished messages into the
 * client's own queue. Results are read from panels, from a global Lua table or from the error log.
 */
using PB;

namespace FleetClient.Tests.Lobby;

/// <summary>Requests of the scripts to the server, also after a lost connection.</summary>
public sealed class NetTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>The server ends after saving a purchase, before its reply. Then the player opens a panel.</summary>
    [Fact]
    public void RestartedServerSendsWhatTheClientHasMissed()
    {
        var server = lobby.Local.Game;
        // The order is carried out, but the client hears nothing of it. This has to be set before
        // the order is sent.
        lobby.SilenceServerAfter(ProtoIdDefine.PAY_SUBMIT_ORDER);
        LobbyRig.Run("require('Core/Net').send('C2SPaySubmitOrder', { goodsId = 1 })");
        lobby.WaitUntil(() => server.Faults.IsSilent);
        // The panel's own request also stays unanswered while the server is silent, so its rank
        // can be filled only after the reconnection.
        UIManagerCS.Instance.OpenLua((int)PanelIdEnum.Arena, []);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Arena));

        // The server must be able to answer again before its sessions are cleared, or the client's
        // new login would get no reply.
        server.Faults.IsSilent = false;
        lobby.ClearServerSessions();
        // A new player has 600 alloy. The amount of 2100 thus includes the purchase, although its
        // reply was lost.
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Home, "txtAlloy").Text == "2100");
        lobby.WaitUntil(static () => LobbyRig.Find<TextCus>(PanelIdEnum.Arena, "txtRank").Text != "");
    }

    /// <summary>Players may click several ships or mails before the first reply has arrived.</summary>
    [Fact]
    public void ConcurrentRequestsGetTheirOwnReplies()
    {
        // Each callback writes the id it asked for beside the id in its reply, so a mix-up would
        // show as "1=2". The fourth request is refused and must reach its own failure callback.
        // The expected text also fixes the order.
        LobbyRig.Run("""
            local Net = require("Core/Net")
            Replies = { text = "" }
            for id = 1, 4 do
              Net.ask("C2SSpaceshipNextLevelAttrs", { spaceshipId = id },
                function(reply) Replies.text = Replies.text .. id .. "=" .. reply.spaceshipId .. " " end,
                function() Replies.text = Replies.text .. id .. " refused" end)
            end
            """);
        lobby.WaitUntil(static () => LobbyRig.Global("Replies").Get<string>("text") == "1=1 2=2 3=3 4 refused");
    }

    /// <summary>
    /// Feeds the same kind of message to the client twice. Only its type decides whether the text
    /// goes to the log or into a dialog.
    /// </summary>
    [Fact]
    public void RejectionLevelDecidesBetweenLogAndDialog()
    {
        static void RaiseError(ResultType type, string message) => NetworkManager.Instance.AddNetMsg(new NetMsg(
            0, ProtoIdDefine.COMMON_RESULT, ProtobufNetUtil.Serialize(new S2CResult { type = type, message = message })));

        RaiseError(ResultType.ERR_LEVEL_LOG, "for the log");
        // A logged error would fail the test, so the expected one has to be taken out of the log.
        lobby.WaitUntil(() => lobby.TakeError("for the log"));
        RaiseError(ResultType.ERR_LEVEL_DIALOG, "维护");
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.BoxMsg));
        Assert.Equal("维护", LobbyRig.Find<TextCus>(PanelIdEnum.BoxMsg, "txtAsk").Text);
    }
}
