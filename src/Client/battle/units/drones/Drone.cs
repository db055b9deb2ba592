using Orv;
using PB;

namespace FleetClient;

/// <summary>Drone of a ship. The battle world moves it and stores its hit points.</summary>
public sealed class Drone : CombatUnit, OwnDeviceI
{
    private readonly BaseAttributeComp baseAttributeComp = new();

    public Drone(Spaceship ownerSP, DroneRData droneRData)
        : base(
            ownerSP.m_roleId, ownerSP.m_campId, ownerSP.m_roleType, ownerSP.EntityId, droneRData.m_entityId,
            EntityType.Orv_Drone)
    {
        (m_ownerSP, m_droneRData) = (ownerSP, droneRData);
        baseAttributeComp.Init(droneRData.m_fightDrone.@base?.attrs ?? []);
        if (droneRData.m_deviceRData is { } weapon)
        {
            droneNormalDevice = new DroneNormalDevice(weapon.m_entityId, this, weapon);
            EntityManager.Instance.Add(droneNormalDevice);
        }
    }

    /// <summary>Ship that launched the drone. Null once the drone is destroyed.</summary>
    public Spaceship? m_ownerSP { get; private set; }

    public DroneRData m_droneRData { get; }

    public DroneTypeEnum m_droneType { get; private set; } = DroneTypeEnum.Around;

    /// <summary>State set by the battle world. Only drones in the state Alive are visible and can be hit.</summary>
    public DroneStateEnum m_droneState { get; set; }

    /// <summary>Remaining number of launches.</summary>
    public int m_curAvailableNum { get; private set; }

    private DroneNormalDevice? droneNormalDevice;

    public override int GetAttribute(AttributeTypeEnum attributeType) => baseAttributeComp.Get(attributeType);

    /// <summary>Time in seconds after which a launched drone returns to its ship.</summary>
    public float GetLifeTime() => GetSeconds(AttributeTypeEnum.Device_LifeTime);

    /// <summary>Delay before the first launch in seconds. 0 in device previews.</summary>
    public float GetPreCoolDown() => BattleRDataManager.Instance.IsInBattleType(FightType.DeviceShow)
        ? 0 : GetSeconds(AttributeTypeEnum.Device_PreCoolDown);

    public float GetCoolDown() => GetSeconds(AttributeTypeEnum.Device_CoolDown);

    public int GetCurHp() => MonoBridge.Instance.GetAttriByType(EntityId, AttributeTypeEnum.SP_StructureHp);

    /// <summary>Sets the hit points. At 0 the drone returns to its ship.</summary>
    public void SetCurHp(int curHp) => MonoBridge.Instance.SetDroneCurHp(EntityId, curHp, isDestroy: false);

    /// <summary>Remaining lifetime in milliseconds.</summary>
    public long GetDroneRemainLifeTime() => MonoBridge.Instance.GetDroneRemainLifeTime(EntityId);

    public DroneNormalDevice? GetDroneNormalDevice() => droneNormalDevice;

    /// <exception cref="NotSupportedException">Always thrown, as only ships have such devices.</exception>
    public List<NormalDevice>? GetNormalDevices() => throw new NotSupportedException();

    /// <exception cref="NotSupportedException">Always thrown, as only ships have such devices.</exception>
    public List<TacticalDevice>? GetTacticalDevices() => throw new NotSupportedException();

    public void Stop()
    {
        m_droneState = DroneStateEnum.Dead;
        MonoBridge.Instance.DestroyDrone(EntityId);
    }

    public override void Reset()
    {
        base.Reset();
        m_curAvailableNum = GetAttribute(AttributeTypeEnum.Device_UseNum);
        SetPosOriginal(m_ownerSP?.Position ?? default);
        MonoBridge.Instance.SetUnitActive(EntityId, false);
    }

    public override void Destroy()
    {
        base.Destroy();
        (m_ownerSP, m_droneType, m_droneState) = (null, DroneTypeEnum.None, DroneStateEnum.None);
        baseAttributeComp.Destroy();
        if (droneNormalDevice is { } weapon)
        {
            EntityManager.Instance.Remove(weapon);
            weapon.Destroy();
            droneNormalDevice = null;
        }
    }

    private float GetSeconds(AttributeTypeEnum type) => BattleMathf.MillisecondToSecond(GetAttribute(type));
}
