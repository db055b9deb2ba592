/*
 * Forwards to the shared TimeInfo, except for DateTimeNow.
 */
namespace Orv;

/// <summary>Shortcuts for the clocks of <see cref="TimeInfo"/>.</summary>
public static class TimeHelper
{
    public static long ClientNow() => TimeInfo.Instance.ClientNow();

    public static long ClientNowSeconds() => ClientNow() / 1000;

    /// <summary>
    /// Reads the system clock in local time, so replacing TimeInfo.Source doesn't affect it.
    /// </summary>
    public static DateTime DateTimeNow() => DateTime.Now;

    public static long ServerNow() => TimeInfo.Instance.ServerNow();

    public static long ClientFrameTime() => TimeInfo.Instance.ClientFrameTime();

    public static long ServerFrameTime() => TimeInfo.Instance.ServerFrameTime();
}
