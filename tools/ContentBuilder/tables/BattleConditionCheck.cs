/*
 * Reports battles whose missions or marked ships do not fit the data. Check first collects the
 * ships of each enemy plan, then tests both mission columns and the marked ships of every battle
 * row. FindProblem judges a single mission, a list of integers that begins with its type. Problems
 * are reported on the row's table and do not stop the check.
 */
using System.Text.Json;
using Orv.Config;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Checks the victory and defeat conditions of battles. An unknown condition would never be met, and a ship that never
/// appears would count as destroyed.
/// </summary>
internal static class BattleConditionCheck
{
    public static void Check(IReadOnlyList<SourceTable> tables)
    {
        // Gathers enemies from all tables before any battle is checked, as a plan may be in
        // another table.
        var enemies = tables.SelectMany(static table => table.Table.Rows).OfType<BattleEnemy>()
            .Select(static row => (row.enemyPlanId, row.spaceshipId)).ToHashSet();
        foreach (var table in tables.Where(static table => table.Table.RowType == typeof(Battle)))
        {
            for (var i = 0; i < table.Table.Rows.Count; i++)
            {
                // Both columns are parsed before any mission is tested, so malformed JSON gives
                // one error for the row and skips its other checks; the next row is still checked.
                try
                {
                    var row = (Battle)table.Table.Rows[i];
                    foreach (var goal in ParseGoals(row.targetMissionParams).Concat(ParseGoals(row.endMissionParams)))
                    {
                        if (FindProblem(goal, row.enemyPlanId, enemies) is { } problem)
                        {
                            table.ReportError(i, problem);
                        }
                    }

                    foreach (var shipId in row.battleDisplay ?? [])
                    {
                        if (!enemies.Contains((row.enemyPlanId, shipId)))
                        {
                            table.ReportError(i, $"the marked ship {shipId} is not in enemy plan {row.enemyPlanId}");
                        }
                    }
                }
                catch (JsonException)
                {
                    table.ReportError(i, "missions must be a list of lists of integers");
                }
            }
        }
    }

    /// <summary>
    /// Returns null if no problem is found. Only for KillSpecificSP is the second number looked up,
    /// as a ship in the battle's own enemy plan.
    /// </summary>
    private static string? FindProblem(int[] goal, int enemyPlanId, HashSet<(int Plan, int Ship)> enemies) => goal switch
    {
        [] => "a mission must begin with its type",
        [var missionType, ..] when !Enum.IsDefined((BMTypeEnum)missionType) => $"unknown mission type {missionType}",
        [(int)BMTypeEnum.KillSpecificSP, var shipId, ..] when !enemies.Contains((enemyPlanId, shipId)) =>
            $"the mission's target ship {shipId} is not in enemy plan {enemyPlanId}",
        _ => null,
    };

    private static int[][] ParseGoals(string? goals) => goals is null ? [] : JsonSerializer.Deserialize<int[][]>(goals)!;
}
