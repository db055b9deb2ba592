using FleetEngine;

namespace FleetClient;

public abstract partial class LegionMapBlockBaseAgent
{
    private LegionMapBlockData? m_selectBlockData;
    private LineRenderer? m_selectLineRender;

    /// <summary>Selects an area and outlines it. Null clears the selection.</summary>
    public void SelectBlock(LegionMapBlockData? blockData)
    {
        if (blockData == m_selectBlockData)
        {
            return;
        }

        m_selectBlockData = blockData;
        m_selectLineRender?.Enabled = false;
        if (blockData is not null && IsCanShowSelectVFX(blockData))
        {
            m_selectLineRender ??= CreateLineRender();
            m_selectLineRender?.DrawOutline(blockData.m_polygonPosArr);
            m_selectLineRender?.Enabled = true;
            FocusBlockMainGalaxy(blockData.m_areaId);
        }
    }

    /// <summary>Selects an area by id. An unknown id clears the selection.</summary>
    public void SelectBlock(int areaId) => SelectBlock(GetMapBlockData(areaId));

    /// <summary>True if the area is outlined when it is selected, and the camera moves to it.</summary>
    protected abstract bool IsCanShowSelectVFX(LegionMapBlockData blockData);

    private LineRenderer? CreateLineRender()
    {
        if (DungeonResManager.Instance.GetResGOInstanceByRN(
            "Legion_E_Map_Block_Select_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false) is not { } outline)
        {
            return null;
        }

        TransformUtil.SetParent(outline.Transform, m_rootTran);
        TransformUtil.SetLayer(outline.Transform, Define.LayerIntBattle);
        return outline.GetComponentInChildren<LineRenderer>()?.ScaleLineWidth();
    }

    private void FocusBlockMainGalaxy(int areaId)
    {
        if (GetBlockMainGalaxyID(areaId) is > 0 and var capitalId)
        {
            var position = LegionEntranceDataMgr.Instance.GetGalaxyLocationData(capitalId).m_position;
            DungeonCameraMgr.Instance.SetFocusPos(position, isFollowMoveDFleet: false);
        }
    }
}
