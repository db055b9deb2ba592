namespace Orv;

/// <summary>Global constants and settings.</summary>
public static class GlobalDefine
{
    /// <summary>Logic steps per second of game time.</summary>
    public const int FixedUpdateFps = 30;

    /// <summary>
    /// Length of a logic step in seconds. Don't change the expression: its rounding decides in which frame a step runs.
    /// </summary>
    public const float FixedDeltaTime = 1f / 30f;

    /// <summary>Length of a logic step in whole milliseconds, used for all conversions from milliseconds.</summary>
    public const int FixedDeltaTimeInt = 33;

    private const string DevelopmentLoginAddress = "127.0.0.1:10002";

    private static string? loginAddress;

    /// <summary>True if players log in through the publisher's platform.</summary>
    public static bool IsEnableQuorvexSDK { get; set; } = true;

    public static bool IsEditor { get; set; }

    public static bool DevelopMode { get; set; } = true;

    public static ILog? ILog { get; set; }

    /// <summary>Log and process options. A separate instance, not <see cref="Orv.Options.Instance"/>.</summary>
    public static Options Options { get; set; } = new();

    public static EVideoState VideoState { get; set; }

    public static string? GetLoginAddress() => DevelopMode ? DevelopmentLoginAddress : loginAddress;

    public static void SetLoginAddress(string address) => loginAddress = address;
}
