namespace FleetClient;

/// <summary>Unix timestamps in milliseconds, and formatting of durations.</summary>
public static class TimeUtil
{
    private const long StartPeriodMilliseconds = 10_000;

    private static long startTimeStamp;

    public static long GetTimeStamp() => (long)Math.Round((DateTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds);

    /// <summary>Starts the ten-second period that <see cref="IsOverStartTimeStamp"/> checks.</summary>
    public static void InitStartTimeStamp() => startTimeStamp = GetTimeStamp();

    public static bool IsOverStartTimeStamp() => startTimeStamp + StartPeriodMilliseconds < GetTimeStamp();

    /// <summary>Converts ticks of 100 ns since 1970 (UTC) to local time.</summary>
    public static DateTime GetDateTimeFrom1970Ticks(long timeStamp) =>
        DateTime.UnixEpoch.ToLocalTime().AddTicks(timeStamp);

    /// <summary>Formats milliseconds as "hh:mm:ss". Hours can exceed 24.</summary>
    public static string Convert2HourMinuteSecond(long milliseconds)
    {
        var seconds = ToSeconds(milliseconds);
        return $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    /// <summary>Formats milliseconds as "mm:ss", dropping whole hours.</summary>
    public static string Convert2MinuteSecond(long milliseconds)
    {
        var seconds = ToSeconds(milliseconds);
        return $"{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    private static int ToSeconds(long milliseconds) => (int)(milliseconds * Define.MS2S);
}
