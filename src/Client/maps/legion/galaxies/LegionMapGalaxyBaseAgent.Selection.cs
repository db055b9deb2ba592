/*
 * Holds the selected galaxy of the map and keeps the marker effect, the camera and the route
 * preview in step with it. Selection by id resolves the data and passes it to the main overload,
 * which updates all three.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

public abstract partial class LegionMapGalaxyBaseAgent
{
    private const int CapitalTextId = 103800;
    private const int NameTextId = 103801;

    private LegionMapGalaxyDataBase? m_selectGalaxyData;
    /// <summary>
    /// Created on the first selection, then hidden and moved instead of being recreated.
    /// </summary>
    private SceneObject? m_selectGalaxyVFX;

    /// <summary>Id of the selected galaxy; 0 if none is selected.</summary>
    public int GetSelectGalaxyId() => m_selectGalaxyData?.m_galaxyId ?? 0;

    /// <summary>Marks a galaxy and moves the camera there. Null clears the selection.</summary>
    public void SelectGalaxy(LegionMapGalaxyDataBase? galaxyData)
    {
        // Selecting the same galaxy again does nothing, so the camera isn't refocused.
        if (galaxyData == m_selectGalaxyData)
        {
            return;
        }

        m_selectGalaxyData = galaxyData;
        m_selectGalaxyVFX?.Active = galaxyData is not null;
        if (galaxyData is not null)
        {
            DungeonCameraMgr.Instance.SetFocusPos(galaxyData.m_position, isFollowMoveDFleet: false);
            Mark(galaxyData);
        }

        // Runs after the field is set, and also on clearing, when the id 0 hides the route
        // preview.
        LegionEntranceManager.Instance.MapPathAgent?.SelectGalaxy(GetSelectGalaxyId());
    }

    /// <summary>Selects a galaxy by id. An unknown id clears the selection.</summary>
    public void SelectGalaxy(int galaxyId) => SelectGalaxy(GetMapGalaxyData(galaxyId));

    private void Mark(LegionMapGalaxyDataBase galaxy)
    {
        if (m_selectGalaxyVFX is null)
        {
            m_selectGalaxyVFX = DungeonResManager.Instance.GetResGOInstanceByRN(
                ResDefine.RN_BattleSPSelect, ResPathTypeEnum.BattleMisc, isFoe: false);
            // The galaxy stays selected without an effect, and the next selection tries to load it
            // again.
            if (m_selectGalaxyVFX is null)
            {
                return;
            }

            TransformUtil.SetParent(m_selectGalaxyVFX.Transform, m_rootTran);
            TransformUtil.SetLayer(m_selectGalaxyVFX.Transform, m_rootGo!.Layer);
        }

        // Set on every selection because the effect is shared; a model scale of 1.5 gives an
        // effect scale of 3.
        m_selectGalaxyVFX.Transform.Position = galaxy.m_position;
        m_selectGalaxyVFX.Transform.LocalScale = new Vector3(2f * galaxy.m_modelScale);
    }
}
