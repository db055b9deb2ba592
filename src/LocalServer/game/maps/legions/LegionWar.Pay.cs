using PB;

namespace FleetClient.LocalServer;

// What players get: for victories and cargo at once, for the war itself when they have seen its end.
internal abstract partial class LegionWar
{
    /// <summary>The first war that a player has to be told the end of, and paid for.</summary>
    public LegionPay? FindPay(long accountId) => Record.Unpaid.Find(pay => pay.AccountId == accountId);

    /// <summary>Pays a player for a war, once.</summary>
    public S2CLDSettle Pay(Player player)
    {
        var pay = FindPay(player.AccountId) ?? throw new Refusal("没有可领取的奖励。");
        if (Give(player, pay.Id, [.. pay.Settled.bossKillRewards, .. pay.Settled.legionRewards, .. pay.Settled.taskRewards]))
        {
            player.SaveFirst(); // before the war forgets him
        }

        Record.Unpaid.Remove(pay);
        IsUrgent = true;
        return pay.Settled;
    }

    protected static List<AwardItem> AwardsOf(int[][] rows) =>
        [.. rows.Select(static award => new AwardItem { id = award[0], num = award[1] })];

    /// <summary>What cargo is worth at home.</summary>
    private static List<AwardItem> ValueOf(List<int> goods) =>
    [
        .. goods.CountBy(static item => item).Select(static goods =>
            new AwardItem { id = goods.Key, num = goods.Value * MapTables.Ore(goods.Key).num }),
    ];

    /// <summary>Later payments have higher numbers, in later wars, too.</summary>
    private long NextPayment() => Record.LastPayment = Math.Max(Record.LastPayment + 1, Now);

    /// <summary>Numbers the payments that are due. What one is for has to be kept before it is made.</summary>
    private void PreparePayments() => Record.Players.FindAll(static player => player is { IsOwed: true, Payment: 0 })
        .ForEach(player => player.Payment = NextPayment());

    /// <summary>
    /// Pays all that is kept to be due, and tells those who get it. What fails is due again with the next change.
    /// </summary>
    private void PayOut()
    {
        foreach (var player in Record.Players.Where(static player => player.Payment != 0))
        {
            var session = server.Players.Visit(player.AccountId);
            List<AwardItem> awards = [.. player.Awards, .. ValueOf(player.Goods)];
            if (Give(session, player.Payment, awards))
            {
                if (!session.Save())
                {
                    continue;
                }

                var (protoId, body) = FloatRewards(player.FleetId, awards, player.Devote);
                session.PushBytes(protoId, body);
            }

            (player.Awards, player.Goods, player.Payment) = ([], [], 0);
        }
    }

    /// <summary>
    /// Gives a player something, unless he has had it. That is kept together with what he gets, so that he gets it once,
    /// whatever ends the program in between.
    /// </summary>
    private bool Give(Player player, long payment, List<AwardItem> awards)
    {
        var paid = player.Own<PaidWars>().Last;
        if (paid.GetValueOrDefault(name) >= payment)
        {
            return false;
        }

        paid[name] = payment;
        Bag.Give(player, awards);
        return true;
    }

    /// <summary>Kept with a player.</summary>
    private sealed class PaidWars
    {
        /// <summary>The last payment that he got, for each kind of war.</summary>
        public Dictionary<string, long> Last = [];
    }
}
