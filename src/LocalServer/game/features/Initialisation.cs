using PB;

namespace FleetClient.LocalServer;

/// <summary>Confirms that the client is ready for messages of every kind.</summary>
internal sealed class Initialisation : IGameFeature
{
    public void Join(GameServer server) => server.Answer<C2SInitialized, S2CInitialized>(
        ProtoIdDefine.LOGIN_INITIALIZED, (_, _) => new S2CInitialized());
}
