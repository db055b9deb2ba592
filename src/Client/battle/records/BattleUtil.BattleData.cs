namespace FleetClient;

// Functions that use the data of the current battle.
public static partial class BattleUtil
{
    /// <summary>
    /// Role type from a side code. The server gives all players the same type, so those other than the viewing player become
    /// OtherPlayer.
    /// </summary>
    public static RoleTypeEnum CalRoleType(long roleId, int campCode)
    {
        var role = (RoleTypeEnum)(campCode % CampCodeStep);
        return role == RoleTypeEnum.MainViewRole && !BattleRDataManager.Instance.IsMainViwe(roleId)
            ? RoleTypeEnum.OtherPlayer : role;
    }

    /// <summary>True if players place their ships before the fight.</summary>
    /// <param name="isShowLog">Unused.</param>
    public static bool HasPrepareStage(bool isShowLog) => BattleRDataManager.Instance.HasPrepareStage();
}
