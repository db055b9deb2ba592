namespace FleetClient;

// Battles.
public static partial class LuaCallFunc
{
    /// <summary>Who owns battles; none until they join.</summary>
    internal static IBattleLibrary? Battle { get; set; }

    /// <summary>The role through whose eyes the battle is seen; 0 without one.</summary>
    public static long GetBattleMainViewID() => Battle?.MainViewId ?? 0;

    /// <summary>Changes the battle's state, letting the present one end properly.</summary>
    public static void ChangeBattleState(int iState) => Battle?.ChangeState(iState);

    /// <summary>Whether <see cref="ShowSkillPreview"/> has anybody to show it.</summary>
    public static bool CanShowSkillPreview => UIManagerCS.Instance.IsCSPanel((int)PanelIdEnum.SkillPreview);

    /// <summary>Shows what a device does.</summary>
    public static void ShowSkillPreview(int deviceId, int skillPreType) =>
        Battle?.ShowSkillPreview(deviceId, skillPreType);

    public static void CloseSkillPreview() => Battle?.CloseSkillPreview();
}
