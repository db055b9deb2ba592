/*
 * Turns recorded muzzle flashes and skill events into effect events. The records hold ids, indexes
 * and positions, while effect names and scales come from the skill data found by skillRenderId, so
 * an id without data shows nothing. Teleports also move the unit itself.
 */
using System.Numerics;
using FleetClient;
using Orv.EventType;
using PB;
using Asset = vorpack.Asset;

namespace Orv;

public static partial class ReplayComponentSystem
{
    /// <summary>
    /// Scales are stored in ten-thousandths: 15000 becomes 1.5. As a float it also prevents integer
    /// division in Show.
    /// </summary>
    private const float ScaleDivisor = 10000f;

    /// <summary>Duration of teleport effects, in seconds.</summary>
    private const float TeleportEffectTime = 5f;

    internal static bool HasSkillData(int skillId) => skillId > 0 && Asset.IsAssetExist(PathDefine.GetSkillDataPath(skillId));

    private static void ShowMuzzleFlash(MouthEffectInfo flashInfo)
    {
        // An index outside the list of mouths gives null, so no flash is shown.
        if (HasSkillData(flashInfo.skillRenderId)
            && XPlayUtility.GetEmitterDataBySkillId(flashInfo.skillRenderId)?.mouths.ElementAtOrDefault(flashInfo.mouthIndex)
                is { } mouth)
        {
            Game.EventSystem.Publish(new ReplayMouthEffect
            {
                effectName = mouth.effectName,
                audioName = mouth.bornAudio,
                pos = PositionHelper.ToVector3(flashInfo.mouthPos),
                scale = mouth.effectScale / ScaleDivisor,
                owner = Find(flashInfo.ownerRoleId),
            });
        }
    }

    /// <summary>Shows all teleports and effects of a skill at once, regardless of their time in its timeline.</summary>
    private static void ShowSkillEffects(SkillEventInfo skillInfo)
    {
        if (!HasSkillData(skillInfo.skillRenderId) || XPlayUtility.FindSkillData(skillInfo.skillRenderId) is not { } timeline)
        {
            return;
        }

        var (unit, position) = (Find(skillInfo.entityId), PositionHelper.ToVector3(skillInfo.pos));
        foreach (var action in timeline.GroupDatas.SelectMany(static group => group.TrackDatas)
            .SelectMany(static track => track.ActionDatas))
        {
            // Without its unit a teleport is skipped, while plain effects still appear at the
            // recorded position, without an owner.
            if (action is XPlayTeleportData teleport && unit is not null)
            {
                // Has to come before the move, as it needs the position that the unit is leaving.
                Show(teleport.startEffect, teleport.startEffectScale, TeleportEffectTime, unit.Position, unit);
                unit.Position = position;
                EntityManager.Instance.SetPos((int)unit.Id, position, isOrigin: true);
                Show(teleport.endEffect, teleport.endEffectScale, TeleportEffectTime, position, unit);
            }
            else if (action is XPlayPlayEffectData effect)
            {
                Show(effect.effectName, effect.scale, effect.life, position, unit);
            }
        }

        // Only after the loop, which still reads the actions of the timeline. The early return
        // above has no timeline to give back.
        XPlayUtility.RecycleSkillData(timeline);
    }

    private static void Show(string? effectName, int scale, float seconds, Vector3 position, Unit? owner)
    {
        if (!string.IsNullOrEmpty(effectName))
        {
            Game.EventSystem.Publish(new PlayEffectInPos
            {
                effectName = effectName, disappearTime = seconds, pos = position, scale = scale / ScaleDivisor, owner = owner,
            });
        }
    }
}
