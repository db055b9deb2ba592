using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Answers the clients' heartbeats with the server time. Clients treat a missing answer as a lost connection.
/// </summary>
internal sealed class HeartBeat : IGameFeature
{
    public void RegisterHandlers(GameServer server) => server.HandleAnonymousRequest<C2SHeartBeat, S2CHeartBeat>(
        ProtoIdDefine.COMMON_HEART_BEAT, (_, _) => new S2CHeartBeat { serverTime = GameServer.Now });
}
