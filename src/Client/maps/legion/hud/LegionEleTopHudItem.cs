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
        m_txtSelfShipCount = go.GetComponent<UIReference>().Find<TextCus>("TxtSelfShip");
        UpdateData();
    }

    private Vector3? MarkerLeftEdge => LegionEntranceManager.Instance.MapMiscAgent?.GetMarkerLeftEdge(m_galaxyData.m_galaxyId);

    public override Vector3 GetTargetVector3() => MarkerLeftEdge ?? m_galaxyData.m_position;

    /// <summary>Moves the label with the marker, which appears later than the label. Hides it until then.</summary>
    public override void Update()
    {
        if (MarkerLeftEdge is null)
        {
            DisableLabel();
        }
        else
        {
            base.Update();
        }
    }

    public override void UpdateData()
    {
        SetGoActive(LegionEntranceDataMgr.Instance.GetMyFleetCntInGalaxy(m_galaxyData.m_galaxyId) > 0);
        m_txtSelfShipCount?.text = $"{LegionEntranceDataMgr.Instance.GetMyShipCntInGalaxy(m_galaxyData.m_galaxyId)}";
    }
}
