using Orv.Config;

namespace Orv;

/// <summary>Tables that are loaded in advance, in this order. All others are loaded by the features that use them.</summary>
public static class PreloadedTables
{
    /// <summary>Tables that the client's managers need when they start. Loaded first, synchronously.</summary>
    public static IReadOnlyList<Type> StartupTables { get; } =
    [
        typeof(WeekNetCategory),
        typeof(NotWeekNetCategory),
        typeof(CanMultiSendProtoCategory),
        typeof(UIManageCategory),
        typeof(GameSettingCategory),
        typeof(KcpMsgCategory),
    ];

    /// <summary>Tables that are needed soon after the start. Loaded one after another in the background.</summary>
    public static IReadOnlyList<Type> BackgroundTables { get; } =
    [
        typeof(AudioCategory),
        typeof(Voice_CNCategory),
        typeof(Voice_ENCategory),
        typeof(NotListenProtoCategory),
        typeof(LoadingCategory),
        typeof(LittleTipsCategory),
        typeof(SpaceshipCategory),
        typeof(SpaceshipDefensePlanCategory),
        typeof(DroneCategory),
        typeof(DeviceSkillRenderCategory),
        typeof(DeviceCategory),
    ];

    /// <summary>Tables that are reloaded before every battle.</summary>
    public static IReadOnlyList<Type> BattleTables { get; } =
    [
        typeof(BattleElementCategory),
        typeof(DeviceTypeWeaponCategory),
        typeof(DeviceTypeAuxiliaryCategory),
    ];

    /// <summary>
    /// Loads the start-up tables. The first group is loaded synchronously. Stops if a file is missing.
    /// </summary>
    public static async OrvTask LoadStartTables(this ConfigComponent self)
    {
        foreach (var table in StartupTables)
        {
            self.LoadConfig(table);
        }

        foreach (var table in BackgroundTables)
        {
            await self.LoadConfigAsync(table);
        }
    }
}
