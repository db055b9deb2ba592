namespace FleetClient.LocalServer;

/// <summary>Registers the message handlers of a war, which is updated to the current time before each request.</summary>
internal sealed class LegionMessageHandlers(GameServer server, LegionWar war)
{
    /// <summary>
    /// Connects the war to the server's events, and tells players at login about rewards that they haven't collected.
    /// </summary>
    public void RegisterEvents()
    {
        server.Ticked += war.Tick;
        server.Closing += war.Save;
        server.AddLoginHandler((player, _) =>
        {
            if (war.FindUnpaidReward(player.AccountId) is { } reward)
            {
                war.PushEnd(player, reward);
            }
        });
    }

    public void HandleRequest<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply> handler)
        where TReply : class => server.HandleRequest<TRequest, TReply>(protoId, (player, request) =>
        {
            war.Tick(GameServer.Now);
            var reply = handler(player, request);
            war.SaveIfUrgent();
            return reply;
        });

    /// <summary>Registers a handler for an order to a fleet. Only the fleet's owner can give it.</summary>
    public void HandleFleetOrder<TRequest, TReply>(
        int protoId, Func<TRequest, int> getFleetId, Func<LegionGalaxy, MapFleet, TRequest, TReply> handler)
        where TReply : class => HandleRequest<TRequest, TReply>(protoId, (player, request) =>
        {
            var (galaxy, fleet) = war.GetOwnFleet(player.AccountId, getFleetId(request));
            return handler(galaxy, fleet, request);
        });
}
