namespace FleetClient;

// What the battle's records tell.
public static partial class BattleUtil
{
    /// <summary>Other players have the same number as the one who watches.</summary>
    public static RoleTypeEnum CalRoleType(long roleId, int campIdS)
    {
        var role = (RoleTypeEnum)(campIdS % CampCodeStep);
        return role == RoleTypeEnum.MainViewRole && !BattleRDataManager.Instance.IsMainViwe(roleId)
            ? RoleTypeEnum.OtherPlayer : role;
    }

    /// <summary>Whether the players draw up their ships first.</summary>
    /// <param name="isShowLog">Unused.</param>
    public static bool HasPrepareStage(bool isShowLog) => BattleRDataManager.Instance.HasPrepareStage();
}
