using FleetClient;
using Orv;

namespace XPlay;

/// <summary>Descriptions of projectile fields whose names don't explain enough.</summary>
public static class FieldDescriptions
{
    private static readonly Dictionary<string, string> projectileDescriptions = new(
    [
        .. AssignCaptions(SkillDefine.DelayIgnitionParamNames, [
            nameof(BulletData.ignitionTimeRange), nameof(BulletData.ignitionSpeedRange),
            nameof(BulletData.ignitionAngleRange), nameof(BulletData.ignitionWaitTime)]),
        .. AssignCaptions(SkillDefine.MoveTrackSnakeParamNames, [
            nameof(BulletData.snakeDelayTimeRange), nameof(BulletData.snakePeriod),
            nameof(BulletData.snakeSemiangleRange), nameof(BulletData.snakeAngularSpeed)]),
        .. AssignCaptions(SkillDefine.MoveTrackSweepLaserParamNames, [
            nameof(BulletData.sweepAngle), nameof(BulletData.sweepAngularSpeed)]),
    ]);

    /// <summary>Returns the description of a field, or "" if it has none.</summary>
    public static string GetDescription(Type? recordType, string fieldName) =>
        recordType == typeof(BulletData) ? projectileDescriptions.GetValueOrDefault(fieldName, "") : "";

    /// <summary>
    /// Assigns descriptions to fields in order. A field that is a range takes two, for its minimum and maximum.
    /// </summary>
    private static IEnumerable<KeyValuePair<string, string>> AssignCaptions(string[] captions, string[] fields)
    {
        var nextCaption = 0;
        foreach (var field in fields)
        {
            var count = typeof(BulletData).GetField(field)!.FieldType.IsPrimitive ? 1 : 2;
            yield return new(field, string.Join(" · ", captions.AsSpan(nextCaption, count).ToArray()));
            nextCaption += count;
        }
    }
}
