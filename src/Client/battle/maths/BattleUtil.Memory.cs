using System.Text.Json;

namespace FleetClient;

// What is remembered of the player's ships from battle to battle, by their numbers.
public static partial class BattleUtil
{
    private const string AutoTriggerKey = "PP_SP_IsAutoTriggerTacticalDevice";
    private const string MoveModuleKey = "PP_BattleMoveModuleRecord";

    /// <summary>Whether a ship uses its tactical devices by itself.</summary>
    public static void SaveIsAutoTriggerTacticalDevice(long spUId, bool isAuto) =>
        PlayerPrefsUtil.SetIntBindAccount($"{AutoTriggerKey}_{spUId}", isAuto ? 1 : 0);

    public static bool GetIsAutoTriggerTacticalDevice(long spUId) =>
        PlayerPrefsUtil.GetIntBindAccount($"{AutoTriggerKey}_{spUId}") == 1;

    /// <summary>How a ship keeps to its enemy. Ships without a number belong to nobody and are not remembered.</summary>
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

    /// <summary>All that are remembered, by the ships' numbers; none when there are none.</summary>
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
