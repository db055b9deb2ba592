/*
 * Finds the traits that SpaceshipRData stores for a ship, going from the ship id to its defence
 * plan and from the trait ids to their rows.
 */
using Orv.Config;

namespace FleetClient;

internal static class ShipTraitLookup
{
    private const int FirstLevel = 1;

    /// <summary>Traits of a ship class, including the additional one of its defence plan.</summary>
    public static List<SpaceshipCharacterPlanRData> GetTraits(SpaceshipTData ship)
    {
        var defensePlan = SpaceshipDefensePlanCategory.Instance?.GetByKeys(
            SpaceshipCategory.Instance?.Get(ship.m_spaceShipId)?.defensePlanId ?? 0, FirstLevel, 0, 0);
        IEnumerable<int> traitIds = ship.m_characterPlanId ?? [];
        // A missing plan or an extra id below 1 adds nothing. Ids 3 and 5 with extra id 9 give 3,
        // 5, 9.
        if (defensePlan is { extraCharacterId: >= 1 and var extraTraitId })
        {
            traitIds = traitIds.Append(extraTraitId);
        }

        return
        [
            .. traitIds.Select(static traitId => SpaceshipCharacterPlanStorage.Instance.GetData(traitId, FirstLevel))
                .OfType<SpaceshipCharacterPlanTData>().Select(static row => new SpaceshipCharacterPlanRData(row)),
        ];
    }
}
