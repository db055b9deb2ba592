using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>The areas of a war between legions. Only open ones can be chosen.</summary>
public sealed class LegionGvgMapBlockAgent : LegionMapBlockBaseAgent
{
    protected override bool IsCanShowSelectVFX(LegionMapBlockData blockData) => blockData.m_unlock;

    protected override IEnumerable<LegionAreaRow> ReadAreas()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGvgAreaCategory));
        return from row in LegionGvgAreaCategory.Instance?.list ?? []
               select new LegionAreaRow(
                   row.gvgAreaId, row.gvgAreaName, row.capitalGalaxy, row.borderPositionList, row.namePosition);
    }
}
