/*
 * Settles the outcome of fights in a war and pays the players at its end. Lose takes each
 * destroyed fleet: a player's goes into repair, while a guard earns rewards through Reward and may
 * hand its galaxy to the players. Awards, points and goods pile up on the war's players until End
 * turns them into one Unpaid entry each. Pay later hands out such an entry and removes it.
 */
using PB;

namespace FleetClient.LocalServer;

// What victories bring, and how the war ends.
internal abstract partial class LegionWar
{
    public void Fight(MapRun map, MapFleet left, MapFleet right) => server.FleetFights.Fight(map, left, right);

    public void Lose(LegionGalaxy galaxy, MapFleet loser, MapFleet? winner)
    {
        IsUrgent = true;
        if (!loser.IsGuard)
        {
            // Keyed by the fleet's index, not its entity id. The owner must be among the war's
            // players, or this throws.
            FindPlayer(loser.Record.roleId)!.Fallen[loser.Record.fleetIndex] = Second + LegionContent.Of.repairTime;
            Forget(galaxy, loser);
            return;
        }

        // Without a winner nobody is rewarded, but the galaxy can still be captured below.
        // Rewarding comes first because End copies points and ranks, so points added after it
        // would be missing.
        if (winner is not null && MapTables.Element(loser.Record.npcDefineId) is { } guard)
        {
            Reward(winner, guard);
        }

        if (loser.IsGarrison && !galaxy.Map.HasGarrison(loser.FortressId))
        {
            galaxy.Take(LegionContent.Of.own);
            TellGalaxies(MapUpdateType.BIGMAP_NPC_DEAD, galaxy);
            Win(galaxy);
        }
        else
        {
            TellGalaxies(MapUpdateType.BIGMAP_NPC_DEAD, galaxy);
        }
    }

    /// <summary>The first war that a player has to be told the end of, and paid for.</summary>
    public LegionPay? FindPay(long accountId) => Record.Unpaid.Find(pay => pay.AccountId == accountId);

    /// <summary>Pays a player for a war, once.</summary>
    public S2CLDSettle Pay(Player player)
    {
        var pay = FindPay(player.AccountId) ?? throw new Refusal("没有可领取的奖励。");
        var paid = player.Own<PaidWars>();

        // Kept together with what he gets, so that he gets it once, whatever ends the program in between.
        if (paid.Last.GetValueOrDefault(name) < pay.Id)
        {
            // Ids must be paid in ascending order: after 5 is noted, 4 would count as paid.
            // FindPay ensures this by returning the oldest entry, as End appends.
            paid.Last[name] = pay.Id;
            Bag.Give(player, [.. pay.Settled.bossKillRewards, .. pay.Settled.legionRewards, .. pay.Settled.taskRewards]);
            player.SaveFirst(); // before the war forgets him
        }

        // Also reached if the id was already paid, so an entry left over after an interruption
        // disappears without a second payment.
        Record.Unpaid.Remove(pay);
        IsUrgent = true;
        return pay.Settled;
    }

    /// <summary>Ends the war. All fleets come home with what they have.</summary>
    protected void End(bool isWon)
    {
        // Must run before the travellers are cleared and the goods are counted, or cargo in flight
        // would be lost.
        foreach (var fleet in AllFleets())
        {
            Unload(fleet);
        }

        (Record.IsUnderWay, IsUrgent) = (false, true);
        Record.Travellers.Clear();
        // Ties keep their order in the list and get different ranks: 30, 30 and 10 points give
        // ranks 1, 2 and 3.
        var ranks = Record.Players.OrderByDescending(static player => player.Devote).ToList();
        foreach (var player in ranks)
        {
            // Equal goods are merged: three pieces of an item whose ore row has num 50 become one
            // award of 150.
            Record.Unpaid.Add(new LegionPay
            {
                Id = Record.Id, AccountId = player.AccountId, IsWon = isWon, Settled = new S2CLDSettle
                {
                    bossKillRewards = player.Awards, devote = player.Devote, rank = ranks.IndexOf(player) + 1,
                    legionRewards = Awards(isWon ? LegionContent.Of.victory : LegionContent.Of.defeat),
                    legionDevote = ranks.Sum(static one => one.Devote), beginTimestamp = Record.BeginTime,
                    endTimeStamp = Second, taskRewards =
                    [
                        .. player.Goods.CountBy(static item => item).Select(static goods =>
                            new AwardItem { id = goods.Key, num = goods.Value * MapTables.Ore(goods.Key).num }),
                    ],
                },
            });
        }

        galaxies.Clear();
        var onlookers = watchers.Values.Where(static watcher => watcher.Viewer.Looking is not null).Select(static watcher => watcher.Viewer.AccountId);
        // Union drops duplicates, so a participant who is also looking on is told once.
        foreach (var accountId in ranks.Select(static player => player.AccountId).Union(onlookers))
        {
            if (server.Players.Find(accountId) is { } player)
            {
                PushEnd(player, FindPay(accountId));
            }
        }
    }

    /// <summary>
    /// Each row holds id and amount: [5, 20] becomes 20 of item 5.
    /// </summary>
    private static List<AwardItem> Awards(int[][] rows) =>
        [.. rows.Select(static award => new AwardItem { id = award[0], num = award[1] })];

    private void Reward(MapFleet winner, MapTables.ElementRow guard)
    {
        var awards = Awards(guard.firstKillReward);
        Record.Players.ForEach(player => player.Awards.AddRange(awards));
        // Only the winner's owner gets points; if he isn't among the war's players, the others
        // still keep their awards.
        if (FindPlayer(winner.Record.roleId) is { } victor)
        {
            victor.Devote += guard.battleCoin;
            var news = FloatRewards(winner.Id, awards, guard.battleCoin);
            server.Players.Find(victor.AccountId)?.PushBytes(news.ProtoId, news.Body);
        }
    }

    /// <summary>Kept with a player.</summary>
    private sealed class PaidWars
    {
        /// <summary>The newest war of each kind that he was paid for.</summary>
        public Dictionary<string, long> Last = [];
    }
}
