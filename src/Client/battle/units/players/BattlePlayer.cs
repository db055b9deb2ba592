using PB;

namespace FleetClient;

/// <summary>Participant of a battle: a player, or the computer for a side.</summary>
public sealed class BattlePlayer(FightPlayer fightPlayer)
{
    private long roleId = fightPlayer.@base?.roleId ?? 0;
    private string roleName = fightPlayer.@base?.roleName ?? "";
    private int campId = BattleUtil.CalCampId(fightPlayer.campId);
    private RoleTypeEnum roleType = (RoleTypeEnum)(fightPlayer.campId % BattleUtil.CampCodeStep);
    private bool isOffline = true;

    /// <summary>True if another client, the master, controls the player's ships. Always true for the computer.</summary>
    public bool IsOffline
    {
        get => isOffline || roleType == RoleTypeEnum.Cpu;
        set
        {
            isOffline = value;
            var isLocallyControlled = BattlePlayerManager.Instance.IsTrustLocal(roleId);
            foreach (var ship in SPManager.Instance.GetSPs(roleId) ?? [])
            {
                if (isLocallyControlled)
                {
                    var style = ship.GetBattleStyleType();
                    ship.MobilityMS(MeetEnemyTypeEnum.None);
                    if (style != BattleStyleTypeEnum.None)
                    {
                        ship.SetBattleStyleType(style); // the new motion has replaced it, also for later battles
                    }
                }
                else
                {
                    ship.SyncMS();
                }
            }
        }
    }

    public long GetRoleId() => roleId;

    public string GetRoleName() => roleName;

    public int GetCampId() => campId;

    public void Destroy() =>
        (roleId, roleName, campId, roleType, isOffline) = (-1, "", -1, RoleTypeEnum.None, true);
}
