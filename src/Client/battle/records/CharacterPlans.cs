/*
 * Builds a ship's trait list from table rows. The ids in the ship's own row come first, then the
 * extra id of its first-level defence plan, and each id is looked up as a first-level trait row.
 */
using Orv.Config;

namespace FleetClient;

internal static class CharacterPlans
{
    private const int FirstLevel = 1;

    /// <summary>Traits of a ship class, including the additional one of its defence plan.</summary>
    public static List<SpaceshipCharacterPlanRData> Of(SpaceshipTData ship)
    {
        var defence = SpaceshipDefensePlanCategory.Instance?.GetByKeys(
            SpaceshipCategory.Instance?.Get(ship.m_spaceShipId)?.defensePlanId ?? 0, FirstLevel, 0, 0);
        IEnumerable<int> ids = ship.m_characterPlanId ?? [];
        if (defence is { extraCharacterId: >= 1 and var extra })
        {
            ids = ids.Append(extra);
        }

        // OfType drops ids that have no row, so the result can be shorter than the id list.
        return
        [
            .. ids.Select(static id => SpaceshipCharacterPlanStorage.Instance.GetData(id, FirstLevel))
                .OfType<SpaceshipCharacterPlanTData>().Select(static row => new SpaceshipCharacterPlanRData(row)),
        ];
    }
}
