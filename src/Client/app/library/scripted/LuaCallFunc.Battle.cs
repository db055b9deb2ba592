namespace FleetClient;

public static partial class LuaCallFunc
{
    /// <summary>Implements the battle functions. Null until the battle code registers itself at startup.</summary>
    internal static IBattleLibrary? Battle { get; set; }

    /// <summary>Role id of the player from whose view the battle is shown; 0 if there is none.</summary>
    public static long GetBattleMainViewID() => Battle?.MainViewRoleId ?? 0;

    /// <summary>Changes the battle's state and runs the exit code of the current one.</summary>
    public static void ChangeBattleState(int iState) => Battle?.ChangeState(iState);

    /// <summary>True if the panel for <see cref="ShowSkillPreview"/> exists.</summary>
    public static bool CanShowSkillPreview => UIManagerCS.Instance.IsCSPanel((int)PanelIdEnum.SkillPreview);

    /// <summary>Shows a preview of what a device does.</summary>
    public static void ShowSkillPreview(int deviceId, int skillPreType) =>
        Battle?.ShowSkillPreview(deviceId, skillPreType);

    public static void CloseSkillPreview() => Battle?.CloseSkillPreview();
}
