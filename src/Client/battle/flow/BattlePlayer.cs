using PB;

namespace FleetClient;

/// <summary>Somebody who takes part in a battle: a player, or the computer for a side.</summary>
public sealed class BattlePlayer(FightPlayer fightPlayer)
{
    private long m_roleId = fightPlayer.@base?.roleId ?? 0;
    private string m_roleName = fightPlayer.@base?.roleName ?? "";
    private int m_campId = BattleUtil.CalCampId(fightPlayer.campId);
    private RoleTypeEnum m_roleType = (RoleTypeEnum)(fightPlayer.campId % BattleUtil.CampCodeStep);
    private bool m_isOffline = true;

    /// <summary>Another client flies the ships, the master's. The computer is never there itself.</summary>
    public bool IsOffline
    {
        get => m_isOffline || m_roleType == RoleTypeEnum.Cpu;
        set
        {
            m_isOffline = value;
            var isOurs = BattlePlayerManager.Instance.IsTrustLocal(m_roleId);
            foreach (var ship in SPManager.Instance.GetSPs(m_roleId) ?? [])
            {
                if (isOurs)
                {
                    ship.MobilityMS(MeetEnemyTypeEnum.None);
                }
                else
                {
                    ship.SyncMS();
                }
            }
        }
    }

    public long GetRoleId() => m_roleId;

    public string GetRoleName() => m_roleName;

    public int GetCampId() => m_campId;

    public void Destroy() =>
        (m_roleId, m_roleName, m_campId, m_roleType, m_isOffline) = (-1, "", -1, RoleTypeEnum.None, true);
}
