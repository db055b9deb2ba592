/*
 * Walks the nested data of emitters and timelines and turns the effect and sound names in it into
 * asset paths. Both Find overloads sort names into effects and sounds, and GetPaths drops the
 * empty ones and formats the rest. The results are lazy and may repeat a path.
 */
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>Paths of the effects and sounds that skill files reference.</summary>
internal static class SkillAssetReferences
{
    public static IEnumerable<string> Find(EmitterData emitter) => emitter.mouths.SelectMany(static mouth =>
        GetEffectPaths(mouth.effectName).Concat(GetSounds(mouth.bornAudio)).Concat(mouth.bullets.SelectMany(static bullet =>
            GetEffectPaths(
                bullet.effectName, bullet.trailEffect, bullet.hitEffectName, bullet.timeOverEffect, bullet.interceptEffect)
            .Concat(GetSounds(bullet.bulletAudio, bullet.hitAudio)))));

    /// <summary>
    /// Only these four kinds of action yield paths, others yield nothing. A new kind that names an
    /// effect or sound needs its own case here.
    /// </summary>
    public static IEnumerable<string> Find(XPlayCutSceneData timeline) => timeline.GroupDatas
        .SelectMany(static group => group.TrackDatas).SelectMany(static track => track.ActionDatas)
        .SelectMany(static action => action switch
        {
            XPlayTeleportData jump => GetEffectPaths(jump.startEffect, jump.endEffect),
            XPlayPlayEffectData effect => GetEffectPaths(effect.effectName),
            XPlaySummonData summon => GetEffectPaths(summon.effect),
            XPlayPlayAudioData sound => GetSounds(sound.audioClip),
            _ => [],
        });

    /// <summary>Every effect has at least the variant for high quality, so only that one is checked.</summary>
    private static IEnumerable<string> GetEffectPaths(params string?[] names) =>
        GetPaths(ResDefine.RP_Battle_Skill, names.Select(static name => string.IsNullOrEmpty(name) ? name : name + "_High"));

    private static IEnumerable<string> GetSounds(params string?[] names) => GetPaths(ResDefine.RP_Sound3DS, names);

    /// <summary>
    /// Null and empty names mean that no asset is set. GetEffectPaths leaves them without the
    /// suffix so that they are dropped here; otherwise an unset effect would yield a path for
    /// "_High".
    /// </summary>
    private static IEnumerable<string> GetPaths(string format, IEnumerable<string?> names) =>
        names.Where(static name => !string.IsNullOrEmpty(name)).Select(name => string.Format(format, name));
}
