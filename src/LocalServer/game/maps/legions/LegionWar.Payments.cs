using PB;

namespace FleetClient.LocalServer;

// Payments: for victories and cargo at once, for the war itself after the player has seen its end.
internal abstract partial class LegionWar
{
    /// <summary>Rewards of the earliest war that the player hasn't collected; null if there are none.</summary>
    public LegionReward? FindUnpaidReward(long accountId) => State.Unpaid.Find(reward => reward.AccountId == accountId);

    /// <summary>Pays a player for a finished war, only once.</summary>
    public LegionReward PayRewards(Player player)
    {
        var reward = FindUnpaidReward(player.AccountId) ?? throw new RequestRejectedException("没有可领取的奖励。");
        if (TryGiveAwards(
            player, reward.Id,
            [.. reward.Settled.bossKillRewards, .. reward.Settled.legionRewards, .. reward.Settled.taskRewards]))
        {
            if (reward.Verdict == LegionWarResult.Victory)
            {
                Prizes.CountVictory(player, warName);
            }

            player.SaveOrThrow(); // before the war deletes the reward
        }

        State.Unpaid.Remove(reward);
        MustSaveImmediately = true;
        return reward;
    }

    protected static List<AwardItem> GetRewards(int[][] rows) =>
        [.. rows.Select(static award => new AwardItem { id = award[0], num = award[1] })];

    /// <summary>What the player gets for cargo.</summary>
    private static List<AwardItem> GetCargoAwards(List<int> goods) =>
    [
        .. goods.CountBy(static item => item).Select(static goods =>
            new AwardItem { id = goods.Key, num = goods.Value * MapTables.Ore(goods.Key).num }),
    ];

    /// <summary>Creates a payment id. Ids keep increasing, even in later wars.</summary>
    private long CreatePaymentId() => State.LastPayment = Math.Max(State.LastPayment + 1, Now);

    /// <summary>Assigns ids to payments that are due. They must be saved with the war before anything is paid.</summary>
    private void PreparePayments() => State.Players.FindAll(static player => player is { IsOwed: true, Payment: 0 })
        .ForEach(player => player.Payment = CreatePaymentId());

    /// <summary>
    /// Makes all payments that are saved as due, and tells the players. A failed payment is repeated after the next save.
    /// </summary>
    private void MakeDuePayments()
    {
        foreach (var player in State.Players.Where(static player => player.Payment != 0))
        {
            var session = server.Players.GetOrLoad(player.AccountId);
            List<AwardItem> awards = [.. player.Awards, .. GetCargoAwards(player.Goods)];
            if (TryGiveAwards(session, player.Payment, awards))
            {
                if (!session.Save())
                {
                    continue;
                }

                var (protoId, body) = CreateRewardsMessage(player.FleetId, awards, player.Devote);
                session.PushBytes(protoId, body);
            }

            (player.Awards, player.Goods, player.Payment) = ([], [], 0);
        }
    }

    /// <summary>
    /// Makes a payment, unless the player already got it. Its id is saved together with the rewards, so that they are paid
    /// exactly once, even if the program ends in between.
    /// </summary>
    private bool TryGiveAwards(Player player, long paymentId, List<AwardItem> awards)
    {
        var lastPayments = player.GetData<PaidWars>().Last;
        if (lastPayments.GetValueOrDefault(warName) >= paymentId)
        {
            return false;
        }

        lastPayments[warName] = paymentId;
        Bag.GiveCurrency(player, awards);
        return true;
    }

    /// <summary>Remembers which payments a player has received. Saved with the player.</summary>
    private sealed class PaidWars
    {
        /// <summary>Id of the latest payment, for each kind of war.</summary>
        public Dictionary<string, long> Last = [];
    }
}
