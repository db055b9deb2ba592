/*
 * Awaits the result of LoginServer.LogIn, success or rejection, and adds the request's RpcId,
 * which LogIn leaves unset.
 */
using Orv;

namespace FleetClient.LocalServer;

[MessageHandler]
internal sealed class C2R_LoginHandler : AMHandler<C2R_Login>
{
    protected override async OrvTask Run(Session session, C2R_Login message)
    {
        var reply = await session.DomainScene()!.GetComponent<LoginServer>()!.LogIn(session, message);
        reply.RpcId = message.RpcId;
        session.Reply(reply);
    }
}
