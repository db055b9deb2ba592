using PB;

namespace FleetClient;

/// <summary>
/// Client-side data of the open inner map: its elements and fleets, and the player's team and role. Filled from the server's
/// message, completed by <see cref="Init"/> when the map loads, and cleared when it closes.
/// </summary>
public sealed partial class DungeonRDataManager : BaseManager<DungeonRDataManager>
{
    /// <summary>Device ids of the weapon effects that fleets use on all maps.</summary>
    private static readonly int[] weaponEffectIds = [210102, 210503];

    /// <summary>All fleets by entity id, including destroyed ones.</summary>
    public readonly Dictionary<int, DungeonFleet> m_dungeonFleetDict = [];

    /// <summary>All fleets that aren't destroyed, including garrisons and bosses.</summary>
    public readonly List<DungeonFleet> m_dungeonFleets = [];
    public readonly Dictionary<int, DungeonMapElement> m_mapElementDict = [];
    public readonly List<DeviceSkillRenderTData> m_deviceSkillRenderTDatas = [];

    /// <summary>Maps the fleet id of a boss to the element at which it is stationed.</summary>
    public readonly Dictionary<int, int> m_dungeonBossFleetElementDict = [];

    /// <summary>Maps the fleet id of a garrison to its fortress.</summary>
    public readonly Dictionary<int, int> m_dungeonFortressFleetElementDict = [];

    /// <summary>The server's data of the open map. Null while no map is open.</summary>
    public DungeonMap? m_dungeonMap { get; private set; }

    /// <summary>Size and shape of the map. Null until the map loads, or if its template is missing.</summary>
    public DungeonTemplateRData? m_dungeonTemplateRData { get; private set; }

    /// <summary>Entity id of the gate at which the player's fleets enter.</summary>
    public int m_birthEntityId { get; private set; }

    public long m_teamId { get; private set; }

    /// <summary>Id of the galaxy that the map belongs to; 0 in a dungeon.</summary>
    public int m_curGalaxyId { get; private set; }

    /// <summary>Type of the dungeon. Stays set after the dungeon was left.</summary>
    public int m_dunegonSubType { get; private set; }

    /// <summary>The player's role id, by which the player's own fleets are recognised.</summary>
    public long m_mainViewRoleId { get; private set; }

    /// <summary>True if fleets of other teams are enemies.</summary>
    public bool m_canAttackOtherTeam { get; private set; }

    public OprStateEnum m_oprState { get; set; }

    /// <summary>True while the camera follows the selected fleet.</summary>
    public bool m_isCameraFollowDFleet { get; set; }

    /// <summary>
    /// Completes the data that the server has sent. Call when the map loads. Returns false if this was done before.
    /// </summary>
    public bool Init()
    {
        if (m_isInit)
        {
            return false;
        }

        m_mainViewRoleId = CSharpCallLuaPort.Instance.GetRoleId();
        m_dungeonTemplateRData = DungeonTemplateStorage.Instance.GetData(GetDungeonTemplateId()) is { } row
            ? new DungeonTemplateRData(row)
            : null;
        foreach (var effectId in weaponEffectIds)
        {
            if (DeviceSkillRenderStorage.Instance.GetDataBySkillRenderId(effectId) is { } weapon)
            {
                m_deviceSkillRenderTDatas.Add(weapon);
            }
        }

        return m_isInit = true;
    }

    /// <summary>Clears all data, even if the map was never loaded.</summary>
    public override void Destroy()
    {
        SetS2CDungeonEnter(null);
        (m_mainViewRoleId, m_dungeonTemplateRData, m_isInit, m_isCameraFollowDFleet) = (0, null, false, false);
        m_deviceSkillRenderTDatas.Clear();
    }

    public bool IsInDungeon() => m_dungeonMap is not null;

    public int GetDungeonTemplateId() => m_dungeonMap?.templateId ?? 0;

    public int GetMapLength() => m_dungeonMap?.length ?? 0;

    public int GetMapWidth() => m_dungeonMap?.width ?? 0;

    /// <summary>Range of lights: half of the map's longer side.</summary>
    public float GetLightRange() => Math.Max(GetMapLength(), GetMapWidth()) * 0.5f;

    public IReadOnlyList<DungeonMapElement> GetDungeonMapElements() => m_dungeonMap?.elements ?? [];

    public IReadOnlyList<DungeonFleet> GetDungeonFleets() => m_dungeonFleets;

    public int GetOwnerGateEI() => m_birthEntityId;

    public int GetCurGalaxyId() => m_curGalaxyId;

    public long GetMainTeamId() => m_teamId;

    public bool CanAttackOtherTeam() => m_canAttackOtherTeam;

    public int SubType() => m_dunegonSubType;

    /// <summary>Returns the fleet's data as last received with the map or when the fleet appeared.</summary>
    public DungeonFleet? GetDungeonFleet(int entityId) => m_dungeonFleetDict.GetValueOrDefault(entityId);

    public DungeonMapElement? GetDungeonMapElement(int entityId) => m_mapElementDict.GetValueOrDefault(entityId);

    /// <summary>Table row id of an element; 0 if the element is unknown.</summary>
    public int GetDungeonMapElementDefineId(int entityId) => GetDungeonMapElement(entityId)?.defineId ?? 0;

    /// <summary>Element at which a boss fleet is stationed.</summary>
    public DungeonMapElement? GetReprisalBossFleetBornElement(int fleetId) =>
        m_dungeonBossFleetElementDict.TryGetValue(fleetId, out var element) ? GetDungeonMapElement(element) : null;

    public bool IsReprisalBossFleet(int fleetId) => m_dungeonBossFleetElementDict.ContainsKey(fleetId);

    public bool IsFortressFleet(int fleetId) => m_dungeonFortressFleetElementDict.ContainsKey(fleetId);
}
