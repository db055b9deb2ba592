using System.Text.Json;

namespace FleetClient.LocalServer;

/// <summary>Data of inner maps from content/tables and content/lobby.</summary>
public static class MapTables
{
    private static readonly Dictionary<int, TemplateRow> templates =
        ServerContent.Read<List<TemplateRow>>("DungeonTemplate").ToDictionary(static row => row.templateId);

    private static readonly Dictionary<int, ElementRow> elements =
        ServerContent.Read<List<ElementRow>>("DungeonElement").ToDictionary(static row => row.elementId);

    private static readonly Dictionary<int, DungeonRow> dungeons =
        ServerContent.Read<List<DungeonRow>>("DungeonSetting").ToDictionary(static row => row.dungeonId);

    private static readonly Dictionary<int, OreRow> ores =
        ServerContent.Read<List<OreRow>>("Ores").ToDictionary(static row => row.itemId);

    private static readonly Dictionary<int, JsonElement> settings =
        ServerContent.Read<List<SettingRow>>("GameSetting").ToDictionary(static row => row.Id, static row => row.settingValue);

    public static readonly JumpRow Jump = ServerContent.Read<List<JumpRow>>("Jump")[0];

    public static readonly List<WareRow> MarketItems = ServerContent.Read<List<WareRow>>("Market");

    public static TemplateRow? Template(int id) => templates.GetValueOrDefault(id);

    public static ElementRow? FindElement(int id) => elements.GetValueOrDefault(id);

    public static DungeonRow? Dungeon(int id) => dungeons.GetValueOrDefault(id);

    public static IEnumerable<DungeonRow> Dungeons => dungeons.Values;

    /// <summary>Loading time, volume and value of a type of cargo. All are 0 for an unknown type.</summary>
    public static OreRow Ore(int itemId) => ores.GetValueOrDefault(itemId) ?? new OreRow();

    /// <summary>Integer game setting, by its id in GameSettingDefine.</summary>
    public static int Setting(int id) =>
        int.Parse(settings[id].GetString()!, System.Globalization.CultureInfo.InvariantCulture);

    public sealed class TemplateRow
    {
        public int templateId { get; set; }
        public int length { get; set; }
        public int width { get; set; }
        public int circleBorderLine { get; set; }
        public int[][] entranceList { get; set; } = [];
        public int[][] resourcesList { get; set; } = [];
        public int[][] enemyList { get; set; } = [];
    }

    public sealed class ElementRow
    {
        public int elementId { get; set; }
        public int elementType { get; set; }
        public int level { get; set; }
        public int[] spaceships { get; set; } = [];

        /// <summary>Level of a guard's ships.</summary>
        public int difficultyGroupId { get; set; }

        public int goodsMaxNum { get; set; }
        public int[] goodsTips { get; set; } = [];

        /// <summary>1 for keybearers, who guard the way to the boss; 2 for the boss.</summary>
        public int tab { get; set; }

        /// <summary>
        /// Coins for the player who destroys this guard; in legion wars, points for the player's contribution.
        /// </summary>
        public int battleCoin { get; set; }

        /// <summary>Pairs of currency id and amount, for every member of the team that destroys this guard.</summary>
        public int[][] firstKillReward { get; set; } = [];
    }

    public sealed class DungeonRow
    {
        public int dungeonId { get; set; }
        public int dungeonSubType { get; set; }
        public int maxFleetNum { get; set; }
        public int time { get; set; }
        public int[] templateIdList { get; set; } = [];
        public int canAttackOtherTeam { get; set; }
    }

    public sealed class OreRow
    {
        public int itemId { get; set; }
        public int loadTime { get; set; }
        public int volume { get; set; }
        public int num { get; set; }
    }

    public sealed class WareRow
    {
        public int goodsId { get; set; }
        public int buff { get; set; }
        public int value { get; set; }
        public int seconds { get; set; }
        public int price { get; set; }
        public int most { get; set; }
    }

    public sealed record JumpRow(int radius, int pause, int fuel);

    private sealed record SettingRow(int Id, JsonElement settingValue);
}
