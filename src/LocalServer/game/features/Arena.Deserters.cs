using PB;

namespace FleetClient.LocalServer;

// Arena fights that a player left by closing the game. They count as lost, and the player is told at the next login.
internal sealed partial class Arena
{
    /// <summary>
    /// Records whether a fight counts as lost at the next login. <see cref="UpdateScore"/> resets this.
    /// </summary>
    public static void SetFighting(Player player, bool isFighting) => player.GetData<ArenaRecord>().IsFighting = isFighting;

    /// <summary>
    /// Call before the server closes. Players who are still connected haven't left their fights, even if they close the game
    /// before they reconnect.
    /// </summary>
    public static void SaveConnectedPlayers(IEnumerable<Player> players)
    {
        foreach (var player in players.Where(
            static player => player.Connection is not null && player.GetData<ArenaRecord>().IsFighting))
        {
            SetFighting(player, isFighting: false);
            player.Save();
        }
    }

    /// <summary>
    /// Saves how many points an absent player has lost, to report it at the next login. A draw costs nothing.
    /// </summary>
    public static void SaveLostPoints(Player player, OnlineArenaFightResult result) =>
        player.GetData<ArenaRecord>().Untold = result.upScore < 0 ? result.upScore : null;

    /// <summary>
    /// Call when a client is ready after the login. Counts a fight that the player left as lost, and returns
    /// whether there was one.
    /// </summary>
    public static bool SettleAbandonedFight(Player player)
    {
        var (record, search) = (player.GetData<ArenaRecord>(), player.Get<OpponentSearch>());
        var hasAbandonedFight = record.IsFighting && !search.IsClientReady;
        search.IsClientReady = true;
        if (hasAbandonedFight)
        {
            SaveLostPoints(player, UpdateScore(player, BattleResultTypeEnum.Failure));
        }

        if (record.Untold is { } pointChange)
        {
            record.Untold = null;
            Mails.Send(
                player, PlayerLanguage.CombineLanguages("竞技场", "The arena"),
                PlayerLanguage.CombineLanguages("中途离开的战斗判负", "The fight you left counts as lost"),
                PlayerLanguage.CombineLanguages(
                    $"您在战斗结束前离开了竞技场，这一场判负：失去 {-pointChange} 分，现有 {record.Points} 分。",
                    "You left the arena before the fight was over, so it counts as a defeat. "
                    + $"It cost you {-pointChange} points and leaves you {record.Points}."));
        }

        return hasAbandonedFight;
    }
}
