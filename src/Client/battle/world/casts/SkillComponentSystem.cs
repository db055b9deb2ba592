/*
 * Turns the use of a device into a running cast and looks after the component until it is
 * destroyed. UseSkill loads the timeline, lets BeginCast number the cast and store its data, and
 * hands the timeline to the director. FixedUpdate advances the director, then drops ended emitters
 * and releases casts that are over. Destroy ends the remaining emitters and releases what is left.
 * The data of a cast is stored under the value that SkillIndex had when it began.
 */
using System.Numerics;
using System.Text.Json;
using Orv.Config;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>Casts a skill when the judge has approved the use of a device.</summary>
public static partial class SkillComponentSystem
{
    private const int Weapon = 1;

    /// <summary>Launch type that fires at the target's position at launch, wherever the target moves afterwards.</summary>
    private const int LaunchAtTargetPosition = 21;

    /// <summary>Casts a skill at a target or position.</summary>
    /// <param name="skillId">Id of the skill's timeline.</param>
    /// <param name="isForceLoad">True to read the file again.</param>
    /// <param name="fightDrones">If there are any, they are launched and nothing else happens.</param>
    public static void UseSkill(
        this SkillComponent self, int deviceId, int skillId, bool isPlay, bool isForceLoad, Vector3 targetPos,
        List<FightBullet>? fightBullets, int muzzleIndex, int targetUnitId, List<FightSatellite>? satellites,
        List<FightDrone>? fightDrones)
    {
        if (Game.IsReplayMode)
        {
            return;
        }

        if (fightDrones is { Count: > 0 })
        {
            self.LaunchDrones(fightDrones);
            return;
        }

        (self.Satellites, self.TargetPos) = (satellites, targetPos);
        if (self.GetParent<Unit>() is not { IsDead: false, IsDisposed: false } unit || self.Director is not { } director)
        {
            CancelBullets(fightBullets);
            return;
        }

        director.owner = unit;
        var timeline = LoadTimeline(deviceId, skillId, isForceLoad);
        if (isPlay)
        {
            // Raises SkillIndex even if the timeline is null. Has to come before the satellites
            // are stored and the director starts, as both use the new number.
            self.BeginCast(timeline, fightBullets);
            if (satellites is { Count: > 0 })
            {
                self.SatelliteDic[self.SkillIndex] = satellites;
            }

            // Fixes the aim at the target's current position. The unit id becomes 0, so the
            // director gets a point and no unit.
            if (self.FindTargetPosition(deviceId, targetUnitId) is { } position)
            {
                (self.TargetPos, targetPos, targetUnitId) = (position, position, 0);
            }
        }
        else
        {
            director.Stop();
        }

        if (timeline is not null)
        {
            if (isPlay)
            {
                director.BeginPlay(
                    director.CurrentFrame, timeline, targetPos, self.SkillIndex, muzzleIndex, targetUnitId, skillId,
                    deviceId);
            }

            self.IsBeginPlay = true;
            Game.EventSystem.Publish(new UseSkillCB { unit = unit });
        }
    }

    /// <summary>Updates timelines and releases ended emitters and casts.</summary>
    public static void FixedUpdate(SkillComponent self)
    {
        if (self.IsBeginPlay)
        {
            self.Director?.Sample();
        }

        // Remove succeeds once per entry, so an id that was queued twice doesn't release its
        // emitter twice.
        foreach (var emitterId in self.waitRemoveEmitterIds)
        {
            if (self.emitters.Remove(emitterId, out var emitter))
            {
                emitter.Release();
            }
        }

        self.waitRemoveEmitterIds.Clear();
        // RecycleSkillData removes entries during this loop. Dictionary in modern .NET permits
        // Remove while it is enumerated, but adding an entry would throw.
        foreach (var skillIndex in self.CutSceneDatas.Keys)
        {
            self.RecycleSkillData(skillIndex);
        }
    }

    /// <summary>
    /// The order matters: once the emitters are cleared and Director is null, RecycleSkillData
    /// finds nothing that holds a cast back, so the loops below empty both dictionaries.
    /// </summary>
    public static void Destroy(SkillComponent self)
    {
        self.ClearAllEmitters(exceptTactical: false);
        self.emitters.Clear();
        self.waitRemoveEmitterIds.Clear();
        self.Director?.Dispose();
        if (self.Director is not null)
        {
            MonoPool.Instance.Recycle(self.Director);
            self.Director = null;
        }

        foreach (var skillIndex in self.CutSceneDatas.Keys)
        {
            self.RecycleSkillData(skillIndex);
        }

        // Follow-up emitters have bullets under their own number but no timeline, so the loop
        // above misses them.
        foreach (var skillIndex in self.SkillBulletDic.Keys)
        {
            self.RecycleSkillData(skillIndex);
        }

        self.ClearSummoned();
        self.SatelliteDic.Clear();
        (self.Satellites, self.SkillIndex, self.IsBeginPlay) = (null, 0, false);
    }

    private static void LaunchDrones(this SkillComponent self, List<FightDrone> drones)
    {
        var droneManager = self.DomainScene()?.GetComponent<DroneManagerComponent>();
        foreach (var drone in drones)
        {
            droneManager?.CreateDrone(drone).Coroutine();
        }
    }

    /// <summary>
    /// Returns null if the file can't be read or parsed; BeginCast then cancels the bullets and
    /// nothing is played. Other exceptions reach the caller.
    /// </summary>
    private static XPlayCutSceneData? LoadTimeline(int deviceId, int skillId, bool isForceLoad)
    {
        try
        {
            return isForceLoad ? XPlayUtility.LoadSkillData(skillId) : XPlayUtility.GetSkillData(skillId);
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            XPlayUtility.LogErrorOnce(
                PathDefine.GetSkillDataPath(skillId),
                "SkillComponentSystem.UseSkill : can not find data : "
                + $"deviceId({deviceId}) : skillId({skillId}), {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// Null makes UseSkill keep the target it was given. That is the case for id 0, in the skill
    /// editor, for other launch types and if the unit isn't found.
    /// </summary>
    private static Vector3? FindTargetPosition(this SkillComponent self, int deviceId, int targetUnitId) =>
        targetUnitId != 0 && !MonoBridge.Instance.IsSkillEditorMode
        && DeviceCategory.Instance?.Get(deviceId) is { mainType: Weapon }
        && DeviceTypeWeaponCategory.Instance?.Get(deviceId) is { tacticalLaunchType: LaunchAtTargetPosition }
            ? self.DomainScene()?.GetComponent<UnitComponent>()?.Get(targetUnitId)?.Position
            : null;
}
