namespace FleetClient.Inspect.Bots;

/// <summary>
/// Target difficulty of missions, as win rates per bot. From the third mission on an idle player should lose; captains
/// alone win some; an attentive player wins nearly always. Required wins are rounded in favour of the mission, because
/// there are few battles.
/// </summary>
internal static class MissionAims
{
    private const int FirstLesson = 10001;
    private const int SecondLesson = 10002;

    /// <summary>Mission in which ships must break through, not fight.</summary>
    private const int Blockade = 10006;

    private const double LeastSeconds = 40;
    private const double MostSeconds = 180;

    /// <returns>Description of the missed target. Null if the result is as intended.</returns>
    public static string? FindMiss(int mission, string bot, Outcome outcome)
    {
        if (bot == "attentive")
        {
            return outcome.Won < Math.Floor(0.9 * outcome.Fights) ? "must be won in 9 of 10 fights"
                : mission is FirstLesson or SecondLesson ? null
                : outcome.Seconds is < LeastSeconds or > MostSeconds ? $"must take {LeastSeconds} to {MostSeconds} s"
                : mission == Blockade && outcome.Costly < Math.Floor(0.5 * outcome.Fights)
                    ? "must cost a third of a ship's hull in half of the fights"
                : null;
        }

        var most = mission is FirstLesson or SecondLesson ? 1 : bot == "idle" ? 0.1 : 0.7;
        return outcome.Won > Math.Ceiling(most * outcome.Fights) ? $"must be won in at most {most * 10} of 10 fights" : null;
    }
}
