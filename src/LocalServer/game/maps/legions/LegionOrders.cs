namespace FleetClient.LocalServer;

/// <summary>Registers the message handlers of a war, which is updated to the current time before each request.</summary>
internal sealed class LegionOrders(GameServer server, LegionWar war)
{
    /// <summary>
    /// Connects the war to the server's events, and tells players at login about rewards that they haven't collected.
    /// </summary>
    public void Join()
    {
        server.Ticked += war.Tick;
        server.Closing += war.Save;
        server.AtLogin((player, _) =>
        {
            if (war.FindPay(player.AccountId) is { } pay)
            {
                war.PushEnd(player, pay);
            }
        });
    }

    public void Answer<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply> handler)
        where TReply : class => server.Answer<TRequest, TReply>(protoId, (player, request) =>
        {
            war.Tick(GameServer.Now);
            var reply = handler(player, request);
            war.SaveIfUrgent();
            return reply;
        });

    /// <summary>Registers a handler for an order to a fleet. Only the fleet's owner can give it.</summary>
    public void Command<TRequest, TReply>(
        int protoId, Func<TRequest, int> getFleetId, Func<LegionGalaxy, MapFleet, TRequest, TReply> handler)
        where TReply : class => Answer<TRequest, TReply>(protoId, (player, request) =>
        {
            var (galaxy, fleet) = war.Command(player.AccountId, getFleetId(request));
            return handler(galaxy, fleet, request);
        });
}
