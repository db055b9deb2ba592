using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Number of the player's ships in a galaxy, shown on the galaxy itself.</summary>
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

    public override Vector3 GetTargetVector3() => m_galaxyData.m_position;

    public override void UpdateData()
    {
        SetGoActive(LegionEntranceDataMgr.Instance.GetMyFleetCntInGalaxy(m_galaxyData.m_galaxyId) > 0);
        m_txtSelfShipCount?.text = $"{LegionEntranceDataMgr.Instance.GetMyShipCntInGalaxy(m_galaxyData.m_galaxyId)}";
    }
}
