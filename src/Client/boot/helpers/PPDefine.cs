namespace FleetClient;

/// <summary>Keys of the preference store.</summary>
public static class PPDefine
{
    public const string PP_LastLoginAccount = "LastLoginAccount";

    /// <summary>Remembered password. Stored encrypted; never log it.</summary>
    public const string PP_LastLoginPassword = "LastLoginPassword";

    public const string PP_LoginCG = "LoginCG"; // unused in C#
    public const string PP_LastServerId = "LastServerId";
    public const string PP_PcScreenFull = "PP_PcScreenFull"; // unused in C#
    public const string PP_PcScreenWidth = "PP_PcScreenWidth"; // unused in C#
    public const string PP_PcScreenHeight = "PP_PcScreenHeight"; // unused in C#
    public const string PP_BattleMoveModuleRecord = "PP_BattleMoveModuleRecord";
    public const string PP_SP_IsAutoTriggerTacticalDevice = "PP_SP_IsAutoTriggerTacticalDevice";
    public const string PP_Gm_State = "PP_GmAvcite"; // unused in C#
    public const string PP_Gm_Focus = "PP_GmFocus"; // unused in C#

    /// <summary>Marks a test version of the application with the value 1.</summary>
    public const string PP_Test_Version = "PP_TestVersion";

    /// <summary>The player's settings as a JSON object.</summary>
    public const string PP_SETTING_DATA = "SETTING_DATA";

    /// <summary>Ids of notices that the player has already seen.</summary>
    public const string PP_Notices = "Notices";

    public const string PP_QualityLevel = "QualityLevel";
    public const string PP_FrameRate = "frameRate";
    public const string PP_Bloom = "bloom";
    public const string PP_AO = "ao";
    public const string PP_ScreenLR = "autoScreenLeftRight";
    public const string PP_SETTING_ACCOUNT_DATA = "SETTING_ACCOUNT_DATA"; // unused in C#

    /// <summary>Music volume, stored as a member of <see cref="PP_SETTING_DATA"/>.</summary>
    public const string PP_Bgm = "Bgm";

    /// <summary>Volume of sounds and voices, stored as a member of <see cref="PP_SETTING_DATA"/>.</summary>
    public const string PP_Sound = "Sound";
}
