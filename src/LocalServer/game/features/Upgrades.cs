/*
 * Answers four requests: two preview the attributes of a ship or device one level up, two pay for
 * that level and raise it. The level-up handlers look up the row of the next level, let
 * PayForLevelUp check and charge it, and only then change the level, because PayForLevelUp refuses
 * by throwing. AddExperience stands apart from the requests; the player level that it raises sets
 * the limit for ships and devices.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Level-ups of players, ships and devices. Players need experience; ships and devices cost currency.</summary>
internal sealed class Upgrades : IGameFeature
{
    /// <summary>Maximum number of levels that a ship or device can be ahead of its player.</summary>
    private const int MaxLevelLead = 2;

    /// <summary>
    /// Maps a level to the experience needed to leave it. AddExperience stops at a level without an
    /// entry; two rows for one level would make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<int, int> requiredExp =
        ServerContent.Read<List<PlayerLevelRow>>("PlayerLevel")
            .ToDictionary(static row => row.level, static row => row.levelUpExp);

    public void RegisterHandlers(GameServer server)
    {
        server.HandleRequest<C2SSpaceshipNextLevelAttrs, S2CSpaceshipNextLevelAttrs>(
            ProtoIdDefine.SPACESHIP_NEXT_LEVEL_ATTRS, static (player, request) => new S2CSpaceshipNextLevelAttrs
            {
                spaceshipId = request.spaceshipId, nextAttrs = GetNextLevelStats(player, Ships.Find(player, request.spaceshipId)),
            });
        server.HandleRequest<C2SSpaceshipUpLevel, S2CSpaceshipUpLevel>(
            ProtoIdDefine.SPACESHIP_UP_LEVEL, static (player, request) =>
            {
                var ship = Ships.Find(player, request.spaceshipId);
                // An unknown ship and a missing next level both give null, which PayForLevelUp
                // turns down with the same message.
                PayForLevelUp(
                    player, FightTables.FindShip(ship.defineId) is { } row ? FightTables.FindLevel(row, ship.level + 1) : null);
                ship.level++;
                return new S2CSpaceshipUpLevel
                {
                    spaceship = ship, nextAttrs = GetNextLevelStats(player, ship), historyMaxLv = ship.level,
                };
            });
        server.HandleRequest<C2SDeviceNextStrengthenAttrs, S2CDeviceNextStrengthenAttrs>(
            ProtoIdDefine.DEVICE_NEXT_STRENGTHEN_ATTRS, static (player, request) => new S2CDeviceNextStrengthenAttrs
            {
                id = request.id, nextAttrs = GetNextLevelStats(FindDevice(player, request.id)),
            });
        server.HandleRequest<C2SDeviceStrengthen, S2CDeviceStrengthen>(
            ProtoIdDefine.DEVICE_STRENGTHEN, static (player, request) =>
            {
                var device = FindDevice(player, request.id);
                PayForLevelUp(
                    player, FightTables.FindDevice(device.defineId) is { } row ? FightTables.FindLevel(row, device.level + 1)
                        : null);
                device.level++;
                return new S2CDeviceStrengthen { device = device, nextAttrs = GetNextLevelStats(device) };
            });
    }

    /// <summary>Adds experience, which may bring several level-ups at once, and updates the client.</summary>
    public static void AddExperience(Player player, int gainedExp)
    {
        var role = player.GetData<RoleInfo>();
        role.exp += gainedExp;
        // Experience is spent level by level, and the rest stays. With 250 points and levels that
        // need 100 and 120, the player rises twice and keeps 30.
        while (requiredExp.TryGetValue(role.level, out var neededExp) && role.exp >= neededExp)
        {
            role.exp -= neededExp;
            role.level++;
        }

        player.PushAfterSave(ProtoIdDefine.ROLE_UPDATE, new S2CRoleUpdate
        {
            level = role.level, exp = role.exp, chapter = role.chapter, condition = new ConditionData(),
        });
    }

    /// <summary>Attributes of the ship at its next level; empty at the highest level.</summary>
    private static List<PB.Attribute> GetNextLevelStats(Player player, PB.Spaceship ship)
    {
        if (FightTables.FindShip(ship.defineId) is not { } row || FightTables.FindLevel(row, ship.level + 1) is null)
        {
            return [];
        }

        // Ships.GetAttributes takes the ship, not a level, so the level is raised for the call and
        // lowered again; otherwise a mere query would leave the ship a level higher.
        ship.level++;
        var nextStats = Ships.GetAttributes(player, ship);
        ship.level--;
        return nextStats;
    }

    /// <summary>
    /// The next level is passed as an argument here, so the device itself stays unchanged.
    /// </summary>
    private static List<PB.Attribute> GetNextLevelStats(Device device) =>
        FightTables.FindDevice(device.defineId) is { } row && FightTables.FindLevel(row, device.level + 1) is not null
            ? ShipStats.Calculate(row, ShipBonuses.GetBonuses(row, device.level + 1)) : [];

    private static Device FindDevice(Player player, long id) =>
        player.GetData<BagInfo>().device.Find(device => device.id == id) ?? throw new RequestRejectedException("没有这件装备。");

    private static void PayForLevelUp(Player player, FightTables.LevelRow? nextLevel)
    {
        if (nextLevel is null)
        {
            throw new RequestRejectedException("已经是最高等级。");
        }

        // At player level 10, level 12 is still allowed; level 13 is refused with a message that
        // names player level 11.
        if (nextLevel.level > player.GetData<RoleInfo>().level + MaxLevelLead)
        {
            throw new RequestRejectedException($"指挥官等级达到 {nextLevel.level - MaxLevelLead} 级后才能继续提升。");
        }

        // Comes after both checks, so that a request refused by them costs nothing.
        Bag.DeductPrice(player, nextLevel.cost);
    }

    private sealed record PlayerLevelRow(int level, int levelUpExp);
}
