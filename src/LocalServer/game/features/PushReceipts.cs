using PB;

namespace FleetClient.LocalServer;

/// <summary>Handles the client's acknowledgements of pushes, and repeats pushes that weren't acknowledged.</summary>
internal sealed class PushReceipts : IGameFeature
{
    public void RegisterHandlers(GameServer server)
    {
        server.Handle<C2SPushReply>(ProtoIdDefine.COMMON_PUSH_REPLY, (player, receipt) => player.ConfirmPushes(receipt.index));
        server.Ticked += now =>
        {
            foreach (var player in server.Players.All)
            {
                player.RepeatPushes(now);
            }
        };
    }
}
