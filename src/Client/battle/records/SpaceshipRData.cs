using System.Numerics;
using PB;
using XPlay;

namespace FleetClient;

/// <summary>
/// Initial data of a ship: table values and the values sent by the server. Later changes, such as damage, are stored in the
/// ship itself.
/// </summary>
public sealed partial class SpaceshipRData
{
    private readonly FightObject fightObject;

    /// <param name="behaviorTreeName">Name of the behaviour tree. If empty, that of the table row is used.</param>
    public SpaceshipRData(SpaceshipTData row, FightShip message, string behaviorTreeName, Vector3 initPos, Vector3 initDir)
    {
        fightObject = message.@base!;
        (m_spaceshipTData, m_fightShip) = (row, message);
        (m_initPos, m_initDir) = (initPos, initDir);
        m_shipName = message.name is { Length: > 0 } name ? name : row.m_name ?? "";
        m_spAIRN = behaviorTreeName.Length > 0 ? behaviorTreeName : row.m_spaceshipAIRN ?? "";
        m_spaceshipDefensePlanTData = SpaceshipDefensePlanStorage.Instance.GetDataByDefensePlanId(row.m_defensePlanId);
        m_spaceshipCharacterPlanRDatas = ShipTraitLookup.GetTraits(row);
        m_roleData = RoleFileReader.Read(m_modelRN);
        m_mouthInfoDic = m_roleData.mouths.GroupBy(static mouth => (int)mouth.shapeBelong)
            .ToDictionary(static part => part.Key, static part => part.ToList());
        attributes = AttributeUtil.CreateAttributeDic(fightObject.attrs);
        m_droneRDatas = [.. message.drone.Select(static drone => new DroneRData(drone))];
        m_deviceRDatas = [.. FindDevices(message)];
        m_captainRDatas = message.captain.Count == 0 ? null
            : [.. message.captain.Select(static captain => new CaptainRData(captain))];
        message.muzzle.Sort(static (first, second) => first.entityId.CompareTo(second.entityId));
    }

    public SpaceshipTData m_spaceshipTData { get; }

    public FightShip m_fightShip { get; }

    /// <summary>Table row of the ship's defence plan. Null if it has none.</summary>
    public SpaceshipDefensePlanTData? m_spaceshipDefensePlanTData { get; }

    public List<SpaceshipCharacterPlanRData> m_spaceshipCharacterPlanRDatas { get; }

    public List<DroneRData> m_droneRDatas { get; }

    public List<DeviceRData> m_deviceRDatas { get; private set; }

    /// <summary>Captains on the ship. Null if it has none.</summary>
    public List<CaptainRData>? m_captainRDatas { get; private set; }

    public RoleData m_roleData { get; }

    /// <summary>Firing points by part of the hull.</summary>
    public Dictionary<int, List<MouthInfo>> m_mouthInfoDic { get; }

    public Vector3 m_initPos { get; }

    public Vector3 m_initDir { get; }

    public string m_shipName { get; }

    /// <summary>Name of the ship's behaviour tree.</summary>
    public string m_spAIRN { get; }

    /// <summary>Sort value of the ship when several selected ships get a move command.</summary>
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

    public long m_roleId => fightObject.ownerId;

    /// <summary>Unique id of the player's ship; 0 for other ships.</summary>
    public long m_uid => m_fightShip.uid;

    /// <summary>Side and role as one number from the server, see <see cref="BattleUtil.CalCampId"/>.</summary>
    public int m_campIdS => fightObject.campId;

    public int m_campId => BattleUtil.CalCampId(m_campIdS);

    public RoleTypeEnum m_roleType => BattleUtil.CalRoleType(m_roleId, m_campIdS);

    public int m_entityId => fightObject.entityId;

    public bool m_isVisible => fightObject.visible;

    public int m_spLevel => m_fightShip.level;

    public List<FightShipPart> m_fightShipParts => m_fightShip.part;

    public FightShield? m_fightShield => m_fightShip.shield;

    public bool m_isBoos => m_fightShip.isBoos;

    public void SetDeviceRDatas(List<DeviceRData> devices) => m_deviceRDatas = devices;

    public void SetCaptainRDatas(List<CaptainRData> captains) => m_captainRDatas = captains;

    /// <summary>Excludes devices that launch drones, as they belong to the drones' data.</summary>
    private static IEnumerable<DeviceRData> FindDevices(FightShip message)
    {
        foreach (var device in message.device.Where(static device => !device.isDroneOwner))
        {
            var deviceId = device.@base?.defineId ?? 0;
            if (DeviceStorage.Instance.GetDataByDeviceId(deviceId) is { } deviceRow)
            {
                var deviceData = new DeviceRData(deviceRow);
                deviceData.SetServerData(device);
                yield return deviceData;
            }
            else
            {
                Logger.LogErrorUnlimited(
                    $"Spaceship R Data : can not find data : entityId({message.@base?.entityId}) : deviceId({deviceId})");
            }
        }
    }
}
