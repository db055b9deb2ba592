/*
 * Checks whether an emitter may fire now and, if so, publishes a CreateEmitter event with the
 * cast's data. The checks come before any side effect, so a refused shot interrupts nothing.
 */
using System.Numerics;
using Orv.Config;
using Orv.EventType;

namespace Orv;

/// <summary>Fires an emitter. While the main artillery fires, only tactical devices can.</summary>
public sealed class XPlayAttackEvent : XPlayAction<XPlayAttackEventData>
{
    private const int Tactical = 2;

    protected override void OnEnter(uint currentFrame, Unit owner, XPlayAttackEventData data)
    {
        // The upper limit keeps the cast to int from overflowing.
        if (data.emitterId is 0 or > int.MaxValue
            || XPlayUtility.FindEmitterData((int)data.emitterId) is not { } emitterData
            || IsBlockedByMainArtillery(owner, data.deviceId)
            || (emitterData.skillType == ESkillType.Laser && !IsTargetInRange(owner, data.targetUnitId, emitterData)))
        {
            return;
        }

        if (emitterData.skillType == ESkillType.MainArtillery)
        {
            // Interrupts before the event is published, so the new emitter doesn't exist yet when
            // this runs.
            owner.GetComponent<SkillComponent>()?.DoEmitterInterrupt();
        }

        Game.EventSystem.Publish(new CreateEmitter
        {
            owner = owner,
            emitterData = emitterData,
            skillIndex = data.skillIndex,
            skillId = data.skillId,
            deviceId = data.deviceId,
            targetUnitId = data.targetUnitId,
            muzzleIndex = data.muzzleIndex,
            targetPos = data.targetPos,
            firstBulletIndex = owner.GetComponent<SkillComponent>()?.CountBulletsBefore(data) ?? 0,
        });
    }

    /// <summary>
    /// A device id of 0 or less, or one without configuration, is not blocked.
    /// </summary>
    private static bool IsBlockedByMainArtillery(Unit owner, int deviceId) =>
        owner.GetComponent<SkillComponent>() is { IsInMainArtilleryStatus: true }
        && deviceId > 0 && DeviceCategory.Instance?.Get(deviceId) is { deviceType: not Tactical };

    /// <summary>True if a laser has a target within the length of its beam.</summary>
    private static bool IsTargetInRange(Unit owner, int targetUnitId, EmitterData emitterData)
    {
        var target = MonoBridge.Instance.IsSkillEditorMode
            ? owner.TargetUnit
            : owner.DomainScene()?.GetComponent<UnitComponent>()?.Get(targetUnitId);
        // Only the first bullet of the first mouth defines the range. If there is none, having a
        // target is enough.
        if (target is null || emitterData.mouths.FirstOrDefault() is not { bullets: [var beam, ..] })
        {
            return target is not null;
        }

        var distance = Vector3.Distance(owner.Position, target.Position);
        // Both limits are inclusive: with 10 and 50, a target at 50 is hit and one at 51 is not.
        return distance >= beam.minDistance && distance <= beam.maxDistance;
    }
}
