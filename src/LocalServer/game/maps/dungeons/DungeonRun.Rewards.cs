using PB;

namespace FleetClient.LocalServer;

// Rewards for victories, and the end of the run.
internal sealed partial class DungeonRun
{
    /// <summary>Seconds from the victory to the end of the run, to show the last enemy's explosion.</summary>
    private const int VictoryDelay = 4;

    public void OnFleetDestroyed(MapFleet loser, MapFleet winner)
    {
        var guard = MapTables.FindElement(loser.Record.npcDefineId);
        if (guard is not null && Find(winner.Record.roleId) is (var team, var winnerPlayer))
        {
            GiveKillReward(team, winnerPlayer, winner, guard);
        }

        // Without a boss, all guards must be destroyed.
        if (loser.IsGuard && (guard?.tab == MapSimulation.Boss || !record.Map.Fleets.Exists(static fleet => fleet.IsGuard)))
        {
            record.WinnerId = record.IsWon ? record.WinnerId : winner.Record.teamId;
            (record.IsWon, record.EndTime) = (true, Math.Min(record.EndTime, Map.Second + VictoryDelay));
        }
        else if (!loser.IsGuard && Find(loser.Record.roleId) is (var losingTeam, var member))
        {
            RecordFleetResult(member, loser);
            EndIfBeaten(losingTeam);
        }
    }

    /// <summary>
    /// Ends the run for a team whose remaining players have no fleet left. A run that is won ends by itself, after the last
    /// explosion.
    /// </summary>
    private void EndIfBeaten(DungeonTeam team)
    {
        if (!record.IsWon && !team.Players.Exists(player =>
            player.Over == 0 && (GetFleets(player).Any() || GetFleetSlots(player).Exists(static slot => slot.isValid))))
        {
            team.Players.ForEach(player => EndForPlayer(player, DungeonOverReason.NO_ONE));
        }
    }

    /// <summary>
    /// Ends the run for one player. After a victory, fleets that are still out return with their cargo; otherwise
    /// that cargo is lost.
    /// </summary>
    public void EndForPlayer(DungeonPlayer player, DungeonOverReason reason)
    {
        // Guards that team mates have beaten count, too: they may decide the run.
        ApplyShownFights(GetFleets(player).Concat(Map.Fleets.Where(static fleet => fleet is { IsGuard: true, Points: 0 })));
        if (player.Over != 0)
        {
            return;
        }

        var team = Find(player.AccountId)!.Value.Team;
        if (record.IsWon)
        {
            // The protocol has no reason for the victory of an enemy team.
            var hasWon = record.WinnerId == team.Info.teamId;
            reason = hasWon ? DungeonOverReason.GAME_OVER : DungeonOverReason.GM_OVER;
        }

        foreach (var fleet in GetFleets(player).ToList())
        {
            Map.Remove(fleet, MapUpdateType.FLEET_REMOVE_ON_EXIT);
            if (record.IsWon)
            {
                OnFleetReturned(fleet);
            }
            else
            {
                RecordFleetResult(player, fleet);
            }
        }

        (player.Over, MustSaveImmediately) = (reason, true);
        if (team.Players.TrueForAll(static member => member.Over != 0))
        {
            server.Teams.Disband(team.Info);
        }

        ReportFinishedPlayers();
        Push(player, ProtoIdDefine.DUNGEON_OVER, CreateEndMessage(player));
    }

    /// <summary>
    /// Applies the results of fights that clients are still showing, because the run may end before the show does.
    /// </summary>
    private void ApplyShownFights(IEnumerable<MapFleet> fleets) => fleets.ToList().ForEach(Map.ApplyShownFight);

    /// <summary>Passes the results of players who have finished to the campaign, unless it has already saved them.</summary>
    public void ReportFinishedPlayers()
    {
        foreach (var player in record.Players.Where(static player => player is { Over: not 0, IsConcluded: false }))
        {
            player.IsConcluded = OnPlayerFinished?.Invoke(player) ?? true;
            MustSaveImmediately |= player.IsConcluded;
        }
    }

    public S2CDungeonOver CreateEndMessage(DungeonPlayer player) => new()
    {
        awards = GetTeamGoods(player.AccountId), dungeonCoin = player.Coins, teamType = TeamTypeId, reason = player.Over,
        reprisalGalaxyId = record.GalaxyId,
    };

    /// <summary>Cargo that each member of the player's team has brought home so far.</summary>
    public List<DungeonTeamSettleAwards> GetTeamGoods(long accountId) =>
    [
        .. Find(accountId)!.Value.Team.Players.Select(static member => new DungeonTeamSettleAwards
        {
            roleId = member.AccountId, name = member.Name, itemIds = member.Goods,
        }),
    ];

    /// <summary>Pays a player for the run. Repeated calls return the same result but pay nothing more.</summary>
    public S2CSettle PayRewards(Player session)
    {
        var member = Find(session.AccountId)!.Value.Player;
        if (member.Over == 0)
        {
            throw new RequestRejectedException("远征尚未结束。");
        }

        var paidRuns = session.GetData<PaidRuns>();
        var settlement = new S2CSettle
        {
            id = record.Id, defineId = record.DungeonId, escapeSeconds = Map.Second - record.BeginTime,
            fleetStatus = member.Fleets, dungeonCoin = member.Coins, teamType = TeamTypeId, reprisalGalaxyId = record.GalaxyId,
            awards =
            [
                .. member.Goods.CountBy(static item => item).Select(static goods => new DungeonSettleAwards
                {
                    itemId = goods.Key,
                    awards = { new AwardItem { id = goods.Key, num = goods.Value * MapTables.Ore(goods.Key).num } },
                }),
                .. member.Awards.Select(static award => new DungeonSettleAwards { itemId = award.id, awards = { award } }),
            ],
        };

        // Saved together with the rewards, so that they are paid exactly once, even if the program ends in between.
        if (paidRuns.Last != record.Id)
        {
            paidRuns.Last = record.Id;
            Bag.GiveCurrency(session, [.. settlement.awards.SelectMany(static goods => goods.awards)]);
            if (member.Over == DungeonOverReason.GAME_OVER)
            {
                Fights.GiveNewestMissionExp(session);
            }

            session.SaveOrThrow(); // before the run marks the player as paid
        }

        (member.IsPaid, MustSaveImmediately) = (true, true);
        return settlement;
    }

    private int TeamTypeId => (int)(record.GalaxyId == 0 ? TeamType.DUNGEON : TeamType.REPRISAL);

    private void GiveKillReward(DungeonTeam team, DungeonPlayer winnerPlayer, MapFleet winner, MapTables.ElementRow guard)
    {
        var awards = guard.firstKillReward.Select(static award => new AwardItem { id = award[0], num = award[1] }).ToList();
        team.Players.ForEach(player => player.Awards.AddRange(awards));
        winnerPlayer.Coins += guard.battleCoin;
        Push(winnerPlayer, ProtoIdDefine.DUNGEON_FLOAT_REWARDS, new S2CFloatRewards
        {
            fleetEntityId = winner.Id, awards = awards, coin = guard.battleCoin,
        });
        SendCoins(winnerPlayer, winner, guard.battleCoin);
    }

    private void SendCoins(DungeonPlayer player, MapFleet fleet, int coinChange) =>
        Push(player, ProtoIdDefine.DUNGEON_PUSH_DUNGEON_COIN_COUNT, new S2CUpdateDungeonCoin
        {
            fleetEntityId = fleet.Id, addCount = coinChange, dungeonCoin = player.Coins,
        });

    /// <summary>Remembers for which runs a player was paid. Saved with the player.</summary>
    private sealed class PaidRuns
    {
        /// <summary>Id of the run that was paid last. Later runs may have lower ids, if the clock was set back.</summary>
        public long Last;
    }
}
