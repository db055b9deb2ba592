namespace FleetClient;

// Ship queries. Mind the overloads: an int is a side (campId) and a long a player (roleId), so GetSPs(1) returns a side. A
// ship id (spId) identifies a ship class, not a single ship.
public sealed partial class SPManager
{
    private List<Spaceship> All => [.. mainViewRoleSPs, .. enemySPs];

    public Spaceship? GetSP(int spId) => All.Find(ship => IsOfClass(ship, spId));

    public Spaceship? GetSP(int campId, int spId) => GetSPs(campId)?.Find(ship => IsOfClass(ship, spId));

    public Spaceship? GetSP(int campId, RoleTypeEnum roleType, int spId) =>
        GetSPs(campId, roleType)?.Find(ship => IsOfClass(ship, spId));

    /// <summary>The ships of a player; null outside battles.</summary>
    public List<Spaceship>? GetSPs(long roleId) => m_isInit ? All.FindAll(ship => ship.m_roleId == roleId) : null;

    /// <summary>
    /// The ships of a side: the internal list, not a copy. Null for any other side than the two of the battle.
    /// </summary>
    public List<Spaceship>? GetSPs(int campId) =>
        !m_isInit ? null
        : campId == BattleRDataManager.Instance.m_ownSideCampId ? mainViewRoleSPs
        : campId == BattleRDataManager.Instance.m_enemyCampId ? enemySPs : null;

    public List<Spaceship>? GetSPs(int campId, RoleTypeEnum roleType) =>
        spDicByCampId.GetValueOrDefault((campId, roleType));

    public List<Spaceship> GetSPs(int campId, int spId) =>
        GetSPs(campId)?.FindAll(ship => IsOfClass(ship, spId)) ?? [];

    /// <summary>Ships of the given classes, grouped by class in the order of <paramref name="spIds"/>.</summary>
    public List<Spaceship> GetSPs(int campId, IEnumerable<int> spIds) =>
        [.. spIds.SelectMany(spId => GetSPs(campId, spId))];

    /// <summary>Ships of the given classes, in the order in which they joined the battle.</summary>
    public List<Spaceship>? GetSPs(int campId, RoleTypeEnum roleType, IReadOnlyCollection<int> spIds) =>
        GetSPs(campId, roleType)?.FindAll(ship => spIds.Contains(ship.SpaceshipRData.m_spaceShipId));

    /// <summary>Returns the opposing side; 0 if <paramref name="campId"/> is neither side of the battle.</summary>
    public int GetRivalryCampId(int campId)
    {
        var records = BattleRDataManager.Instance;
        return campId == records.m_ownSideCampId ? records.m_enemyCampId
            : campId == records.m_enemyCampId ? records.m_ownSideCampId : 0;
    }

    public List<Spaceship>? GetRivalrySPs(int campId) => GetSPs(GetRivalryCampId(campId));

    public Spaceship? GetRivalrySP(int campId, int spId) => GetSP(GetRivalryCampId(campId), spId);

    public List<Spaceship> GetRivalrySPs(int campId, int spId) => GetSPs(GetRivalryCampId(campId), spId);

    /// <summary>Ships of the opposing side.</summary>
    /// <param name="isExcludeCpu">True to return only the ships of players.</param>
    public List<Spaceship>? GetRivalrySPs(int campId, bool isExcludeCpu)
    {
        var rival = GetRivalryCampId(campId);
        return !isExcludeCpu ? GetSPs(rival)
            : [.. GetSPs(rival, RoleTypeEnum.MainViewRole) ?? [], .. GetSPs(rival, RoleTypeEnum.OtherPlayer) ?? []];
    }

    /// <summary>All ships that are still in the battle; null outside battles.</summary>
    public List<Spaceship>? GetAllAliveSPs() => m_isInit ? All.FindAll(static ship => ship.IsExist()) : null;

    public int GetSPCount(int campId) => GetSPs(campId)?.Count ?? 0;

    public int GetAliveCount(int campId) => GetSPs(campId)?.Count(static ship => ship.IsExist()) ?? 0;

    public bool HaveSPForbiddenTransition(int campId, RoleTypeEnum roleType) =>
        GetSPs(campId, roleType)?.Exists(static ship =>
            ship.IsExist() && ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1) ?? false;

    private static bool IsOfClass(Spaceship ship, int spId) => ship.SpaceshipRData.m_spaceShipId == spId;
}
