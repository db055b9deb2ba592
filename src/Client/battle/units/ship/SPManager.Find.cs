namespace FleetClient;

// Ship queries. Mind the overloads: an int is a side (campId) and a long a player (roleId), so GetSPs(1) returns a side. A
// ship id (spId) identifies a ship class, not a single ship.
public sealed partial class SPManager
{
    private List<Spaceship> All => [.. ownSideShips, .. enemyShips];

    public Spaceship? GetSP(int shipClassId) => All.Find(ship => IsOfClass(ship, shipClassId));

    public Spaceship? GetSP(int campId, int shipClassId) => GetSPs(campId)?.Find(ship => IsOfClass(ship, shipClassId));

    public Spaceship? GetSP(int campId, RoleTypeEnum roleType, int shipClassId) =>
        GetSPs(campId, roleType)?.Find(ship => IsOfClass(ship, shipClassId));

    /// <summary>The ships of a player; null outside battles.</summary>
    public List<Spaceship>? GetSPs(long roleId) => m_isInit ? All.FindAll(ship => ship.m_roleId == roleId) : null;

    /// <summary>
    /// The ships of a side: the internal list, not a copy. Null for any other side than the two of the battle.
    /// </summary>
    public List<Spaceship>? GetSPs(int campId) =>
        !m_isInit ? null
        : campId == BattleRDataManager.Instance.m_ownSideCampId ? ownSideShips
        : campId == BattleRDataManager.Instance.m_enemyCampId ? enemyShips : null;

    public List<Spaceship>? GetSPs(int campId, RoleTypeEnum roleType) =>
        shipsBySide.GetValueOrDefault((campId, roleType));

    public List<Spaceship> GetSPs(int campId, int shipClassId) =>
        GetSPs(campId)?.FindAll(ship => IsOfClass(ship, shipClassId)) ?? [];

    /// <summary>Ships of the given classes, grouped by class in the order of <paramref name="shipClassIds"/>.</summary>
    public List<Spaceship> GetSPs(int campId, IEnumerable<int> shipClassIds) =>
        [.. shipClassIds.SelectMany(shipClassId => GetSPs(campId, shipClassId))];

    /// <summary>Ships of the given classes, in the order in which they joined the battle.</summary>
    public List<Spaceship>? GetSPs(int campId, RoleTypeEnum roleType, IReadOnlyCollection<int> shipClassIds) =>
        GetSPs(campId, roleType)?.FindAll(ship => shipClassIds.Contains(ship.SpaceshipRData.m_spaceShipId));

    /// <summary>Returns the opposing side; 0 if <paramref name="campId"/> is neither side of the battle.</summary>
    public int GetRivalryCampId(int campId)
    {
        var battleData = BattleRDataManager.Instance;
        return campId == battleData.m_ownSideCampId ? battleData.m_enemyCampId
            : campId == battleData.m_enemyCampId ? battleData.m_ownSideCampId : 0;
    }

    public List<Spaceship>? GetRivalrySPs(int campId) => GetSPs(GetRivalryCampId(campId));

    public Spaceship? GetRivalrySP(int campId, int shipClassId) => GetSP(GetRivalryCampId(campId), shipClassId);

    public List<Spaceship> GetRivalrySPs(int campId, int shipClassId) => GetSPs(GetRivalryCampId(campId), shipClassId);

    /// <summary>Ships of the opposing side.</summary>
    /// <param name="isExcludeCpu">True to return only the ships of players.</param>
    public List<Spaceship>? GetRivalrySPs(int campId, bool isExcludeCpu)
    {
        var opponentCampId = GetRivalryCampId(campId);
        return !isExcludeCpu ? GetSPs(opponentCampId)
            : [.. GetSPs(opponentCampId, RoleTypeEnum.MainViewRole) ?? [], .. GetSPs(opponentCampId, RoleTypeEnum.OtherPlayer)
                ?? []];
    }

    /// <summary>All ships that are still in the battle; null outside battles.</summary>
    public List<Spaceship>? GetAllAliveSPs() => m_isInit ? All.FindAll(static ship => ship.IsExist()) : null;

    public int GetSPCount(int campId) => GetSPs(campId)?.Count ?? 0;

    public int GetAliveCount(int campId) => GetSPs(campId)?.Count(static ship => ship.IsExist()) ?? 0;

    public bool HaveSPForbiddenTransition(int campId, RoleTypeEnum roleType) =>
        GetSPs(campId, roleType)?.Exists(static ship =>
            ship.IsExist() && ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1) ?? false;

    private static bool IsOfClass(Spaceship ship, int shipClassId) => ship.SpaceshipRData.m_spaceShipId == shipClassId;
}
