using FleetClient;
using Orv;

namespace XPlay;

/// <summary>Descriptions of projectile fields whose names don't explain enough.</summary>
public static class FieldCaptions
{
    private static readonly Dictionary<string, string> ofBullets = new(
    [
        .. Pair(SkillDefine.DelayIgnitionParamNames, [
            nameof(BulletData.ignitionTimeRange), nameof(BulletData.ignitionSpeedRange),
            nameof(BulletData.ignitionAngleRange), nameof(BulletData.ignitionWaitTime)]),
        .. Pair(SkillDefine.MoveTrackSnakeParamNames, [
            nameof(BulletData.snakeDelayTimeRange), nameof(BulletData.snakePeriod),
            nameof(BulletData.snakeSemiangleRange), nameof(BulletData.snakeAngularSpeed)]),
        .. Pair(SkillDefine.MoveTrackSweepLaserParamNames, [
            nameof(BulletData.sweepAngle), nameof(BulletData.sweepAngularSpeed)]),
    ]);

    /// <summary>Returns the description of a field, or "" if it has none.</summary>
    public static string Of(Type? record, string field) =>
        record == typeof(BulletData) ? ofBullets.GetValueOrDefault(field, "") : "";

    /// <summary>
    /// Assigns descriptions to fields in order. A field that is a range takes two, for its minimum and maximum.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, string>> Pair(string[] words, string[] fields)
    {
        var next = 0;
        foreach (var field in fields)
        {
            var count = typeof(BulletData).GetField(field)!.FieldType.IsPrimitive ? 1 : 2;
            yield return new(field, string.Join(" · ", words.AsSpan(next, count).ToArray()));
            next += count;
        }
    }
}
