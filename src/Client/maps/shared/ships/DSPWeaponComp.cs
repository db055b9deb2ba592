using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Firing effect of a ship, shown while its fleet and the opponent are fighting.</summary>
public sealed class DSPWeaponComp(DSpaceship owner)
{
    private SceneObject? m_fightVFX;

    /// <summary>
    /// Fleet at which the ship fires. Null while the ship isn't firing. The target may already have left the map.
    /// </summary>
    private DFleet? m_targetDF;

    public void Start(DFleet target)
    {
        if (m_targetDF is null)
        {
            m_fightVFX ??= CreateEffect();
            m_fightVFX?.Active = true;
        }

        m_targetDF = target;
    }

    public void Stop()
    {
        m_targetDF = null;
        m_fightVFX?.Active = false;
    }

    public void Update()
    {
        if (m_targetDF is not null
            && (m_targetDF.m_fleetStatus != FleetStatus.FIGHT || owner.m_ownerDF.m_fleetStatus != FleetStatus.FIGHT))
        {
            Stop();
        }
    }

    private SceneObject? CreateEffect()
    {
        var effect = DungeonResManager.Instance.GetResGOInstanceByRN(
            "Dungeon_Fleet_Bat_001_Pre", ResPathTypeEnum.DungeonSkill, isFoe: false);
        if (effect is not null)
        {
            TransformUtil.SetLayer(effect.Transform, Define.LayerIntBattle);
            TransformUtil.SetParent(effect.Transform, owner.RootTran);
        }

        return effect;
    }
}
