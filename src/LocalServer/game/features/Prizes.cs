using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Ships, captains and devices that each player can win once. Prizes.json lists them, and where they are won.
/// </summary>
internal sealed class Prizes : IGameFeature
{
    private static readonly List<PrizeRow> rows = ServerContent.Read<List<PrizeRow>>("Prizes");

    /// <summary>Names by id. Ships, captains and devices never have the same id.</summary>
    private static readonly Lazy<Dictionary<int, string>> prizeNames = new(static () =>
        ((string[])["Spaceship", "Captain", "Device"]).SelectMany(ServerContent.Read<List<NameRow>>)
            .ToDictionary(static row => row.spaceShipId + row.captainId + row.deviceId, static row => row.name));

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, _) =>
        {
            // Versions without the record have already given the prizes of missions, and no others.
            var bag = player.GetData<BagInfo>();
            player.GetData<PrizeRecord>().Received.AddRange(FindDuePrizes(player)
                .Where(row => row.place == "mission" && OwnsItem(bag, row.Id)).Select(static row => row.Id));

            // Prizes may have been added since the player's victories.
            if (GiveWonPrizes(player) is { Count: > 0 } latePrizes)
            {
                Mails.Send(
                    player, PlayerLanguage.CombineLanguages("舰队司令部", "Fleet Command"),
                    PlayerLanguage.CombineLanguages("往日胜利的奖励", "For your earlier victories"),
                    PlayerLanguage.CombineLanguages("以下奖励已在船坞等候您：", "These now wait for you in the dock:")
                        + string.Concat(latePrizes.Select(static prize => $"\n{prizeNames.Value[prize.Id]}"))
                        + PlayerLanguage.CombineLanguages(CreateDockLink("前往船坞"), CreateDockLink("Go to the dock")));
            }
        });
        server.RequestHandled += static (player, _) => GiveWonPrizes(player);
    }

    /// <summary>Counts a victory in a war, for the prizes that need one.</summary>
    /// <param name="warName">Name of the war in Prizes.json.</param>
    public static void CountVictory(Player player, string warName)
    {
        var victories = player.GetData<PrizeRecord>().Victories;
        victories[warName] = victories.GetValueOrDefault(warName) + 1;
    }

    /// <summary>Gives a player the prizes of a mission, whether or not it was won.</summary>
    public static void GiveMissionPrizes(Player player, int missionId) =>
        rows.FindAll(row => row.place == "mission" && row.goal == missionId).ForEach(row => GivePrize(player, row));

    /// <summary>Gives the player all prizes that are won but not yet received, and returns them.</summary>
    private static List<PrizeRow> GiveWonPrizes(Player player)
    {
        var duePrizes = FindDuePrizes(player);
        duePrizes.ForEach(row => GivePrize(player, row));
        return duePrizes;
    }

    private static List<PrizeRow> FindDuePrizes(Player player)
    {
        var receivedIds = player.GetData<PrizeRecord>().Received;
        return rows.FindAll(row => !receivedIds.Contains(row.Id) && IsWon(player, row));
    }

    private static void GivePrize(Player player, PrizeRow row)
    {
        player.GetData<PrizeRecord>().Received.Add(row.Id);
        if (row.ship is { } ship)
        {
            Bag.GiveShip(player, ship);
        }
        else if (row.device is { } device)
        {
            Bag.GiveDevice(player, device);
        }
        else
        {
            Bag.GiveCaptain(player, row.captain);
        }
    }

    private static string CreateDockLink(string text) => $"\n\n<link={{1,4}}><color=#4FC8FF><u>{text}</u></color></link>";

    private static bool IsWon(Player player, PrizeRow row) => row.place switch
    {
        "mission" => player.GetData<S2CGalaxyUpdateMissions>().missionInfo.Exists(info =>
            info.missionId == row.goal && info.state == (int)GalaxyMissionState.GMS_Done),
        "level" => player.GetData<RoleInfo>().level >= row.goal,
        "galaxy" => player.GetData<ReprisalProgress>().Find(row.goal) is { pass: true },
        "arena" => Arena.GetScore(player) >= row.goal,
        var warName => player.GetData<PrizeRecord>().Victories.GetValueOrDefault(warName) >= row.goal,
    };

    private static bool OwnsItem(BagInfo bag, int id) => bag.spaceship.Exists(ship => ship.defineId == id)
        || bag.device.Exists(device => device.defineId == id) || bag.captain.Exists(captain => captain.id == id);

    /// <summary>One prize: a ship, a device or a captain.</summary>
    /// <param name="place">mission, level, galaxy (of the Reprisal), arena, or the name of a war.</param>
    /// <param name="goal">Mission or galaxy to win, level or score to reach, or number of victories in the war.</param>
    private sealed record PrizeRow(string place, int goal, Bag.ShipAward? ship, Bag.DeviceAward? device, int captain)
    {
        public int Id => ship?.defineId ?? device?.defineId ?? captain;
    }

    private sealed record NameRow(int spaceShipId, int captainId, int deviceId, string name);

    private sealed class PrizeRecord
    {
        /// <summary>Ids of the ships, captains and devices that the player has won.</summary>
        public List<int> Received = [];

        /// <summary>Number of victories by war.</summary>
        public Dictionary<string, int> Victories = [];
    }
}
