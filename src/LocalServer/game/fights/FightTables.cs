namespace FleetClient.LocalServer;

/// <summary>The rows of content/tables that battles are made from, as far as the server reads them.</summary>
internal static class FightTables
{
    public static readonly List<BattleRow> Battles = ServerContent.Read<List<BattleRow>>("Battle");
    public static readonly List<EnemyRow> Enemies = ServerContent.Read<List<EnemyRow>>("BattleEnemy");

    private static readonly Dictionary<int, ShipRow> ships =
        ServerContent.Read<List<ShipRow>>("Spaceship").ToDictionary(static ship => ship.spaceShipId);

    private static readonly Dictionary<int, DeviceRow> devices =
        ServerContent.Read<List<DeviceRow>>("Device").ToDictionary(static device => device.deviceId);

    public static ShipRow? Ship(int id) => ships.GetValueOrDefault(id);

    public static DeviceRow? Device(int id) => devices.GetValueOrDefault(id);

    public sealed class BattleRow
    {
        public int battleId { get; set; }
        public int enemyPlanId { get; set; }
        public int[] playerInitialPoint { get; set; } = [0, 0, 0];
        public int[] playerInitialDirection { get; set; } = [1, 0, 0];
        public int[][] targetMissionParams { get; set; } = [];
        public int[][] endMissionParams { get; set; } = [];
        public int[] battleElement { get; set; } = [];
    }

    public sealed class EnemyRow
    {
        public int enemyPlanId { get; set; }
        public int groupId { get; set; }
        public int spaceshipOrder { get; set; }
        public int spaceshipId { get; set; }
        public int[] spaceshipPosition { get; set; } = [0, 0, 0];
        public int[] spaceshipDirection { get; set; } = [-1, 0, 0];
    }

    public sealed class ShipRow
    {
        public int spaceShipId { get; set; }
        public int[] muzzleInfo { get; set; } = [];
        public int muzzleNum { get; set; }
        public int mass { get; set; }
        public int propulsion { get; set; }
        public int structureMaxHp { get; set; }
        public int[] armorMaxHp { get; set; } = [0, 0, 0, 0];
        public int initialStructureHpPercent { get; set; } = 10_000;
        public int[][] otherAttr { get; set; } = [];
    }

    public sealed class DeviceRow
    {
        public int deviceId { get; set; }
        public int mass { get; set; }
        public int coolDown { get; set; }
        public int[][] otherAttr { get; set; } = [];
    }
}
