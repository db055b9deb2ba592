using System.Text.Json;

namespace FleetClient;

// Settings of the player's ships that are saved between battles, by the ships' unique ids.
public static partial class BattleUtil
{
    private const string AutoTriggerKey = "PP_SP_IsAutoTriggerTacticalDevice";
    private const string MoveModuleKey = "PP_BattleMoveModuleRecord";

    /// <summary>Saves whether a ship uses its tactical devices automatically.</summary>
    public static void SaveIsAutoTriggerTacticalDevice(long shipUid, bool isAuto) =>
        PlayerPrefsUtil.SetIntBindAccount($"{AutoTriggerKey}_{shipUid}", isAuto ? 1 : 0);

    public static bool GetIsAutoTriggerTacticalDevice(long shipUid) =>
        PlayerPrefsUtil.GetIntBindAccount($"{AutoTriggerKey}_{shipUid}") == 1;

    /// <summary>Saves the battle style of a ship. Ignores ships without a unique id, as they belong to no player.</summary>
    public static void SaveMoveModule(long shipUid, BattleStyleTypeEnum style)
    {
        if (shipUid >= 1)
        {
            var savedStyles = GetMoveModule() ?? [];
            savedStyles[$"{shipUid}"] = (int)style;
            PlayerPrefsUtil.SetStringBindAccount(MoveModuleKey, Orv.JsonHelper.ToJson(savedStyles));
        }
    }

    public static BattleStyleTypeEnum GetMoveModule(long shipUid, BattleStyleTypeEnum initBattleMode) =>
        shipUid < 1 ? BattleStyleTypeEnum.MoveAround
        : GetMoveModule()?.TryGetValue($"{shipUid}", out var savedStyle) == true ? (BattleStyleTypeEnum)savedStyle
        : initBattleMode;

    /// <summary>All saved battle styles by unique id, or null if there are none.</summary>
    public static Dictionary<string, int>? GetMoveModule()
    {
        var stylesJson = PlayerPrefsUtil.GetStringBindAccount(MoveModuleKey);
        try
        {
            return stylesJson.Length == 0 ? null : Orv.JsonHelper.FromJson<Dictionary<string, int>>(stylesJson);
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited($"{MoveModuleKey} : {error.Message}");
            return null;
        }
    }
}
