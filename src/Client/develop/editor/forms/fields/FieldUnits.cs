/*
 * Finds the unit text for a record's field by reflection, without reading its value. GetUnit first
 * rejects types that carry no unit, then looks in a table keyed by declaring type and name, and
 * finally compares the name with a list of endings. The table therefore overrides the endings, and
 * an empty text means no unit.
 */
using System.Reflection;
using FleetEngine;
using Orv;

namespace XPlay;

/// <summary>
/// Units of numeric fields for the record editor. Most are derived from the end of the field's name; exceptions are listed
/// separately.
/// </summary>
public static class FieldUnits
{
    private const string Seconds = "s";
    private const string Milliseconds = "ms";
    private const string Degrees = "°";
    /// <summary>
    /// A stored 5000 stands for 0.5.
    /// </summary>
    private const string TenThousandths = "1/10000";

    /// <summary>
    /// Entries are needed where the name's ending gives a wrong unit or none. StartTime would
    /// otherwise match "time" and become ms, and the empty entry for normalizedTime stops the same
    /// match.
    /// </summary>
    private static readonly Dictionary<(Type, string), string> unitsByField = new()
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

    /// <summary>Units by name ending, ignoring case. The first match is used.</summary>
    private static readonly (string End, string Unit)[] unitsByEnding =
    [
        ("angularSpeed", "°/s"), ("acceleratedSpeed", "/s²"), ("speed", "/s"), ("scale", TenThousandths),
        ("angle", Degrees), ("euler", Degrees), ("rotation", Degrees), ("time", Milliseconds), ("timeRange", Milliseconds),
        ("rangeTime", Milliseconds), ("delay", Milliseconds), ("interval", Milliseconds), ("period", Milliseconds),
        ("duration", Milliseconds),
    ];

    /// <summary>Returns the unit, or "" if the field has no unit or isn't a number.</summary>
    public static string GetUnit(MemberInfo member)
    {
        var type = (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType;
        if (type is null or { IsEnum: true } || type == typeof(string) || type == typeof(bool))
        {
            return "";
        }

        // DeclaringType is the class that declares the member, so an entry must name that class or
        // one of its bases. An entry for a subclass that only inherits the field isn't found.
        for (var owner = member.DeclaringType; owner is not null; owner = owner.BaseType)
        {
            if (unitsByField.TryGetValue((owner, member.Name), out var unit))
            {
                return unit;
            }
        }

        // Order matters: sweepAngularSpeed ends with both "angularSpeed" and "speed", and gets °/s
        // because the longer ending is listed first. Without a match, Find returns a default tuple
        // whose Unit is null.
        return Array.Find(unitsByEnding, rule => member.Name.EndsWith(rule.End, StringComparison.OrdinalIgnoreCase)).Unit ?? "";
    }
}
