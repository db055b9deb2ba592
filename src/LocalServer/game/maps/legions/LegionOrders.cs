namespace FleetClient.LocalServer;

/// <summary>Answers what players say in a war, at the time that it is now.</summary>
internal sealed class LegionOrders(GameServer server, LegionWar war)
{
    /// <summary>Has the war go on, and calls players to the pay that they haven't taken.</summary>
    public void Join()
    {
        server.Ticked += war.Tick;
        server.Closing += war.Keep;
        server.AtLogin((player, _) =>
        {
            if (war.FindPay(player.AccountId) is { } pay)
            {
                war.PushEnd(player, pay);
            }
        });
    }

    public void Answer<TRequest, TReply>(int protoId, Func<Player, TRequest, TReply> answer)
        where TReply : class => server.Answer<TRequest, TReply>(protoId, (player, request) =>
        {
            war.Tick(GameServer.Now);
            var reply = answer(player, request);
            war.KeepUrgent();
            return reply;
        });

    /// <summary>The same for an order to a fleet, which only its own player can give.</summary>
    public void Command<TRequest, TReply>(
        int protoId, Func<TRequest, int> fleetOf, Func<LegionGalaxy, MapFleet, TRequest, TReply> obey)
        where TReply : class => Answer<TRequest, TReply>(protoId, (player, request) =>
        {
            var (galaxy, fleet) = war.Command(player.AccountId, fleetOf(request));
            return obey(galaxy, fleet, request);
        });
}
