using PB;

namespace FleetClient;

/// <summary>
/// What the client knows of the inner map that is open: the server's map with its elements, the fleets there, and who the
/// player is among them. It is filled by the server's message, completed when the map loads, and forgotten with it.
/// </summary>
public sealed partial class DungeonRDataManager : BaseManager<DungeonRDataManager>
{
    /// <summary>The weapons that fleets show on every map.</summary>
    private static readonly int[] weaponLooks = [210102, 210503];

    /// <summary>By the id of the entity; with those that are destroyed.</summary>
    public readonly Dictionary<int, DungeonFleet> m_dungeonFleetDict = [];

    /// <summary>All that are not destroyed, garrisons and bosses among them.</summary>
    public readonly List<DungeonFleet> m_dungeonFleets = [];
    public readonly Dictionary<int, DungeonMapElement> m_mapElementDict = [];
    public readonly List<DeviceSkillRenderTData> m_deviceSkillRenderTDatas = [];

    /// <summary>Whose boss or garrison a fleet is: its id, and that of the element.</summary>
    public readonly Dictionary<int, int> m_dungeonBossFleetElementDict = [];

    /// <inheritdoc cref="m_dungeonBossFleetElementDict"/>
    public readonly Dictionary<int, int> m_dungeonFortressFleetElementDict = [];

    /// <summary>None while no map is open.</summary>
    public DungeonMap? m_dungeonMap { get; private set; }

    /// <summary>None before the map loads, and without a row of its template.</summary>
    public DungeonTemplateRData? m_dungeonTemplateRData { get; private set; }

    /// <summary>The gate that the player's fleets come out of.</summary>
    public int m_birthEntityId { get; private set; }

    public long m_teamId { get; private set; }

    /// <summary>The galaxy that the map belongs to; 0 in a dungeon.</summary>
    public int m_curGalaxyId { get; private set; }

    /// <summary>The kind of dungeon, also after it was left.</summary>
    public int m_dunegonSubType { get; private set; }

    /// <summary>Fleets of this role are the player's own.</summary>
    public long m_mainViewRoleId { get; private set; }

    /// <summary>Whether fleets of other teams are enemies.</summary>
    public bool m_canAttackOtherTeam { get; private set; }

    public OprStateEnum m_oprState { get; set; }

    /// <summary>Whether the camera stays with the selected fleet while that one flies.</summary>
    public bool m_isCameraFollowDFleet { get; set; }

    /// <summary>
    /// Completes what the message has told, as soon as the map loads. False, and nothing changed, when that has been done.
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
        foreach (var look in weaponLooks)
        {
            if (DeviceSkillRenderStorage.Instance.GetDataBySkillRenderId(look) is { } weapon)
            {
                m_deviceSkillRenderTDatas.Add(weapon);
            }
        }

        return m_isInit = true;
    }

    /// <summary>Forgets the map, also one that never came to be loaded.</summary>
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

    /// <summary>How far lights reach: from the middle to the farther border.</summary>
    public float GetLightRange() => Math.Max(GetMapLength(), GetMapWidth()) * 0.5f;

    public IReadOnlyList<DungeonMapElement> GetDungeonMapElements() => m_dungeonMap?.elements ?? [];

    public IReadOnlyList<DungeonFleet> GetDungeonFleets() => m_dungeonFleets;

    public int GetOwnerGateEI() => m_birthEntityId;

    public int GetCurGalaxyId() => m_curGalaxyId;

    public long GetMainTeamId() => m_teamId;

    public bool CanAttackOtherTeam() => m_canAttackOtherTeam;

    public int SubType() => m_dunegonSubType;

    /// <summary>A fleet as it came to the map.</summary>
    public DungeonFleet? GetDungeonFleet(int entityId) => m_dungeonFleetDict.GetValueOrDefault(entityId);

    public DungeonMapElement? GetDungeonMapElement(int entityId) => m_mapElementDict.GetValueOrDefault(entityId);

    /// <summary>The row of an element; 0 for an unknown one.</summary>
    public int GetDungeonMapElementDefineId(int entityId) => GetDungeonMapElement(entityId)?.defineId ?? 0;

    /// <summary>The element that a boss's fleet was born at.</summary>
    public DungeonMapElement? GetReprisalBossFleetBornElement(int fleetId) =>
        m_dungeonBossFleetElementDict.TryGetValue(fleetId, out var element) ? GetDungeonMapElement(element) : null;

    public bool IsReprisalBossFleet(int fleetId) => m_dungeonBossFleetElementDict.ContainsKey(fleetId);

    public bool IsFortressFleet(int fleetId) => m_dungeonFortressFleetElementDict.ContainsKey(fleetId);
}
