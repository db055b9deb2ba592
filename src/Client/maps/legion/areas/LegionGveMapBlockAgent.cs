using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Areas of a legion's war against the game (GVE). Only locked areas are highlighted when selected, to show how to unlock
/// them.
/// </summary>
public sealed class LegionGveMapBlockAgent : LegionMapBlockBaseAgent
{
    protected override bool IsCanShowSelectVFX(LegionMapBlockData blockData) => !blockData.m_unlock;

    protected override IEnumerable<LegionAreaRow> ReadAreaRows()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGveAreaCategory));
        return from row in LegionGveAreaCategory.Instance?.list ?? []
               select new LegionAreaRow(
                   row.gveAreaId, row.gveAreaName, row.capitalGalaxy, row.borderPositionList, row.namePosition);
    }
}
