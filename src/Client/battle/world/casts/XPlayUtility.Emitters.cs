using System.Text.Json;
using Orv.Config;

namespace Orv;

// What a skill fires, read from its timeline without casting it.
public static partial class XPlayUtility
{
    private static readonly Dictionary<int, int> bulletCounts = [];

    /// <summary>How many bullets one cast of a device's skill emits.</summary>
    public static int GetDeviceBulletCount(int deviceId) => bulletCounts.TryGetValue(deviceId, out var count)
        ? count : bulletCounts[deviceId] = CountBullets(DeviceCategory.Instance?.Get(deviceId)?.skillRenderId ?? 0);

    /// <summary>The emitter of a skill's last attack; none without one.</summary>
    public static EmitterData? GetEmitterDataBySkillId(int skillId) =>
        GetAttacks(skillId) is [.., var last] ? GetEmitterData((int)last.emitterId) : null;

    /// <summary>A mouth of the last attack whose emitter has so many.</summary>
    public static EmitterMouthData? GetEmitterMouthData(int skillId, int mouthIndex)
    {
        EmitterMouthData? last = null;
        foreach (var attack in GetAttacks(skillId))
        {
            last = GetEmitterData((int)attack.emitterId)?.mouths.ElementAtOrDefault(mouthIndex) ?? last;
        }

        return last;
    }

    /// <summary>How many records of bullets an attack takes; beams take one for each time they hurt.</summary>
    internal static int CountBullets(XPlayAttackEventData attack)
    {
        var emitter = GetEmitterData((int)attack.emitterId);
        var count = 0;
        foreach (var mouth in emitter?.mouths ?? [])
        {
            var life = mouth.bullets.Count > 0 ? mouth.bullets[0].lifeTime : 0;
            var beams = (float)life / Math.Max(1, mouth.roundIntervalTime);
            count += emitter!.skillType switch
            {
                ESkillType.SweepLaser or ESkillType.MainArtillery => (int)MathF.Ceiling(beams),
                ESkillType.Laser => (int)beams,
                _ => mouth.GetBulletCount(),
            };
        }

        return count;
    }

    private static int CountBullets(int skillId)
    {
        var count = 0;
        foreach (var attack in GetAttacks(skillId))
        {
            count += CountBullets(attack);
        }

        return count;
    }

    /// <summary>What a skill fires. Its file may be amiss, which the log tells: then it fires nothing.</summary>
    private static XPlayAttackEventData[] GetAttacks(int skillId)
    {
        if (skillId < 1)
        {
            return [];
        }

        try
        {
            var timeline = GetSkillData(skillId);
            RecycleSkillData(timeline);
            return timeline.Attacks;
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Report(
                PathDefine.GetSkillDataPath(skillId),
                $"XPlayUtility : can not find data : skillId({skillId}), {error.Message}");
            return [];
        }
    }
}
