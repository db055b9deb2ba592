using PB;

namespace FleetClient.LocalServer;

// Payments: for victories and cargo at once, for the war itself after the player has seen its end.
internal abstract partial class LegionWar
{
    /// <summary>Rewards of the earliest war that the player hasn't collected; null if there are none.</summary>
    public LegionPay? FindPay(long accountId) => Record.Unpaid.Find(pay => pay.AccountId == accountId);

    /// <summary>Pays a player for a finished war, only once.</summary>
    public LegionPay Pay(Player player)
    {
        var pay = FindPay(player.AccountId) ?? throw new RequestRejectedException("没有可领取的奖励。");
        if (Give(player, pay.Id, [.. pay.Settled.bossKillRewards, .. pay.Settled.legionRewards, .. pay.Settled.taskRewards]))
        {
            if (pay.Verdict == LegionVerdict.Victory)
            {
                Prizes.CountVictory(player, name);
            }

            player.SaveFirst(); // before the war deletes the reward
        }

        Record.Unpaid.Remove(pay);
        IsUrgent = true;
        return pay;
    }

    protected static List<AwardItem> AwardsOf(int[][] rows) =>
        [.. rows.Select(static award => new AwardItem { id = award[0], num = award[1] })];

    /// <summary>What the player gets for cargo.</summary>
    private static List<AwardItem> ValueOf(List<int> goods) =>
    [
        .. goods.CountBy(static item => item).Select(static goods =>
            new AwardItem { id = goods.Key, num = goods.Value * MapTables.Ore(goods.Key).num }),
    ];

    /// <summary>Creates a payment id. Ids keep increasing, even in later wars.</summary>
    private long NextPayment() => Record.LastPayment = Math.Max(Record.LastPayment + 1, Now);

    /// <summary>Assigns ids to payments that are due. They must be saved with the war before anything is paid.</summary>
    private void PreparePayments() => Record.Players.FindAll(static player => player is { IsOwed: true, Payment: 0 })
        .ForEach(player => player.Payment = NextPayment());

    /// <summary>
    /// Makes all payments that are saved as due, and tells the players. A failed payment is repeated after the next save.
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

                var (protoId, body) = RewardsMessage(player.FleetId, awards, player.Devote);
                session.PushBytes(protoId, body);
            }

            (player.Awards, player.Goods, player.Payment) = ([], [], 0);
        }
    }

    /// <summary>
    /// Makes a payment, unless the player already got it. Its id is saved together with the rewards, so that they are paid
    /// exactly once, even if the program ends in between.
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

    /// <summary>Remembers which payments a player has received. Saved with the player.</summary>
    private sealed class PaidWars
    {
        /// <summary>Id of the latest payment, for each kind of war.</summary>
        public Dictionary<string, long> Last = [];
    }
}
