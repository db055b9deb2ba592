using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>The visible ship of a fleet on an inner map. Moves with its fleet until it explodes.</summary>
public sealed class DSpaceship : BaseDEntity
{
    private readonly string? m_dungeonModelRN;
    private readonly DSPWeaponComp m_dspWeaponComp;
    private readonly DSPExplosionComp m_dspExplosionComp;

    /// <summary>Seconds of protection after a fight.</summary>
    private readonly int m_fightCD;

    private DSPOutlineComp? m_dspOutlineComp;
    private SceneObject? m_modelGo;
    private bool m_isShowFightCD;
    private bool m_isShowStealth;

    /// <summary>Server time in seconds at which the fleet's last fight ended.</summary>
    private long m_fightEndTime;

    public DSpaceship(DFleet owner, DungeonShip ship) : base(ship.entityId, MapEntityType.SPACESHIP)
    {
        (m_ownerDF, m_dFleetEI) = (owner, owner.m_entityId);
        m_dungeonModelRN = SpaceshipCategory.Instance?.Get(ship.defineId)?.dungeonModelRN;
        RootGO = new SceneObject($"DSP_EI{m_entityId}");
        RootTran = RootGO.Transform;
        (m_dspWeaponComp, m_dspExplosionComp) = (new DSPWeaponComp(this), new DSPExplosionComp(this));
        m_fightCD = (int)(MapSettings.ReadFloat(GameSettingDefine.DUNGEON_FIGHT_PROECT_TIME_ID)
            + CSharpCallLuaPort.Instance.GetDungeonBuffValue((int)FunctionBuffId.FIGHT_PROTECTED));
        if (string.IsNullOrEmpty(m_dungeonModelRN))
        {
            Logger.LogErrorUnlimited($"DSP : can not find a model : defineId({ship.defineId})");
        }
    }

    public DFleet m_ownerDF { get; }

    /// <summary>Entity id of the ship's fleet. Stays valid after the fleet was removed.</summary>
    public int m_dFleetEI { get; }

    /// <summary>Transform for panels to the right of the ship. Null until the model is loaded.</summary>
    public Transform? m_modelRightTran { get; private set; }

    /// <summary>Creates the model.</summary>
    public void Visible()
    {
        if (!EngineObject.Exists(RootGO) || string.IsNullOrEmpty(m_dungeonModelRN))
        {
            return;
        }

        m_modelGo = DungeonResManager.Instance.GetResGOInstanceByRN(
            m_dungeonModelRN, ResPathTypeEnum.DungeonSP, isFoe: false);
        if (m_modelGo is null)
        {
            return;
        }

        var model = m_modelGo.Transform;
        TransformUtil.SetParent(model, RootTran);
        TransformUtil.SetLayer(model, Define.LayerIntBattle);
        m_dspOutlineComp = new DSPOutlineComp(m_modelGo);
        m_dspOutlineComp.ShowOutline(m_isShowFightCD);
        UpdateStealth();
        m_modelRightTran = model.ChildCount > 0 ? model.GetChild(Math.Min(1, model.ChildCount - 1)) : null;
    }

    public override void Update()
    {
        m_dspWeaponComp.Update();
        m_dspExplosionComp.Update();
        if (m_ownerDF.m_dungeonFleet is { } fleetData)
        {
            m_fightEndTime = fleetData.fightEndTime > 0 ? fleetData.fightEndTime : m_fightEndTime;
            var now = HeartBeatManager.Instance.ServerTpSec;
            ShowFightCD(m_fightEndTime > 0 && now > m_fightEndTime && now < m_fightEndTime + m_fightCD);
        }
    }

    /// <summary>Shows or hides the stealth look. Call when the fleet's data has changed.</summary>
    public void RefreshData()
    {
        if (m_isShowStealth != m_ownerDF.m_dungeonFleet is { inVisibleStartTime: > 0 })
        {
            UpdateStealth();
        }
    }

    public void StartWeapon(DFleet target) => m_dspWeaponComp.Start(target);

    public void StopWeapon() => m_dspWeaponComp.Stop();

    public void ShowOrHideStealth(bool isVisible)
    {
        m_isShowStealth = isVisible;
        m_dspOutlineComp?.ShowStealth(isVisible);
    }

    /// <summary>Shows how much of the hull has burnt away, from 0 to 1.</summary>
    public void SetBurntFraction(float fraction) => m_dspOutlineComp?.SetBurntFraction(fraction);

    /// <inheritdoc cref="DSPExplosionComp.Explosion"/>
    public void Explosion(bool isRemoveFleet) => m_dspExplosionComp.Explosion(isRemoveFleet);

    /// <summary>Detaches the ship from its fleet, so that it stays where it is.</summary>
    public void Unparent() => RootTran?.SetParent(null);

    /// <summary>Destroys the ship. May be called from the end of its own explosion.</summary>
    public override void Destroy()
    {
        m_dspExplosionComp.Destroy();
        EngineObject.Destroy(RootGO);
        (RootGO, RootTran, m_modelGo, m_modelRightTran, m_dspOutlineComp) = (null, null, null, null, null);
        base.Destroy();
    }

    private void UpdateStealth() => m_ownerDF.SPInvisibilityChange(
        isBuff: false, m_ownerDF.m_dungeonFleet is { inVisibleStartTime: > 0 });

    private void ShowFightCD(bool isVisible)
    {
        if (m_isShowFightCD != isVisible)
        {
            m_isShowFightCD = isVisible;
            m_dspOutlineComp?.ShowOutline(isVisible);
        }
    }
}
