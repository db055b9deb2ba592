using FleetEngine;

namespace FleetClient;

/// <summary>
/// A warship on the field, and the only door to it: what it is made of is reached through here alone. A destroyed one
/// answers 0, false or nothing and takes no orders. Its ship id names its class, its entity id this one ship.
/// </summary>
public sealed partial class Spaceship : CombatUnit, OwnDeviceI
{
    /// <param name="spGO">Its model.</param>
    public Spaceship(int entityId, SpaceshipRData record, SceneObject spGO)
        : base(record.m_roleId, record.m_campId, record.m_roleType, -1, entityId, record.m_mainType)
    {
        SpaceshipRData = record;
        spGO.Transform.SetParentAndReset(RootTran);

        // Some ask the ship about those before them.
        attributeComp = new SPAttributeComp(this);
        attributeComp.Init(record.m_fightShip.@base!.attrs);
        aiCtrl = new AICtrl(this);
        energyComp = new EnergyComp(this);
        muzzleCtrl = new MuzzleCtrl(this);
        deviceComp = new DeviceComp(this, record.m_deviceRDatas);
        targetSPComp = new TargetSPComp(this);
        hpComp = new SPHpComp(this);
        radarComp = new RadarComp(this);
        SetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition, 0);
    }

    /// <summary>What it was when it entered the battle.</summary>
    public SpaceshipRData SpaceshipRData { get; }

    /// <summary>The player steers it by hand.</summary>
    public bool IsFlagship { get; set; }

    /// <summary>The player is moving it before the battle.</summary>
    public bool m_isDrag { get; set; }

    /// <summary>It can't stand where the player has moved it, as another ship does.</summary>
    public bool m_isCollisionSP { get; private set; }

    public void SetRootGOName(string name) => RootGO?.Name = name;

    public void Show(bool isShow) => SetActive(isShow);

    public int GetCampId() => IsDestroy ? 0 : SpaceshipRData.m_campId;

    public override void Destroy()
    {
        EntityManager.Instance.Remove(this);
        aiCtrl.Destroy();
        radarComp.Destroy();
        deviceComp.Destroy();
        muzzleCtrl.Destroy();
        targetSPComp.Destroy();
        base.Destroy();
    }
}
