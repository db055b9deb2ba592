using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Bonuses of ships and devices from levels, captains' skills and traits, as pairs of attribute id and ten-thousandths.
/// </summary>
internal static class ShipBonuses
{
    private static readonly Dictionary<int, int> skillGroups =
        ServerContent.Read<List<CaptainRow>>("Captain").ToDictionary(static row => row.captainId, static row => row.skillGroupId);

    private static readonly Dictionary<(int Group, int Level), int[][]> skills =
        ServerContent.Read<List<SkillRow>>("CaptainSkill")
            .ToDictionary(static row => (row.skillGroupId, row.skillLevel), static row => row.attributeEffect);

    private static readonly Dictionary<(int Trait, int Level), int[][]> traits =
        ServerContent.Read<List<TraitRow>>("SpaceshipCharacterPlan")
            .ToDictionary(static row => (row.characterId, row.level), static row => row.attributeEffect);

    /// <summary>Attribute bonuses by defence plan of the ship.</summary>
    private static readonly Dictionary<int, int> defenceTraits =
        ServerContent.Read<List<DefenceRow>>("SpaceshipDefensePlan")
            .Where(static row => row is { defensePlanLevel: 1, extraCharacterId: > 0 })
            .ToDictionary(static row => row.defensePlanId, static row => row.extraCharacterId);

    /// <summary>Bonuses of a player's ship.</summary>
    public static IEnumerable<int[]> GetBonuses(Player player, PB.Spaceship ship) =>
        FightTables.FindShip(ship.defineId) is not { } row ? [] :
        [
            .. FightTables.FindLevel(row, ship.level)?.attrEffect ?? [],
            .. GetTraits(row).SelectMany(trait => traits.GetValueOrDefault((trait, GetTraitLevel(ship, trait)), [])),
            .. player.GetData<BagInfo>().captain.Where(captain => captain.spaceshipId == ship.id).SelectMany(GetSkillBonuses),
        ];

    /// <summary>
    /// Bonuses of an NPC ship. It has the traits of its class, but no captain. Its level can be higher than those of players'
    /// ships.
    /// </summary>
    public static IEnumerable<int[]> GetNpcBonuses(FightTables.ShipRow ship, int level) =>
    [
        .. ScaleToLevel(FightTables.FindHighestLevel(ship), level),
        .. GetTraits(ship).SelectMany(static trait => traits.GetValueOrDefault((trait, 1), [])),
    ];

    /// <summary>Bonuses of an NPC ship's device. Above the highest level in the table, they stay the same.</summary>
    public static IEnumerable<int[]> GetNpcBonuses(FightTables.DeviceRow device, int level) =>
        FightTables.FindHighestLevel(device) is { } highestLevel
            ? ScaleToLevel(highestLevel, Math.Min(level, highestLevel.level)) : [];

    /// <summary>Bonuses of a player's device.</summary>
    public static IEnumerable<int[]> GetBonuses(FightTables.DeviceRow device, int level) =>
        FightTables.FindLevel(device, level)?.attrEffect ?? [];

    /// <summary>False for a captain who was removed from the table.</summary>
    public static bool IsInTable(Captain captain) => skillGroups.ContainsKey(captain.id);

    /// <summary>
    /// NPCs gain the same with each level. Players gain more with the first ones, so that they notice these upgrades.
    /// </summary>
    private static IEnumerable<int[]> ScaleToLevel(FightTables.LevelRow? highestLevel, int level) =>
        highestLevel is null || level <= 1 ? []
            : highestLevel.attrEffect.Select(bonus => (int[])[bonus[0], bonus[1] * (level - 1) / (highestLevel.level - 1)]);

    private static IEnumerable<int> GetTraits(FightTables.ShipRow ship) =>
        defenceTraits.TryGetValue(ship.defensePlanId, out var extraTrait) ? ship.characterPlanId.Append(extraTrait)
            : ship.characterPlanId;

    private static int GetTraitLevel(PB.Spaceship ship, int trait) =>
        ship.character.Find(ownedTrait => ownedTrait.characterId == trait)?.level ?? 1;

    /// <summary>Returns the bonuses of a captain's skill. Its level is the captain's number of stars.</summary>
    private static int[][] GetSkillBonuses(Captain captain) =>
        skills.GetValueOrDefault((skillGroups.GetValueOrDefault(captain.id), Math.Max(1, captain.star)), []);

    private sealed record CaptainRow(int captainId, int skillGroupId);

    private sealed record DefenceRow(int defensePlanId, int defensePlanLevel, int extraCharacterId);

    private sealed class SkillRow
    {
        public int skillGroupId { get; set; }
        public int skillLevel { get; set; }
        public int[][] attributeEffect { get; set; } = [];
    }

    private sealed class TraitRow
    {
        public int characterId { get; set; }
        public int level { get; set; }
        public int[][] attributeEffect { get; set; } = [];
    }
}
