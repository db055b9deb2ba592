using PB;

namespace FleetClient.LocalServer;

// Fights that players leave by closing the game: they count as lost, and the players hear of it when they come back.
internal sealed partial class Arena
{
    /// <summary>Notes that a fight has begun, or has ended without a result. One with a result says so itself.</summary>
    public static void Note(Player player, bool isFighting) => player.Own<ArenaRecord>().IsFighting = isFighting;

    /// <summary>The player isn't there to see what it has cost. A draw costs nothing.</summary>
    public static void TellLater(Player player, OnlineArenaFightResult result) =>
        player.Own<ArenaRecord>().Untold = result.upScore < 0 ? result.upScore : null;

    /// <summary>
    /// To be called when a client is ready. Settles the fight that its player has left, and answers whether there was one.
    /// </summary>
    public static bool SettleLeft(Player player)
    {
        var (record, search) = (player.Own<ArenaRecord>(), player.Get<Search>());
        var hasLeft = record.IsFighting && !search.IsIn;
        search.IsIn = true;
        if (hasLeft)
        {
            TellLater(player, Settle(player, BattleResultTypeEnum.Failure));
        }

        if (record.Untold is { } change)
        {
            record.Untold = null;
            Mails.Send(
                player, PlayersLanguage.Both("竞技场", "The arena"),
                PlayersLanguage.Both("中途离开的战斗判负", "The fight you left counts as lost"),
                PlayersLanguage.Both(
                    $"您在战斗结束前离开了竞技场，这一场判负：失去 {-change} 分，现有 {record.Points} 分。",
                    "You left the arena before the fight was over, so it counts as a defeat. "
                    + $"It cost you {-change} points and leaves you {record.Points}."));
        }

        return hasLeft;
    }
}
