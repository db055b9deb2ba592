namespace Orv;

/// <summary>Process-wide constants and switches.</summary>
public static class GlobalDefine
{
    /// <summary>Logic steps a second.</summary>
    public const int FixedUpdateFps = 30;

    /// <summary>Length of a logic step in seconds. Its rounding decides which frame a step falls in.</summary>
    public const float FixedDeltaTime = 1f / 30f;

    /// <summary>Length of a logic step in whole milliseconds, as every conversion from milliseconds takes it.</summary>
    public const int FixedDeltaTimeInt = 33;

    private const string DevelopmentLoginAddress = "127.0.0.1:10002";

    private static string? loginAddress;

    /// <summary>Whether the publisher's platform SDK is in use.</summary>
    public static bool IsEnableQuorvexSDK { get; set; } = true;

    public static bool IsEditor { get; set; }

    public static bool DevelopMode { get; set; } = true;

    public static ILog? ILog { get; set; }

    /// <summary>Options of its own: not <see cref="Orv.Options.Instance"/>.</summary>
    public static Options Options { get; set; } = new();

    public static EVideoState VideoState { get; set; }

    public static string? GetLoginAddress() => DevelopMode ? DevelopmentLoginAddress : loginAddress;

    public static void SetLoginAddress(string address) => loginAddress = address;
}
