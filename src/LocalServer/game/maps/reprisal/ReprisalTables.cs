using System.Globalization;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Galaxies of the Reprisal campaign, and the order in which its layers open.</summary>
internal static class ReprisalTables
{
    private const int BossType = 2;

    private static readonly Dictionary<int, GalaxyRow> galaxies =
        ServerContent.Read<List<GalaxyRow>>("ReprisalGalaxy").ToDictionary(static row => row.reprisalGalaxyId);

    public static IEnumerable<GalaxyRow> Galaxies => galaxies.Values;

    public static GalaxyRow? Find(int id) => galaxies.GetValueOrDefault(id);

    /// <summary>Bosses that must be beaten to open the next layer.</summary>
    public static IEnumerable<GalaxyRow> GetBosses(int layer) =>
        Galaxies.Where(row => row.galaxyLayer == layer && row.galaxyType == BossType);

    /// <summary>Whether a layer is open: all bosses of the previous layer are beaten.</summary>
    public static bool IsOpen(int layer, List<int> beatenBosses)
    {
        var previousLayer = Galaxies.Select(static row => row.galaxyLayer).Where(other => other < layer).DefaultIfEmpty().Max();
        return previousLayer == 0 || (GetBosses(previousLayer).Any()
            && GetBosses(previousLayer).All(row => beatenBosses.Contains(row.reprisalGalaxyId)));
    }

    public sealed class GalaxyRow
    {
        public int reprisalGalaxyId { get; set; }
        public int galaxyType { get; set; }
        public int dungeonId { get; set; }
        public int galaxyLayer { get; set; }

        /// <summary>1 if all players have reached the galaxy from the start.</summary>
        public int initialOpen { get; set; }
        public int[] connectGalaxyList { get; set; } = [];

        /// <summary>Pairs of currency id and amount, as in "4010001,500;4010002,20".</summary>
        public string itemReward { get; set; } = "";

        public bool HasBoss => galaxyType >= BossType;

        public List<AwardItem> Awards =>
        [
            .. itemReward.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static award => award.Split(','))
                .Select(static award => new AwardItem
                {
                    id = int.Parse(award[0], CultureInfo.InvariantCulture),
                    num = int.Parse(award[1], CultureInfo.InvariantCulture),
                }),
        ];
    }
}
