/*
 * Redeems a login key and, on success, binds the session to the key's player through
 * Gate.AssignPlayer before the reply is sent.
 */
using Orv;

namespace FleetClient.LocalServer;

[MessageHandler]
internal sealed class C2G_LoginGateHandler : AMHandler<C2G_LoginGate>
{
    protected override async OrvTask Run(Session session, C2G_LoginGate message)
    {
        var gate = session.DomainScene()!.GetComponent<Gate>()!;
        var reply = new G2C_LoginGate { RpcId = message.RpcId };
        // The gate id is compared first, so a request for another gate doesn't use up the key.
        if (message.GateId == gate.Id && gate.Keys.UseKey(message.Key) is { } playerId)
        {
            gate.AssignPlayer(session, playerId);
            reply.PlayerId = playerId;
        }
        else
        {
            reply.Error = RejectedRequest.ErrorCode;
            reply.Message = PlayerLanguage.CombineLanguages(
                "登录凭证已失效，请重新登录。", "This key no longer opens the gate. Please log in again.");
        }

        session.Reply(reply);
        await OrvTask.CompletedTask;
    }
}
