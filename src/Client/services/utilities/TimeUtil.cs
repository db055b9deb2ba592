namespace FleetClient;

/// <summary>Time stamps in milliseconds since the beginning of 1970, and durations as texts.</summary>
public static class TimeUtil
{
    private const long WaitMilliseconds = 10_000;

    private static long startTimeStamp;

    public static long GetTimeStamp() => (long)Math.Round((DateTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds);

    /// <summary>Begins the ten seconds that <see cref="IsOverStartTimeStamp"/> asks for.</summary>
    public static void InitStartTimeStamp() => startTimeStamp = GetTimeStamp();

    public static bool IsOverStartTimeStamp() => startTimeStamp + WaitMilliseconds < GetTimeStamp();

    /// <summary>The local time that many ticks of 100 ns after the beginning of 1970.</summary>
    public static DateTime GetDateTimeFrom1970Ticks(long timeStamp) =>
        DateTime.UnixEpoch.ToLocalTime().AddTicks(timeStamp);

    /// <summary>Milliseconds as "hh:mm:ss", with as many hours as there are.</summary>
    public static string Convert2HourMinuteSecond(long totalTimeL)
    {
        var seconds = ToSeconds(totalTimeL);
        return $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    /// <summary>Milliseconds as "mm:ss", without their hours.</summary>
    public static string Convert2MinuteSecond(long totalTimeL)
    {
        var seconds = ToSeconds(totalTimeL);
        return $"{seconds / 60 % 60:00}:{seconds % 60:00}";
    }

    private static int ToSeconds(long milliseconds) => (int)(milliseconds * Define.MS2S);
}
