/*
 * Turns the outcome of fleet fights into lasting results for the war. OnFleetDestroyed either
 * books a player's lost fleet for repair, or credits a guard's defeat and hands the galaxy over
 * once its garrison is gone. EndWar first applies the fights still being shown, which can itself
 * end the war, and then turns what players have earned into entries of State.Unpaid. Those entries
 * are paid only when PayRewards is called for the player.
 */
using PB;

namespace FleetClient.LocalServer;

// Rewards for victories, and the end of the war.
internal abstract partial class LegionWar
{
    /// <summary>Divisor for the rewards of players who have destroyed no fleet.</summary>
    private const int IdleDivisor = 10;

    public void ResolveFight(MapSimulation map, MapFleet left, MapFleet right) =>
        server.FleetFights.ResolveFight(map, left, right);

    public void OnFleetDestroyed(LegionGalaxy galaxy, MapFleet loser, MapFleet winner)
    {
        MustSaveImmediately = true;
        if (!loser.IsGuard)
        {
            // Stores when the repair ends, not the defeat: a defeat at 1000 with a repairTime of
            // 300 gives 1300. SendDestroyedFleets subtracts repairTime again.
            FindPlayer(loser.Record.roleId)!.Fallen[loser.Record.fleetIndex] = loser.Record.fightEndTime + repairTime;
            RemoveOrders(galaxy, loser);
            return;
        }

        if (MapTables.FindElement(loser.Record.npcDefineId) is { } guard)
        {
            GiveKillReward(winner, guard);
        }

        if (loser.IsGarrison && !galaxy.Map.HasGarrison(loser.FortressId))
        {
            // The owner changes before SendGalaxies, which builds its message from the galaxy's
            // current state.
            galaxy.SetOwner(LegionContent.Instance.own);
            var winnerPlayer = server.Players.GetOrLoad(winner.Record.roleId);
            Upgrades.AddExperience(winnerPlayer, LegionContent.Instance.experience * galaxy.Row.galaxyLevel);
            winnerPlayer.Save();
            SendGalaxies(MapUpdateType.BIGMAP_NPC_DEAD, galaxy);
            OnFortressCaptured(galaxy);
        }
        else
        {
            SendGalaxies(MapUpdateType.BIGMAP_NPC_DEAD, galaxy);
        }
    }

    /// <summary>
    /// Applies the results of fights that clients are still showing. A victory among them may end the war.
    /// </summary>
    protected void ApplyShownFights()
    {
        // Iterates over copies, because a victory applied here can end the war and clear the
        // galaxies meanwhile.
        foreach (var map in Galaxies.Select(static galaxy => galaxy.Map).ToList())
        {
            foreach (var fleet in map.Fleets.Where(static fleet => fleet.IsFighting).ToList())
            {
                if (!IsOver)
                {
                    map.ApplyShownFight(fleet);
                }
            }
        }
    }

    /// <summary>Ends the war. All fleets return home with their cargo.</summary>
    /// <param name="rewards">Rewards for each player who has destroyed a fleet. Others get less.</param>
    protected void EndWar(LegionWarResult verdict, List<AwardItem> rewards)
    {
        ApplyShownFights();
        if (IsOver)
        {
            return; // a victory among the shown fights has already ended the war
        }

        foreach (var fleet in GetAllFleets())
        {
            UnloadCargo(fleet);
        }

        (State.IsUnderWay, MustSaveImmediately) = (false, true);
        // Moves by the verdict's distance from a draw, and never drops below zero.
        State.Victories = Math.Max(0, State.Victories + (verdict - LegionWarResult.Draw));
        State.NextTime = State.Players.Count > 0 ? Second + LegionContent.Instance.truceTime : 0;
        State.Travellers.Clear();
        // The sort is stable, so equal scores keep their order but get different ranks: 50, 50 and
        // 10 rank 1, 2 and 3.
        var rankedPlayers = State.Players.OrderByDescending(static player => player.Devote).ToList();
        // Integer division rounds down: 25 becomes 2, and amounts below 10 become 0.
        var idleRewards = rewards.ConvertAll(
            static award => new AwardItem { id = award.id, num = award.num / IdleDivisor });
        foreach (var player in rankedPlayers)
        {
            // Unpaid awards and cargo move into this entry, and the player's lists are replaced
            // afterwards, so MakeDuePayments can't pay them again.
            State.Unpaid.Add(new LegionReward
            {
                Id = CreatePaymentId(), AccountId = player.AccountId, Verdict = verdict, Settled = new S2CLDSettle
                {
                    bossKillRewards = player.Awards, taskRewards = GetCargoAwards(player.Goods),
                    legionRewards = player.Devote > 0 ? rewards : idleRewards,
                    devote = player.Devote, rank = rankedPlayers.IndexOf(player) + 1,
                    legionDevote = rankedPlayers.Sum(static player => player.Devote), beginTimestamp = State.BeginTime,
                    endTimeStamp = Second,
                },
            });
            (player.Awards, player.Goods) = ([], []);
        }

        galaxies.Clear();
        var viewers = watchers.Values.Where(static watcher => watcher.Viewer.Session is not null)
            .Select(static watcher => watcher.Viewer.AccountId);
        // Union drops duplicates, so a participant who is also viewing is told once. Viewers who
        // took no part have no entry from this war.
        foreach (var accountId in rankedPlayers.Select(static player => player.AccountId).Union(viewers))
        {
            if (server.Players.Find(accountId) is { } player)
            {
                PushEnd(player, FindUnpaidReward(accountId));
            }
        }
    }

    private void GiveKillReward(MapFleet winner, MapTables.ElementRow guard)
    {
        // Every player in the war shares the kill reward, but only the winner's owner gains
        // Devote, which decides rank and full rewards in EndWar.
        State.Players.ForEach(player => player.Awards.AddRange(GetRewards(guard.firstKillReward)));
        if (FindPlayer(winner.Record.roleId) is { } winnerPlayer)
        {
            winnerPlayer.Devote += guard.battleCoin;
            winnerPlayer.FleetId = winner.Id;
        }
    }
}
