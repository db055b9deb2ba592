using System.Numerics;
using PB;
using XPlay;

namespace FleetClient;

/// <summary>
/// A ship as it enters the battle: what its tables say, and what the server says about this one. What it loses later
/// stands with the ship.
/// </summary>
public sealed partial class SpaceshipRData
{
    private readonly FightObject thing;

    /// <param name="spAIRN">How the computer flies it; when empty, as its row says.</param>
    public SpaceshipRData(SpaceshipTData row, FightShip message, string spAIRN, Vector3 initPos, Vector3 initDir)
    {
        thing = message.@base!;
        (m_spaceshipTData, m_fightShip) = (row, message);
        (m_initPos, m_initDir) = (initPos, initDir);
        m_shipName = message.name is { Length: > 0 } name ? name : row.m_name ?? "";
        m_spAIRN = spAIRN.Length > 0 ? spAIRN : row.m_spaceshipAIRN ?? "";
        m_spaceshipDefensePlanTData = SpaceshipDefensePlanStorage.Instance.GetDataByDefensePlanId(row.m_defensePlanId);
        m_spaceshipCharacterPlanRDatas = CharacterPlans.Of(row);
        m_roleData = RoleFile.Read(m_modelRN);
        m_mouthInfoDic = m_roleData.mouths.GroupBy(static mouth => (int)mouth.shapeBelong)
            .ToDictionary(static part => part.Key, static part => part.ToList());
        attributes = AttributeUtil.CreateAttributeDic(thing.attrs);
        m_droneRDatas = [.. message.drone.Select(static drone => new DroneRData(drone))];
        m_deviceRDatas = [.. FindDevices(message)];
        m_captainRDatas = message.captain.Count == 0 ? null
            : [.. message.captain.Select(static captain => new CaptainRData(captain))];
        message.muzzle.Sort(static (one, other) => one.entityId.CompareTo(other.entityId));
    }

    public SpaceshipTData m_spaceshipTData { get; }

    public FightShip m_fightShip { get; }

    /// <summary>None for a ship without a defence.</summary>
    public SpaceshipDefensePlanTData? m_spaceshipDefensePlanTData { get; }

    public List<SpaceshipCharacterPlanRData> m_spaceshipCharacterPlanRDatas { get; }

    public List<DroneRData> m_droneRDatas { get; }

    public List<DeviceRData> m_deviceRDatas { get; private set; }

    /// <summary>None for a ship without captains.</summary>
    public List<CaptainRData>? m_captainRDatas { get; private set; }

    public RoleData m_roleData { get; }

    /// <summary>The mouths of each part of the hull.</summary>
    public Dictionary<int, List<MouthInfo>> m_mouthInfoDic { get; }

    public Vector3 m_initPos { get; }

    public Vector3 m_initDir { get; }

    public string m_shipName { get; }

    /// <summary>The name of the tree by which the computer flies it.</summary>
    public string m_spAIRN { get; }

    /// <summary>Where it stands among the selected ships while they are sent somewhere.</summary>
    public float m_projectionLength { get; set; }

    public int m_spaceShipId => m_spaceshipTData.m_spaceShipId;

    public int m_rare => m_spaceshipTData.m_rare;

    public EntityType m_mainType => (EntityType)m_spaceshipTData.m_mainType;

    public int m_subType => m_spaceshipTData.m_subType;

    public string m_modelRN => m_spaceshipTData.m_modelRN ?? "";

    public string m_iconRN => m_spaceshipTData.m_iconRN ?? "";

    public string m_shipInfo => m_spaceshipTData.m_shipInfo ?? "";

    public int m_shipLayerPlanId => m_spaceshipTData.m_shipLayerPlanId;

    public int m_defensePlanId => m_spaceshipTData.m_defensePlanId;

    public float m_mainArtilleryRoteSpeed => m_spaceshipTData.m_mainArtilleryRoteSpeed;

    public float m_moveAroundRadius => m_spaceshipTData.m_moveAroundRadius;

    public float m_shieldScaleParam => BattleMathf.ConvertFromTenThousand(m_spaceshipTData.m_shieldScaleParam);

    public BattleStyleTypeEnum m_battleMode => (BattleStyleTypeEnum)m_spaceshipTData.m_initBattleMode;

    public DefenseEffectTypeEnum m_defenseEffectType =>
        (DefenseEffectTypeEnum)(m_spaceshipDefensePlanTData?.m_defenseEffect ?? 0);

    public ShieldShapeTypeEnum m_shieldShapeType =>
        (ShieldShapeTypeEnum)(m_spaceshipDefensePlanTData?.m_shieldShape ?? 0);

    public long m_roleId => thing.ownerId;

    /// <summary>The number of the player's ship; 0 for others.</summary>
    public long m_uid => m_fightShip.uid;

    /// <summary>As the server writes it, see <see cref="BattleUtil.CalCampId"/>.</summary>
    public int m_campIdS => thing.campId;

    public int m_campId => BattleUtil.CalCampId(m_campIdS);

    public RoleTypeEnum m_roleType => BattleUtil.CalRoleType(m_roleId, m_campIdS);

    public int m_entityId => thing.entityId;

    public bool m_isVisible => thing.visible;

    public int m_spLevel => m_fightShip.level;

    public List<FightShipPart> m_fightShipParts => m_fightShip.part;

    public FightShield? m_fightShield => m_fightShip.shield;

    public bool m_isBoos => m_fightShip.isBoos;

    public void SetDeviceRDatas(List<DeviceRData> devices) => m_deviceRDatas = devices;

    public void SetCaptainRDatas(List<CaptainRData> captains) => m_captainRDatas = captains;

    /// <summary>Those that drones start from belong to the drones.</summary>
    private static IEnumerable<DeviceRData> FindDevices(FightShip message)
    {
        foreach (var device in message.device.Where(static device => !device.isDroneOwner))
        {
            var deviceId = device.@base?.defineId ?? 0;
            if (DeviceStorage.Instance.GetDataByDeviceId(deviceId) is { } row)
            {
                var record = new DeviceRData(row);
                record.SetServerData(device);
                yield return record;
            }
            else
            {
                Logger.LogErrorUnlimited(
                    $"Spaceship R Data : can not find data : entityId({message.@base?.entityId}) : deviceId({deviceId})");
            }
        }
    }
}
