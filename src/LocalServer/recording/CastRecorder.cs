using Orv;
using Orv.Config;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records used devices, muzzle flashes and effects of skills.</summary>
internal sealed class CastRecorder(ReplayLogWriter log)
{
    /// <summary>Skills that ships have used but whose effects haven't appeared yet.</summary>
    private readonly List<(int ShipId, int SkillId)> pendingCasts = [];

    private readonly List<(Unit Ship, int SkillId)> shownCasts = [];

    /// <summary>Records a device that the local judge has allowed to be used.</summary>
    public void RecordCast(OperateResult result)
    {
        if (result is { type: OperateType.CastSkill, state: >= 0 }
            && EntityManager.Instance.Get(result.mId) is TacticalDevice device)
        {
            var row = DeviceCategory.Instance?.Get(device.m_deviceRData.m_deviceId);
            var cast = (device.m_parentEI, row?.skillRenderId ?? 0);
            pendingCasts.Remove(cast);
            pendingCasts.Add(cast);
            log.Add(LogActionType.AT_Fire, new FireData
            {
                shipId = device.m_parentEI,
                deviceId = device.EntityId,
                targetId = result.tId,
                targetPos = result.pos,
                remainUseNum = device.GetAttribute(AttributeTypeEnum.Device_UseNum),
            });
        }
    }

    /// <summary>Called when an effect is shown in the battle world.</summary>
    public void RecordEffect(in PlayEffectInPos effect)
    {
        if (effect.followTarget?.GetComponent<EmitterMouthComponent>() is { IsRelay: false, MouthData: { } data } mouth)
        {
            log.Add(LogActionType.AT_MouthEffect, new MouthEffectData
            {
                effectInfo =
                {
                    new MouthEffectInfo
                    {
                        ownerRoleId = (int)(effect.followTarget.Attacker?.Id ?? 0),
                        skillRenderId = mouth.CreateEmitter.skillId,
                        mouthIndex = data.id,
                        mouthPos = PositionHelper.ToXYZPos(effect.pos),
                    },
                },
            });
        }
        else if (effect is
            { followTarget: null, owner: { EntityType: EntityType.Orv_Spaceship } ship, effectName: { } name })
        {
            // A ship may use several skills at once. Replays show all effects of a skill together, so one event is enough.
            var index = pendingCasts.FindIndex(cast => cast.ShipId == ship.Id && ContainsEffect(cast.SkillId, name));
            if (index >= 0)
            {
                shownCasts.Add((ship, pendingCasts[index].SkillId));
                pendingCasts.RemoveAt(index);
            }
        }
    }

    /// <summary>Records the skills shown in the last step. By then, a skill that moves its ship has moved it.</summary>
    public void Update()
    {
        foreach (var (ship, skillId) in shownCasts)
        {
            log.Add(LogActionType.AI_SkillEvent, new SkillEventData
            {
                eventInfos =
                {
                    new SkillEventInfo
                    {
                        entityId = (int)ship.Id,
                        skillRenderId = skillId,
                        pos = PositionHelper.ToXYZPos(ship.position),
                    },
                },
            });
        }

        shownCasts.Clear();
    }

    /// <summary>True if the timeline of a skill contains the effect.</summary>
    private static bool ContainsEffect(int skillId, string effect)
    {
        if (skillId == 0 || XPlayUtility.FindSkillData(skillId) is not { } timeline)
        {
            return false;
        }

        var containsEffect = timeline.GroupDatas.SelectMany(static group => group.TrackDatas)
            .SelectMany(static track => track.ActionDatas)
            .Any(action => action is XPlayPlayEffectData playEffect ? playEffect.effectName == effect
                : action is XPlayTeleportData teleport && (teleport.startEffect == effect || teleport.endEffect == effect));
        XPlayUtility.RecycleSkillData(timeline);
        return containsEffect;
    }
}

internal sealed class PlayEffectInPos_Record : AEvent<PlayEffectInPos>
{
    protected override void Run(PlayEffectInPos a) => RecorderComponent.Running?.Casts.RecordEffect(a);
}

internal sealed class SetTrailEffect_Record : AEvent<SetTrailEffect>
{
    protected override void Run(SetTrailEffect a)
    {
        if (a.bullet is { } bullet)
        {
            RecorderComponent.Running?.RecordIgnition(bullet);
        }
    }
}
