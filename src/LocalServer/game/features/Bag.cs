using PB;

namespace FleetClient.LocalServer;

/// <summary>What players own of ships, devices, captains and money. Rewards go through here.</summary>
internal sealed class Bag : IGameFeature
{
    public void Join(GameServer server) =>
        server.AtLogin(static (player, login) => login.bagInfo = player.Own<BagInfo>());

    /// <summary>Adds rewards to what the player has, and tells the client the new amounts.</summary>
    public static void Give(Player player, List<AwardItem> awards)
    {
        var owned = player.Own<BagInfo>().currency;
        var changed = new S2CUpdateCurrencies();
        foreach (var award in awards)
        {
            var currency = owned.Find(known => known.defineId == award.id);
            if (currency is null)
            {
                owned.Add(currency = new Currency { defineId = award.id });
            }

            currency.num = (int)Math.Clamp((long)currency.num + award.num, 0, int.MaxValue);
            changed.currency.Add(currency);
        }

        if (changed.currency.Count > 0)
        {
            player.Push(ProtoIdDefine.CURRENCY_UPDATE_CURRENCIES, changed);
        }
    }
}
