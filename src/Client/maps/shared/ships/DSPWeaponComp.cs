using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Shows a ship fire, as long as both fleets fight.</summary>
public sealed class DSPWeaponComp(DSpaceship owner)
{
    private SceneObject? m_fightVFX;

    /// <summary>None while the ship doesn't fire. It may have left the map in the meantime.</summary>
    private DFleet? m_targetDF;

    public void Start(DFleet target)
    {
        if (m_targetDF is null)
        {
            m_fightVFX ??= MakeEffect();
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

    private SceneObject? MakeEffect()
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
