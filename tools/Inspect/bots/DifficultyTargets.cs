namespace FleetClient.Inspect.Bots;

/// <summary>
/// Target difficulty of missions, as win rates per bot. From the third mission on an idle player should lose; captains
/// alone win some, but few of the late ones; an attentive player wins nearly always. From the fifth mission on, hasty players
/// should lose more often than they win. Required wins are rounded in favour of the mission, because there are few battles.
/// </summary>
internal static class DifficultyTargets
{
    private const int FirstLesson = 10001;
    private const int SecondLesson = 10002;

    /// <summary>First of the missions that can't be won by firing alone. Later ones have higher ids.</summary>
    private const int FirstTacticalMission = 10005;

    /// <summary>Mission in which ships must break through, not fight.</summary>
    private const int Blockade = 10006;

    /// <summary>First of the missions that captains alone should rarely win. Later ones have higher ids.</summary>
    private const int FirstLateMission = 10007;

    private const double MinSeconds = 40;
    private const double MaxSeconds = 180;

    /// <returns>Description of the missed target. Null if the result is as intended.</returns>
    public static string? FindMissedTarget(int mission, string bot, Outcome outcome)
    {
        if (bot == "attentive")
        {
            return outcome.Victories < Math.Floor(0.9 * outcome.Fights) ? "must be won in 9 of 10 fights"
                : mission is FirstLesson or SecondLesson ? null
                : outcome.Seconds is < MinSeconds or > MaxSeconds ? $"must take {MinSeconds} to {MaxSeconds} s"
                : mission == Blockade && outcome.CostlyFights < Math.Floor(0.5 * outcome.Fights)
                    ? "must cost a third of a ship's hull in half of the fights"
                : null;
        }

        var maxWinRate = bot == "hasty" ? mission >= FirstTacticalMission ? 0.5 : 1
            : mission is FirstLesson or SecondLesson ? 1
            : bot == "idle" ? 0.1
            : mission >= FirstLateMission ? 0.4 : 0.7;
        return outcome.Victories > Math.Ceiling(maxWinRate * outcome.Fights)
            ? $"must be won in at most {maxWinRate * 10} of 10 fights" : null;
    }
}
