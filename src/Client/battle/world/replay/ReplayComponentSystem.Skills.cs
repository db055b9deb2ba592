using System.Numerics;
using FleetClient;
using Orv.EventType;
using PB;
using Asset = vorpack.Asset;

namespace Orv;

public static partial class ReplayComponentSystem
{
    private const float TenThousandths = 10000f;

    /// <summary>Duration of teleport effects, in seconds.</summary>
    private const float TeleportEffectTime = 5f;

    internal static bool IsKnown(int skillId) => skillId > 0 && Asset.IsAssetExist(PathDefine.GetSkillDataPath(skillId));

    private static void ShowMouth(MouthEffectInfo flash)
    {
        if (IsKnown(flash.skillRenderId)
            && XPlayUtility.GetEmitterDataBySkillId(flash.skillRenderId)?.mouths.ElementAtOrDefault(flash.mouthIndex)
                is { } mouth)
        {
            Game.EventSystem.Publish(new ReplayMouthEffect
            {
                effectName = mouth.effectName,
                audioName = mouth.bornAudio,
                pos = PositionHelper.ToVector3(flash.mouthPos),
                scale = mouth.effectScale / TenThousandths,
                owner = Find(flash.ownerRoleId),
            });
        }
    }

    /// <summary>Shows all teleports and effects of a skill at once, regardless of their time in its timeline.</summary>
    private static void ShowSkill(SkillEventInfo used)
    {
        if (!IsKnown(used.skillRenderId) || XPlayUtility.FindSkillData(used.skillRenderId) is not { } timeline)
        {
            return;
        }

        var (unit, place) = (Find(used.entityId), PositionHelper.ToVector3(used.pos));
        foreach (var action in timeline.GroupDatas.SelectMany(static group => group.TrackDatas)
            .SelectMany(static track => track.ActionDatas))
        {
            if (action is XPlayTeleportData jump && unit is not null)
            {
                Show(jump.startEffect, jump.startEffectScale, TeleportEffectTime, unit.Position, unit);
                unit.Position = place;
                EntityManager.Instance.SetPos((int)unit.Id, place, isOrigin: true);
                Show(jump.endEffect, jump.endEffectScale, TeleportEffectTime, place, unit);
            }
            else if (action is XPlayPlayEffectData effect)
            {
                Show(effect.effectName, effect.scale, effect.life, place, unit);
            }
        }

        XPlayUtility.RecycleSkillData(timeline);
    }

    private static void Show(string? effect, int scale, float seconds, Vector3 place, Unit? owner)
    {
        if (!string.IsNullOrEmpty(effect))
        {
            Game.EventSystem.Publish(new PlayEffectInPos
            {
                effectName = effect, disappearTime = seconds, pos = place, scale = scale / TenThousandths, owner = owner,
            });
        }
    }
}
