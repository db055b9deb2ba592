using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Areas of a war between legions (GVG). Only unlocked areas are highlighted when selected.</summary>
public sealed class LegionGvgMapBlockAgent : LegionMapBlockBaseAgent
{
    protected override bool IsCanShowSelectVFX(LegionMapBlockData blockData) => blockData.m_unlock;

    protected override IEnumerable<LegionAreaRow> ReadAreaRows()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgAreaCategory));
        return from row in LegionGvgAreaCategory.Instance?.list ?? []
               select new LegionAreaRow(
                   row.gvgAreaId, row.gvgAreaName, row.capitalGalaxy, row.borderPositionList, row.namePosition);
    }
}
