/*
 * Shows muzzle flashes on a unit of the replay and hides hit effects. SetMouthEffect loads a
 * flash, attaches it to the unit's object, waits and releases it. Meanwhile it changes the
 * loader's object count, which other effects share, so its two changes have to cancel out.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.EventType;

namespace Orv;

public static class ReplayEffectCompomentSystem
{
    private const int MuzzleFlashTime = 3000;

    public static void HideAllHitEffects(this EffectComponent self)
    {
        foreach (var hitEffect in self.hitEffectObjs)
        {
            // The list may still hold objects that have been destroyed.
            if (EngineObject.Exists(hitEffect))
            {
                hitEffect.Active = false;
            }
        }
    }

    /// <summary>Shows a muzzle flash that moves with its ship, unless there are too many objects.</summary>
    public static async OrvTask SetMouthEffect(this ReplayEffectComponent? self, ReplayMouthEffect data)
    {
        if (self is null || string.IsNullOrEmpty(data.effectName)
            || Game.BattleScene?.GetComponent<ResLoaderComponent>() is not { } loader || loader.IsMaxCount()
            || await loader.LoadGameObjectAsync(
                loader.GetEffectName(data.effectName, data.owner), EAssetPathType.BulletEffect,
                data.owner?.CancellationToken) is not { } flash)
        {
            return;
        }

        // Checked after the load, as the unit's object may have been destroyed meanwhile. The
        // flash then stays without this parent.
        if (EngineObject.Exists(self.GameObject))
        {
            flash.Transform.SetParent(self.GameObject.Transform);
        }

        (flash.Transform.Position, flash.Transform.LocalScale) = (data.pos, new Vector3(data.scale));
        if (StateFrameTimerComponent.Instance is { } timers)
        {
            // Don't count an invisible flash against the object limit, otherwise other effects would be missing.
            var totalFrames = (int)TimeAndFrameConverter.MsToFrame(MuzzleFlashTime);
            // A flash with a duration of 0.5 s counts for 500 ms and is left out for the other
            // 2500. One of 5 s is capped at 3000 ms, so the second wait is 0 frames.
            var visibleFrames = flash.GetComponent<ParticleParamMC>() is { m_duration: > 0 and var seconds }
                ? Math.Min(totalFrames, (int)TimeAndFrameConverter.MsToFrame((long)(seconds * 1000))) : totalFrames;
            await timers.WaitFrameAsync(visibleFrames);
            loader.CurObjCount--;
            await timers.WaitFrameAsync(totalFrames - visibleFrames);
            loader.CurObjCount++;
        }

        GameObjectCompomentSystem.Release(flash);
    }
}
