using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>The areas of a war against the game. Closed ones can be chosen, to see how they open.</summary>
public sealed class LegionGveMapBlockAgent : LegionMapBlockBaseAgent
{
    protected override bool IsCanShowSelectVFX(LegionMapBlockData blockData) => !blockData.m_unlock;

    protected override IEnumerable<LegionAreaRow> ReadAreas()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(LegionGveAreaCategory));
        return from row in LegionGveAreaCategory.Instance?.list ?? []
               select new LegionAreaRow(
                   row.gveAreaId, row.gveAreaName, row.capitalGalaxy, row.borderPositionList, row.namePosition);
    }
}
