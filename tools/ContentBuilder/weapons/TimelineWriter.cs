/*
 * Turns one weapon entry into cutscene data with a single group and track. For each attack time,
 * the weapon's kind selects an action, a sound may join it, and both are stamped with that time.
 * Times go in as seconds and come out multiplied by 1000.
 */
using Orv;

namespace FleetClient.ContentBuilder;

/// <summary>Creates the timeline of a weapon: what happens when it is used.</summary>
internal static class TimelineWriter
{
    /// <summary>
    /// Added after the last attack, in thousandths of a second. Attacks at 0 and 0.5 give an end
    /// time of 1000 + 500 = 1500; an empty attack list counts as 0 and gives 1000.
    /// </summary>
    private const int End = 1000;

    public static XPlayCutSceneData Write(string name, WeaponEntry weapon) => new()
    {
        id = weapon.Skill,
        RelativelyEndTime = End + (long)(weapon.Attacks.DefaultIfEmpty().Max() * 1000),
        GroupDatas =
        [
            new XPlayGroupData
            {
                groupName = name,
                TrackDatas =
                [
                    new XPlayTrackData { ActionDatas = [.. weapon.Attacks.SelectMany(
                        seconds => CreateActions(name, weapon, seconds))] },
                ],
            },
        ],
    };

    private static IEnumerable<XPlayActionData> CreateActions(string name, WeaponEntry weapon, float seconds)
    {
        // Created anew for each attack, because ScheduleAt changes the object it gets. A shared
        // one would end up with the time of the last attack everywhere.
        var action = CreateAction(name, weapon);
        if (action is not null)
        {
            yield return ScheduleAt(seconds, action);
        }

        // Emitters play their own sounds.
        if (weapon.Sound != "" && action is not XPlayAttackEventData)
        {
            yield return ScheduleAt(seconds, new XPlayPlayAudioData
            {
                actionType = (int)EActionType.PlayAudio, audioClip = weapon.Sound,
            });
        }
    }

    private static XPlayActionData ScheduleAt(float seconds, XPlayActionData action)
    {
        // Start and end are equal, so an action marks a moment, not a span: 0.5 seconds becomes
        // 500 for both.
        action.RelativelyStartTime = action.RelativelyEndTime = (long)(seconds * 1000);
        return action;
    }

    /// <summary>Null for weapons that only play a sound.</summary>
    private static XPlayActionData? CreateAction(string name, WeaponEntry weapon) => weapon.Kind switch
    {
        ESkillType.None => null,
        ESkillType.Teleport => new XPlayTeleportData
        {
            actionType = (int)EActionType.Teleport, startEffect = $"{name}_Pre", endEffect = $"{name}_Pre",
        },
        ESkillType.Buff => new XPlayPlayEffectData
        {
            actionType = (int)EActionType.PlayEffect, effectName = $"{name}_Pre", scale = 10000,
            life = (int)MathF.Ceiling(weapon.Life),
        },
        ESkillType.SentriesSatellite => new XPlaySummonData { actionType = (int)EActionType.Summon },
        _ => new XPlayAttackEventData
        {
            actionType = (int)EActionType.AttackEvent, emitterId = (uint)weapon.Skill,
        },
    };
}
