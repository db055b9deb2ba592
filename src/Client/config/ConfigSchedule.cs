using Orv.Config;

namespace Orv;

/// <summary>
/// Which tables are loaded ahead of their readers, in this order. All others are loaded by the features that read them.
/// </summary>
public static class ConfigSchedule
{
    /// <summary>What the managers of the client need as they start.</summary>
    public static IReadOnlyList<Type> BeforeStart { get; } =
    [
        typeof(WeekNetCategory),
        typeof(NotWeekNetCategory),
        typeof(CanMultiSendProtoCategory),
        typeof(UIManageCategory),
        typeof(GameSettingCategory),
        typeof(KcpMsgCategory),
    ];

    /// <summary>What is needed soon after; each is waited for before the next begins.</summary>
    public static IReadOnlyList<Type> AfterStart { get; } =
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

    /// <summary>What every battle loads anew.</summary>
    public static IReadOnlyList<Type> ForBattle { get; } =
    [
        typeof(BattleElementCategory),
        typeof(DeviceTypeWeaponCategory),
        typeof(DeviceTypeAuxiliaryCategory),
    ];

    /// <summary>
    /// Loads the tables of the start. When it returns the first group is there. A missing file ends it there and then.
    /// </summary>
    public static async OrvTask LoadStartTables(this ConfigComponent self)
    {
        foreach (var table in BeforeStart)
        {
            self.LoadConfig(table);
        }

        foreach (var table in AfterStart)
        {
            await self.LoadConfigAsync(table);
        }
    }
}
