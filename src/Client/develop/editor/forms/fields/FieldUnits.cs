using System.Reflection;
using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>
/// Says what the numbers of records count. Most tell it by the end of their names; the others stand here by themselves.
/// </summary>
public static class FieldUnits
{
    private const string Seconds = "s";
    private const string Milliseconds = "ms";
    private const string Degrees = "°";
    private const string TenThousandths = "1/10000";

    private static readonly Dictionary<(Type, string), string> single = new()
    {
        [(typeof(CutSceneClip), nameof(CutSceneClip.StartTime))] = Seconds,
        [(typeof(CutSceneClip), nameof(CutSceneClip.length))] = Seconds,
        [(typeof(XPlayPlayEffectData), nameof(XPlayPlayEffectData.life))] = Seconds,
        [(typeof(XPlayPlayEffectData), nameof(XPlayPlayEffectData.scale))] = TenThousandths,
        [(typeof(XPlayPlayAnimationData), nameof(XPlayPlayAnimationData.normalizedTime))] = "",
        [(typeof(XPlayPlayAnimationData), nameof(XPlayPlayAnimationData.normalizedEndTime))] = "",
        [(typeof(XPlayPlayAnimationData), nameof(XPlayPlayAnimationData.speed))] = "",
        [(typeof(EmitterMouthData), nameof(EmitterMouthData.randomRange))] = Milliseconds,
        [(typeof(BulletData), nameof(BulletData.trailDelayDisappear))] = Milliseconds,
        [(typeof(BulletData), nameof(BulletData.penetrationRate))] = TenThousandths,
        [(typeof(BulletData), nameof(BulletData.snakeSemiangleRange))] = TenThousandths,
        [(typeof(BulletData), nameof(BulletData.snakeAngularSpeed))] = "1/10000 °/s",
        [(typeof(BulletData), nameof(BulletData.ignitionSpeedRange))] = "1/10000 /s",
        [(typeof(BulletData), nameof(BulletData.ignitionAngleRange))] = "1/10000 °",
        [(typeof(BulletData), nameof(BulletData.guideTimes))] = "",
    };

    /// <summary>The first end that fits counts. Capital letters don't matter.</summary>
    private static readonly (string End, string Unit)[] byEnd =
    [
        ("angularSpeed", "°/s"), ("acceleratedSpeed", "/s²"), ("speed", "/s"), ("scale", TenThousandths),
        ("angle", Degrees), ("euler", Degrees), ("rotation", Degrees), ("time", Milliseconds), ("timeRange", Milliseconds),
        ("rangeTime", Milliseconds), ("delay", Milliseconds), ("interval", Milliseconds), ("period", Milliseconds),
        ("duration", Milliseconds),
    ];

    /// <summary>Empty for what is a plain number, or no number at all.</summary>
    public static string Of(MemberInfo member)
    {
        var type = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType;
        if (type is null or { IsEnum: true } || type == typeof(string) || type == typeof(bool))
        {
            return "";
        }

        for (var owner = member.DeclaringType; owner is not null; owner = owner.BaseType)
        {
            if (single.TryGetValue((owner, member.Name), out var unit))
            {
                return unit;
            }
        }

        return Array.Find(byEnd, rule => member.Name.EndsWith(rule.End, StringComparison.OrdinalIgnoreCase)).Unit ?? "";
    }
}
