/*
 * Loads the battle tables into static fields when the class is first used and answers lookups on
 * them by id. FightBuilder takes battles and ship classes from here, while ShipStats and
 * ShipBonuses turn the rows into attributes and bonuses. Field initializers run from top to
 * bottom, so a field that is computed from another must stay below it. Single-row lookups return
 * null for an unknown id, but Details and Skill return an empty row, so that callers can read
 * zeros from it. Callers share the row objects, so a change to one would affect later battles too.
 */
namespace FleetClient.LocalServer;

/// <summary>Battle data from content/tables. The rows only have the columns that the server uses.</summary>
internal static class FightTables
{
    /// <summary>
    /// Value of DeviceRow.subType that marks a drone bay. FindDroneWeapon ignores the droneId of
    /// devices with another subType.
    /// </summary>
    private const int DroneBay = 6;

    /// <summary>
    /// Stays a list in table order because FightBuilder takes the first row for duels and test
    /// fights, so the table needs at least one row.
    /// </summary>
    public static readonly List<BattleRow> Battles = ServerContent.Read<List<BattleRow>>("Battle");
    /// <summary>
    /// A ship is identified by plan, group and order together, the same three numbers that IsBoss
    /// looks up.
    /// </summary>
    public static readonly List<EnemyRow> Enemies = ServerContent.Read<List<EnemyRow>>("BattleEnemy");
    public static readonly List<ElementPlanRow> ElementPlans =
        ServerContent.Read<List<ElementPlanRow>>("BattleElementPlan");

    /// <summary>
    /// As with the other dictionaries here, a duplicate id throws while the class is initialized,
    /// which makes all of its members unusable.
    /// </summary>
    private static readonly Dictionary<int, ShipRow> ships =
        ServerContent.Read<List<ShipRow>>("Spaceship").ToDictionary(static ship => ship.spaceShipId);

    /// <summary>
    /// Rows are keyed by plan and level rather than by ship, so classes with the same levelPlanId
    /// share them.
    /// </summary>
    private static readonly Dictionary<(int Plan, int Level), LevelRow> shipLevels = ReadLevels("SpaceshipLevelPlan");
    private static readonly Dictionary<(int Plan, int Level), LevelRow> deviceLevels = ReadLevels("DeviceLevelPlan");
    /// <summary>
    /// Must stay below shipLevels and deviceLevels, which would still be null if this ran first.
    /// </summary>
    private static readonly Dictionary<int, LevelRow> highestShipLevels = FindHighestLevels(shipLevels);
    private static readonly Dictionary<int, LevelRow> highestDeviceLevels = FindHighestLevels(deviceLevels);

    private static readonly Dictionary<int, DeviceRow> devices =
        ServerContent.Read<List<DeviceRow>>("Device").ToDictionary(static device => device.deviceId);

    /// <summary>
    /// Weapons and auxiliary devices share one dictionary, so Details needs no check of the device
    /// type. An id may therefore occur in only one of the two tables.
    /// </summary>
    private static readonly Dictionary<int, DeviceDetailRow> deviceDetails =
        ServerContent.Read<List<DeviceDetailRow>>("DeviceTypeWeapon")
            .Concat(ServerContent.Read<List<DeviceDetailRow>>("DeviceTypeAuxiliary"))
            .ToDictionary(static device => device.deviceId);

    private static readonly Dictionary<int, SkillRow> skills =
        ServerContent.Read<List<SkillRow>>("DeviceSkillRender").ToDictionary(static skill => skill.skillRenderId);

    private static readonly Dictionary<int, ElementRow> elements =
        ServerContent.Read<List<ElementRow>>("BattleElement").ToDictionary(static element => element.elementId);

    private static readonly Dictionary<int, DroneRow> drones =
        ServerContent.Read<List<DroneRow>>("Drone").ToDictionary(static drone => drone.droneId);

    /// <summary>
    /// Entry 0 belongs to level 1. With 30 entries, level 30 reads entry 29, and level 31 is shown
    /// unchanged as 31.
    /// </summary>
    private static readonly int[] displayedEnemyLevels = ServerContent.Read<int[]>("EnemyLevels");

    /// <summary>
    /// Each entry of the table lists plan, group and order, in this sequence.
    /// </summary>
    private static readonly HashSet<(int Plan, int Group, int Order)> bosses =
        [.. ServerContent.Read<List<int[]>>("Bosses").Select(static boss => (boss[0], boss[1], boss[2]))];

    /// <summary>
    /// Keyed by the number that devices hold in deviceShowId, not by device or battle.
    /// </summary>
    private static readonly Dictionary<int, DemonstrationRow> demonstrations =
        ServerContent.Read<List<DemonstrationRow>>("DeviceShow").ToDictionary(static show => show.Id);

    public static IEnumerable<DeviceRow> Devices => devices.Values;

    /// <summary>Id of the battle that demonstrates a device; 0 if there is none.</summary>
    public static int FindDemonstrationBattle(int deviceId) =>
        demonstrations.GetValueOrDefault(FindDevice(deviceId)?.deviceShowId ?? 0)?.battleId ?? 0;

    /// <summary>Whether the ship is the boss of its enemy plan.</summary>
    public static bool IsBoss(EnemyRow enemy) => bosses.Contains((enemy.enemyPlanId, enemy.groupId, enemy.spaceshipOrder));

    /// <summary>Time limit of a battle, in seconds.</summary>
    public static int GetTimeLimit(int battleId) => Battles.Find(row => row.battleId == battleId)?.battleTime ?? 0;

    /// <summary>
    /// Null also tells callers that a class was removed from the table: FightBuilder.FindShips
    /// leaves out such ships of a player.
    /// </summary>
    public static ShipRow? FindShip(int id) => ships.GetValueOrDefault(id);

    /// <summary>Attributes of a ship class at a level. Null above the highest level.</summary>
    public static LevelRow? FindLevel(ShipRow ship, int level) => shipLevels.GetValueOrDefault((ship.levelPlanId, level));

    /// <summary>Attributes of a device type at a level. Null above the highest level.</summary>
    public static LevelRow? FindLevel(DeviceRow device, int level) =>
        deviceLevels.GetValueOrDefault((Details(device).levelPlanID, level));

    /// <summary>Attributes of a ship class at its highest level.</summary>
    public static LevelRow? FindHighestLevel(ShipRow ship) => highestShipLevels.GetValueOrDefault(ship.levelPlanId);

    /// <summary>Attributes of a device type at its highest level.</summary>
    public static LevelRow? FindHighestLevel(DeviceRow device) =>
        highestDeviceLevels.GetValueOrDefault(Details(device).levelPlanID);

    /// <summary>
    /// Level that players see for an enemy: the one at which their own ships are as strong. 0 if its class has no levels.
    /// </summary>
    public static int GetDisplayedLevel(int shipId, int level) =>
        FindShip(shipId) is not { levelPlanId: > 0 } ? 0
            : level <= displayedEnemyLevels.Length ? displayedEnemyLevels[level - 1] : level;

    public static DeviceRow? FindDevice(int id) => devices.GetValueOrDefault(id);

    /// <summary>The device's row in the table of weapons or of auxiliary devices.</summary>
    public static DeviceDetailRow Details(DeviceRow device) => deviceDetails.GetValueOrDefault(device.deviceId) ?? new();

    /// <summary>Data of the projectile or effect that the device launches.</summary>
    public static SkillRow Skill(DeviceRow device) => skills.GetValueOrDefault(device.skillRenderId) ?? new();

    /// <summary>Weapon of a bay's drones; null if the device isn't a drone bay.</summary>
    public static DeviceRow? FindDroneWeapon(DeviceRow bay) =>
        bay.subType == DroneBay && drones.TryGetValue(Details(bay).droneId, out var drone) ? FindDevice(drone.device) : null;

    public static ElementRow? FindElement(int id) => elements.GetValueOrDefault(id);

    /// <summary>
    /// A plan may list each level only once, since a repeated pair of plan and level throws.
    /// </summary>
    private static Dictionary<(int Plan, int Level), LevelRow> ReadLevels(string table) =>
        ServerContent.Read<List<LevelRow>>(table).ToDictionary(static level => (level.levelPlanId, level.level));

    /// <summary>
    /// Picks the row with the greatest level of each plan, whatever the order of the table: levels
    /// 1, 3 and 2 give the row of level 3. A group has at least one row, so MaxBy can't return null
    /// here.
    /// </summary>
    private static Dictionary<int, LevelRow> FindHighestLevels(Dictionary<(int Plan, int Level), LevelRow> levels) =>
        levels.Values.GroupBy(static row => row.levelPlanId)
            .ToDictionary(static plan => plan.Key, static plan => plan.MaxBy(static row => row.level)!);

    public sealed class BattleRow
    {
        public int battleId { get; set; }
        /// <summary>
        /// 0 means that the table defines no enemies; FightBuilder.Build then takes the opponent's
        /// fleet from Arena.
        /// </summary>
        public int enemyPlanId { get; set; }
        public int battleTime { get; set; }
        public int[] playerInitialPoint { get; set; } = [0, 0, 0];
        public int[] playerInitialDirection { get; set; } = [1, 0, 0];
        public int[][] targetMissionParams { get; set; } = [];
        public int[][] endMissionParams { get; set; } = [];
        public int[] battleElement { get; set; } = [];
    }

    public sealed class DemonstrationRow
    {
        public int Id { get; set; }
        public int battleId { get; set; }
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
        public int fleetCost { get; set; }
        /// <summary>
        /// 0 for a class without levels, for which GetDisplayedLevel returns 0.
        /// </summary>
        public int levelPlanId { get; set; }
        public int defensePlanId { get; set; }
        /// <summary>
        /// Trait ids. ShipBonuses looks up each one at the level that the player's ship has
        /// reached, or at level 1.
        /// </summary>
        public int[] characterPlanId { get; set; } = [];
        public int[] muzzleInfo { get; set; } = [];
        public int muzzleNum { get; set; }
        public int mass { get; set; }
        public int propulsion { get; set; }
        public int maxMoveSpeed { get; set; }
        public int maxRoteSpeed { get; set; }
        public int radarRadius { get; set; }
        /// <summary>
        /// ShipStats applies bonuses first and then gives each side a quarter, rounded down: 1002
        /// points become 250 per side.
        /// </summary>
        public int structureMaxHp { get; set; }
        /// <summary>
        /// Points of bow, stern, port and starboard, in this order. ShipStats counts missing
        /// entries as 0.
        /// </summary>
        public int[] armorMaxHp { get; set; } = [0, 0, 0, 0];
        /// <summary>
        /// In ten-thousandths of the maximum, so ships start undamaged by default. With 5000, a
        /// hull of 8000 points starts at 4000.
        /// </summary>
        public int initialStructureHpPercent { get; set; } = 10_000;
        public int maxEnergy { get; set; }
        /// <summary>
        /// Also in ten-thousandths, but the default of 0 lets a ship start without energy.
        /// </summary>
        public int initialEnergyPercent { get; set; }
        /// <summary>
        /// Pairs of attribute id and value. ShipStats sets them after the other columns, which they
        /// can override, and before the bonuses, which thus apply to them.
        /// </summary>
        public int[][] otherAttr { get; set; } = [];
    }

    public sealed class LevelRow
    {
        public int levelPlanId { get; set; }
        public int level { get; set; }
        public int[][] cost { get; set; } = [];
        /// <summary>
        /// Pairs of attribute id and ten-thousandths. They are totals for this level, not gains
        /// over the previous one, because ShipBonuses reads a single row.
        /// </summary>
        public int[][] attrEffect { get; set; } = [];
    }

    public sealed class DeviceRow
    {
        public int deviceId { get; set; }
        public Dictionary<string, string> name { get; set; } = [];
        public Dictionary<string, string> desc { get; set; } = [];
        public int display { get; set; }
        public int deviceType { get; set; }
        public int mainType { get; set; }
        public int subType { get; set; }
        public int cpu { get; set; }
        public int mass { get; set; }
        public int energyCost { get; set; }
        public int preCoolDown { get; set; }
        public int coolDown { get; set; }
        public int availableNum { get; set; }
        public int deviceShowId { get; set; }
        public int skillRenderId { get; set; }
    }

    public sealed class DeviceDetailRow
    {
        public int deviceId { get; set; }
        public int levelPlanID { get; set; }
        public int maxHp { get; set; }
        public int minShootRange { get; set; }
        public int maxShootRange { get; set; }
        public int hitRate { get; set; }
        public int crit { get; set; }
        public int critDamage { get; set; }
        public int damage1 { get; set; }
        public int damage2 { get; set; }
        public int bufferRate { get; set; }
        public int droneId { get; set; }
        public int[] enemy { get; set; } = [];
        /// <summary>
        /// Pairs of attribute id and value, which ShipStats adds for the drones of a bay but not
        /// for the device itself.
        /// </summary>
        public int[][] otherAttr { get; set; } = [];
    }

    public sealed class DroneRow
    {
        public int droneId { get; set; }
        /// <summary>
        /// Id of the drone's weapon, which has its own row in the device table.
        /// </summary>
        public int device { get; set; }
    }

    public sealed class SkillRow
    {
        public int skillRenderId { get; set; }
        /// <summary>
        /// In seconds; ShipStats converts it to milliseconds, so 3 becomes 3000.
        /// </summary>
        public int lifeTime { get; set; }
        public int lifeTDistance { get; set; }
        public int perShootNumber { get; set; }
        public int transitionValue { get; set; }
        public int rangeOfAction { get; set; }
        public int haloRange { get; set; }
        public int haloDuration { get; set; }
    }

    public sealed class ElementRow
    {
        public int elementId { get; set; }
        public int maxHp { get; set; }
    }

    public sealed class ElementPlanRow
    {
        public int elementPlanId { get; set; }
        public int generateTime { get; set; }
        public int elementId { get; set; }
        public int[] position { get; set; } = [0, 0, 0];
        public int[] direction { get; set; } = [0, 0, 1];
        /// <summary>
        /// Belongs to the plan instead of the element, so the same element can have different
        /// speeds in different plans.
        /// </summary>
        public int moveSpeed { get; set; }
    }
}
