/*
 * Answers questions about a skill's emitters from its timeline. VisitEmitters loads the timeline,
 * hands the emitter of each attack to a callback in timeline order and gives the timeline back.
 * The public methods differ in what their callback keeps: a sum, the last emitter or the last
 * fitting mouth.
 */
using System.Text.Json;
using Orv.Config;

namespace Orv;

// What a skill fires, read from its timeline without casting it.
public static partial class XPlayUtility
{
    /// <summary>
    /// By device id. A 0 is kept too, even if the timeline could not be read, so a device is worked
    /// out once.
    /// </summary>
    private static readonly Dictionary<int, int> bulletCounts = [];

    /// <summary>How many bullets one cast of a device's skill emits.</summary>
    public static int GetDeviceBulletCount(int deviceId)
    {
        // A miss sets count to 0, and the callback below adds to that same variable.
        if (!bulletCounts.TryGetValue(deviceId, out var count))
        {
            // A null on the way becomes skill 0, which VisitEmitters turns away, so the count
            // stays 0.
            var skillId = DeviceCategory.Instance?.Get(deviceId)?.skillRenderId ?? 0;
            VisitEmitters(skillId, emitter => count += CountBullets(emitter));
            bulletCounts[deviceId] = count;
        }

        return count;
    }

    /// <summary>The emitter of a skill's last attack; none without one.</summary>
    public static EmitterData? GetEmitterDataBySkillId(int skillId)
    {
        EmitterData? last = null;
        // Missing emitters are visited too, so a last attack without data gives null and not the
        // emitter of an earlier attack.
        VisitEmitters(skillId, emitter => last = emitter, isMissingToo: true);
        return last;
    }

    /// <summary>A mouth of the last attack whose emitter has so many.</summary>
    public static EmitterMouthData? GetEmitterMouthData(int skillId, int mouthIndex)
    {
        EmitterMouthData? last = null;
        // An index out of range gives null and keeps the earlier find. With 3 mouths in the first
        // attack and 1 in the second, index 2 gives the first attack's third mouth.
        VisitEmitters(skillId, emitter => last = emitter!.mouths.ElementAtOrDefault(mouthIndex) ?? last);
        return last;
    }

    private static void VisitEmitters(int skillId, Action<EmitterData?> visit, bool isMissingToo = false)
    {
        if (skillId < 1 || TryGetSkillData(skillId) is not { } timeline)
        {
            return;
        }

        foreach (var action in timeline.GroupDatas.SelectMany(static one => one.TrackDatas)
            .SelectMany(static one => one.ActionDatas))
        {
            // Attacks with emitter id 0 are passed over. Those whose data is not found reach the
            // callback, as null, only with isMissingToo.
            if (action is XPlayAttackEventData { actionType: (int)EActionType.AttackEvent, emitterId: not 0 } attack
                && (GetEmitterData((int)attack.emitterId) is var emitter && (emitter != null || isMissingToo)))
            {
                visit(emitter);
            }
        }

        // A timeline serves one user at a time, so callbacks must not hold on to it.
        RecycleSkillData(timeline);
    }

    /// <summary>
    /// Read and parse errors are logged and become null; other exceptions go through to the caller.
    /// </summary>
    private static XPlayCutSceneData? TryGetSkillData(int skillId)
    {
        try
        {
            return GetSkillData(skillId);
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Error($"XPlayUtility : can not find data : skillId({skillId}), {error.Message}");
            return null;
        }
    }

    private static int CountBullets(EmitterData? emitter)
    {
        var count = 0;
        foreach (var mouth in emitter?.mouths ?? [])
        {
            // The first bullet's lifetime stands for the whole mouth; without bullets it is 0, and
            // so are the beams.
            var life = mouth.bullets.Count > 0 ? mouth.bullets[0].lifeTime : 0;
            // The divisor is at least 1, so an interval of 0 does not divide by zero. A lifetime
            // of 1000 with an interval of 300 gives 3.33 beams: 4 for the types rounded up, 3 for
            // Laser.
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
}
