/*
 * Builds the fixed scenery under one root object and takes it down with that root. Init chooses by
 * battle type: a device preview gets only its light, any other battle the surface and grid, plus
 * border and deployment area if isBattle is true. The parts not created stay null, which Update,
 * Destroy and OpenDirectionalLight allow for.
 */
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Static objects of a battlefield: surface, border, grid and deployment area.</summary>
public sealed class MiscManager : BaseManager<MiscManager>
{
    private BattleMapBorder? m_battleMapBorder;
    private LSGrid? m_lsGrid;
    private BattlefieldComp? m_battlefieldComp;
    private EmbattleComp? m_embattleComp;
    private DirectionalLightComp? m_directionalLightComp;

    /// <param name="isBattle">False to create only the battlefield, without border and deployment area.</param>
    public void Init(Transform? parentTran, bool isBattle)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(nameof(MiscManager), parentTran);
        // Comes before isBattle is looked at, so that parameter has no effect on a device preview.
        if (BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow))
        {
            m_directionalLightComp = new DirectionalLightComp(m_rootTran!);
        }
        else
        {
            m_battleMapBorder = isBattle ? new BattleMapBorder(m_rootTran!) : null;
            m_embattleComp = isBattle ? new EmbattleComp(m_rootTran!) : null;
            m_lsGrid = new LSGrid(m_rootTran!);
            m_battlefieldComp = new BattlefieldComp(m_rootTran!);
        }

        m_isInit = true;
    }

    public override void Update()
    {
        if (m_isInit)
        {
            m_embattleComp?.Update();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        // The deployment area is the one part with an event subscription, so it needs its own
        // call; the others go with the root.
        m_embattleComp?.Destroy();
        DestroyRootGO();
        (m_battleMapBorder, m_lsGrid, m_battlefieldComp, m_embattleComp, m_directionalLightComp) =
            (null, null, null, null, null);
        m_isInit = false;
    }

    public void OpenDirectionalLight(bool isOpen) => m_directionalLightComp?.Open(isOpen);
}
