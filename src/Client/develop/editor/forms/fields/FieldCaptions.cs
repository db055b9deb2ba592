using FleetClient;
using Orv;

namespace XPlay;

/// <summary>Says in a designer's words what those numbers of a shot mean whose names tell little.</summary>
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

    /// <summary>Empty for all others.</summary>
    public static string Of(Type? record, string field) =>
        record == typeof(BulletData) ? ofBullets.GetValueOrDefault(field, "") : "";

    /// <summary>A range takes two words, one for each end.</summary>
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
