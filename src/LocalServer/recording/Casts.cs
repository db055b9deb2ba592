/*
 * Turns device uses and visible effects of the running battle into replay log entries. A device
 * use is logged at once, and its skill is remembered for the ship. Muzzle flashes are logged at
 * once too, while a ship's own effects only mark the ship until the next step writes its skill
 * event. The event classes at the end pass effects and bullets to the running recorder, and do
 * nothing if there is none.
 */
using Orv;
using Orv.Config;
using Orv.EventType;
using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records which devices players use, the flashes of muzzles, and what skills show of themselves.</summary>
internal sealed class Casts(LogWriter log)
{
    /// <summary>
    /// Render id of the skill last used, by ship id. A later use replaces it.
    /// </summary>
    private readonly Dictionary<int, int> skills = [];
    /// <summary>
    /// A set, so several effects of one ship between two steps give one skill event.
    /// </summary>
    private readonly HashSet<Unit> showing = [];

    /// <summary>The judge lets a device work.</summary>
    public void Use(OperateResult result)
    {
        // Results with a negative state, and ids that don't belong to a tactical device, are left
        // out.
        if (result is { type: OperateType.CastSkill, state: >= 0 }
            && EntityManager.Instance.Get(result.mId) is TacticalDevice device)
        {
            // Stores 0 if the device has no configuration row.
            skills[device.m_parentEI] = DeviceCategory.Instance?.Get(device.m_deviceRData.m_deviceId)?.skillRenderId ?? 0;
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

    /// <summary>Something is shown in the battle world.</summary>
    public void Show(in PlayEffectInPos effect)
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
        else if (effect is { followTarget: null, owner: { EntityType: EntityType.Orv_Spaceship } ship })
        {
            showing.Add(ship);
        }
    }

    /// <summary>A skill that moves its ship has done so by now.</summary>
    public void Step()
    {
        foreach (var ship in showing)
        {
            log.Add(LogActionType.AI_SkillEvent, new SkillEventData
            {
                eventInfos =
                {
                    new SkillEventInfo
                    {
                        // The skill is 0 if no device use was recorded for this ship.
                        entityId = (int)ship.Id,
                        skillRenderId = skills.GetValueOrDefault((int)ship.Id),
                        pos = PositionHelper.ToXYZPos(ship.position),
                    },
                },
            });
        }

        // Without this, each later step would log the same ships again.
        showing.Clear();
    }
}

internal sealed class PlayEffectInPos_Record : AEvent<PlayEffectInPos>
{
    protected override void Run(PlayEffectInPos a) => RecorderComponent.Running?.Casts.Show(a);
}

internal sealed class SetTrailEffect_Record : AEvent<SetTrailEffect>
{
    protected override void Run(SetTrailEffect a)
    {
        if (a.bullet is { } bullet)
        {
            RecorderComponent.Running?.Ignite(bullet);
        }
    }
}
