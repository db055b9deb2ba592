/*
 * Answers a ping with the server's current time, under the RpcId of the request.
 */
using Orv;

namespace FleetClient.LocalServer;

[MessageHandler]
internal sealed class C2G_PingHandler : AMHandler<C2G_Ping>
{
    protected override async OrvTask Run(Session session, C2G_Ping message)
    {
        session.Reply(new G2C_Ping { RpcId = message.RpcId, Time = TimeHelper.ServerNow() });
        await OrvTask.CompletedTask;
    }
}
