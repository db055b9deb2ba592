using System.Text.Json;

namespace FleetClient;

// Settings of the player's ships that are saved between battles, by the ships' unique ids.
public static partial class BattleUtil
{
    private const string AutoTriggerKey = "PP_SP_IsAutoTriggerTacticalDevice";
    private const string MoveModuleKey = "PP_BattleMoveModuleRecord";

    /// <summary>Saves whether a ship uses its tactical devices automatically.</summary>
    public static void SaveIsAutoTriggerTacticalDevice(long spUId, bool isAuto) =>
        PlayerPrefsUtil.SetIntBindAccount($"{AutoTriggerKey}_{spUId}", isAuto ? 1 : 0);

    public static bool GetIsAutoTriggerTacticalDevice(long spUId) =>
        PlayerPrefsUtil.GetIntBindAccount($"{AutoTriggerKey}_{spUId}") == 1;

    /// <summary>Saves the battle style of a ship. Ignores ships without a unique id, as they belong to no player.</summary>
    public static void SaveMoveModule(long spUId, BattleStyleTypeEnum module)
    {
        if (spUId >= 1)
        {
            var modules = GetMoveModule() ?? [];
            modules[$"{spUId}"] = (int)module;
            PlayerPrefsUtil.SetStringBindAccount(MoveModuleKey, Orv.JsonHelper.ToJson(modules));
        }
    }

    public static BattleStyleTypeEnum GetMoveModule(long spUId, BattleStyleTypeEnum initBattleMode) =>
        spUId < 1 ? BattleStyleTypeEnum.MoveAround
        : GetMoveModule()?.TryGetValue($"{spUId}", out var module) == true ? (BattleStyleTypeEnum)module
        : initBattleMode;

    /// <summary>All saved battle styles by unique id, or null if there are none.</summary>
    public static Dictionary<string, int>? GetMoveModule()
    {
        var text = PlayerPrefsUtil.GetStringBindAccount(MoveModuleKey);
        try
        {
            return text.Length == 0 ? null : Orv.JsonHelper.FromJson<Dictionary<string, int>>(text);
        }
        catch (JsonException error)
        {
            Logger.LogErrorUnlimited($"{MoveModuleKey} : {error.Message}");
            return null;
        }
    }
}
