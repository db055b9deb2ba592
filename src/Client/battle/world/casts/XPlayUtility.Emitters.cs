using System.Text.Json;
using Orv.Config;

namespace Orv;

// Reads emitter data from a skill's timeline without casting it.
public static partial class XPlayUtility
{
    private static readonly Dictionary<int, int> bulletCounts = [];

    /// <summary>Number of bullets in one cast of the device's skill.</summary>
    public static int GetDeviceBulletCount(int deviceId) => bulletCounts.TryGetValue(deviceId, out var count)
        ? count : bulletCounts[deviceId] = CountBullets(DeviceCategory.Instance?.Get(deviceId)?.skillRenderId ?? 0);

    /// <summary>Emitter of the skill's last attack, or null.</summary>
    public static EmitterData? GetEmitterDataBySkillId(int skillId) =>
        GetAttacks(skillId) is [.., var lastAttack] ? GetEmitterData((int)lastAttack.emitterId) : null;

    /// <summary>Mouth with this index, from the last attack that has one. Null if there is none.</summary>
    public static EmitterMouthData? GetEmitterMouthData(int skillId, int mouthIndex)
    {
        EmitterMouthData? lastMouth = null;
        foreach (var attack in GetAttacks(skillId))
        {
            lastMouth = GetEmitterData((int)attack.emitterId)?.mouths.ElementAtOrDefault(mouthIndex) ?? lastMouth;
        }

        return lastMouth;
    }

    /// <summary>
    /// Number of bullet data entries that an attack needs. Beams need one for each time that they do damage.
    /// </summary>
    internal static int CountBullets(XPlayAttackEventData attack)
    {
        var emitter = GetEmitterData((int)attack.emitterId);
        var count = 0;
        foreach (var mouth in emitter?.mouths ?? [])
        {
            var lifeTime = mouth.bullets.Count > 0 ? mouth.bullets[0].lifeTime : 0;
            var damageCount = (float)lifeTime / Math.Max(1, mouth.roundIntervalTime);
            count += emitter!.skillType switch
            {
                ESkillType.SweepLaser or ESkillType.MainArtillery => (int)MathF.Ceiling(damageCount),
                ESkillType.Laser => (int)damageCount,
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

    /// <summary>Attacks of a skill. If its file is missing or invalid, logs an error and returns none.</summary>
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
            LogErrorOnce(
                PathDefine.GetSkillDataPath(skillId),
                $"XPlayUtility : can not find data : skillId({skillId}), {error.Message}");
            return [];
        }
    }
}
