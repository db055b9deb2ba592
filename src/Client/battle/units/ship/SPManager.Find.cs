namespace FleetClient;

// Who is there. A side has an int, a player's role a long: a plain number finds the side. Ship ids name classes of ships.
public sealed partial class SPManager
{
    private List<Spaceship> All => [.. mainViewRoleSPs, .. enemySPs];

    public Spaceship? GetSP(int spId) => All.Find(ship => IsOfClass(ship, spId));

    public Spaceship? GetSP(int campId, int spId) => GetSPs(campId)?.Find(ship => IsOfClass(ship, spId));

    public Spaceship? GetSP(int campId, RoleTypeEnum roleType, int spId) =>
        GetSPs(campId, roleType)?.Find(ship => IsOfClass(ship, spId));

    /// <summary>A player's ships; none outside battles.</summary>
    public List<Spaceship>? GetSPs(long roleId) => m_isInit ? All.FindAll(ship => ship.m_roleId == roleId) : null;

    /// <summary>A side's own list; none for others than the two.</summary>
    public List<Spaceship>? GetSPs(int campId) =>
        !m_isInit ? null
        : campId == BattleRDataManager.Instance.m_ownSideCampId ? mainViewRoleSPs
        : campId == BattleRDataManager.Instance.m_enemyCampId ? enemySPs : null;

    public List<Spaceship>? GetSPs(int campId, RoleTypeEnum roleType) =>
        spDicByCampId.GetValueOrDefault((campId, roleType));

    public List<Spaceship> GetSPs(int campId, int spId) =>
        GetSPs(campId)?.FindAll(ship => IsOfClass(ship, spId)) ?? [];

    /// <summary>Class by class in the order asked for.</summary>
    public List<Spaceship> GetSPs(int campId, IEnumerable<int> spIds) =>
        [.. spIds.SelectMany(spId => GetSPs(campId, spId))];

    /// <summary>In the order of the list.</summary>
    public List<Spaceship>? GetSPs(int campId, RoleTypeEnum roleType, IReadOnlyCollection<int> spIds) =>
        GetSPs(campId, roleType)?.FindAll(ship => spIds.Contains(ship.SpaceshipRData.m_spaceShipId));

    /// <summary>0 for others than the two sides.</summary>
    public int GetRivalryCampId(int campId)
    {
        var records = BattleRDataManager.Instance;
        return campId == records.m_ownSideCampId ? records.m_enemyCampId
            : campId == records.m_enemyCampId ? records.m_ownSideCampId : 0;
    }

    public List<Spaceship>? GetRivalrySPs(int campId) => GetSPs(GetRivalryCampId(campId));

    public Spaceship? GetRivalrySP(int campId, int spId) => GetSP(GetRivalryCampId(campId), spId);

    public List<Spaceship> GetRivalrySPs(int campId, int spId) => GetSPs(GetRivalryCampId(campId), spId);

    /// <param name="isExcludeCpu">Whether only those of players count.</param>
    public List<Spaceship>? GetRivalrySPs(int campId, bool isExcludeCpu)
    {
        var rival = GetRivalryCampId(campId);
        return !isExcludeCpu ? GetSPs(rival)
            : [.. GetSPs(rival, RoleTypeEnum.MainViewRole) ?? [], .. GetSPs(rival, RoleTypeEnum.OtherPlayer) ?? []];
    }

    /// <summary>None outside battles.</summary>
    public List<Spaceship>? GetAllAliveSPs() => m_isInit ? All.FindAll(static ship => ship.IsExist()) : null;

    public int GetSPCount(int campId) => GetSPs(campId)?.Count ?? 0;

    public int GetAliveCount(int campId) => GetSPs(campId)?.Count(static ship => ship.IsExist()) ?? 0;

    public bool HaveSPForbiddenTransition(int campId, RoleTypeEnum roleType) =>
        GetSPs(campId, roleType)?.Exists(static ship =>
            ship.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1) ?? false;

    private static bool IsOfClass(Spaceship ship, int spId) => ship.SpaceshipRData.m_spaceShipId == spId;
}
