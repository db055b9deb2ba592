using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Number of the player's ships in a galaxy, shown beside the marker of their fleets.</summary>
public sealed class LegionEleTopHudItem : LegionEleHudBaseItem
{
    private readonly LegionMapGalaxyDataBase m_galaxyData;
    private readonly TextCus? m_txtSelfShipCount;

    public LegionEleTopHudItem(SceneObject go, LegionMapGalaxyDataBase galaxyData)
        : base(go)
    {
        m_galaxyData = galaxyData;
        m_txtSelfShipCount = go.GetComponent<UIReference>().Need<TextCus>("TxtSelfShip");
        UpdateData();
    }

    public override Vector3 GetTargetVector3() =>
        LegionEntranceManager.Instance.MapMiscAgent?.FindLeftEdge(m_galaxyData.m_galaxyId) ?? m_galaxyData.m_position;

    public override void UpdateData()
    {
        SetGoActive(LegionEntranceDataMgr.Instance.GetMyFleetCntInGalaxy(m_galaxyData.m_galaxyId) > 0);
        m_txtSelfShipCount?.text = $"{LegionEntranceDataMgr.Instance.GetMyShipCntInGalaxy(m_galaxyData.m_galaxyId)}";
    }
}
