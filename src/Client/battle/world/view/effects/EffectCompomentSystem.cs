/*
 * Keeps the objects and sounds that accompany a unit in step with it, from Init through Update in
 * each frame to Destroy. Update advances the fade, moves the sound, and then either moves the
 * attached effects of an emitter mouth or passes a shot with a known mouth and data to UpdateBeam.
 * The state lives in EffectComponent, which is pooled, so Destroy must both give back the objects
 * and reset the fields before the next unit uses them.
 */
using FleetClient;
using FleetEngine;
using PB;

namespace Orv;

public static partial class EffectCompomentSystem
{
    private const float ScaleDivisor = 10000f;

    public static void Init(this EffectComponent self, SceneObject? obj, SceneObject? trail, AudioSource? audioSource)
    {
        (self.GameObject, self.TrailGameObject, self.AudioSource) = (obj, trail, audioSource);
        // Other units, and bullets without data, keep just the three objects. Their bulletData
        // stays null, which later keeps Update from calling UpdateBeam.
        if (self.GetParent<Unit>() is not { EntityType: EntityType.Orv_Bullet } unit
            || ShotEffectData.FromUnit(unit) is not { Data: { } data } shot)
        {
            return;
        }

        (self.bulletData, self.beamLength, self.hitDistance) = (data, shot.Length, shot.Length);
        self.m_laserMC = obj?.GetComponent<LaserMC>();
        if (obj is not null && self.m_laserMC is { } laser && shot.Skill.IsLaserType())
        {
            self.InitEndHitEffect(data).Coroutine();
            self.FadeIn(laser, data);
            // Hides the beam until the next Update, which shows it after Fade has run.
            obj.Active = false;
        }

        self.FadeInEndFrame = TimeAndFrameConverter.CalEndFrame(BeginTime);
    }

    /// <summary>Updates the effects of the unit. Called in each rendered frame.</summary>
    public static void Update(this EffectComponent self)
    {
        if (self.GetParent<Unit>() is not { } unit)
        {
            return;
        }

        self.Fade();
        // Built anew in each frame because it is a snapshot: the owner moves the mouth, and a
        // replay may set it after Init.
        var shot = ShotEffectData.FromUnit(unit);
        if (shot?.Skill.IsLaserType() == true && EngineObject.Exists(self.GameObject) && !self.GameObject.Active)
        {
            self.GameObject.Active = true;
        }

        // A playing source doesn't follow anything by itself, so its position is copied here.
        if (self.AudioSource is { } sound)
        {
            sound.Transform.Position = unit.position;
        }

        if (unit.EntityType == EntityType.Orv_EmitterMouth)
        {
            self.UpdateFollowEffects(unit);
        }
        else if (shot is { Mouth: { } mouth } beam && self.bulletData is { } data)
        {
            // Shots that aren't lasers get here too, since the condition asks for a mouth and data
            // but not for the skill type.
            self.beamLength = beam.Length;
            self.UpdateBeam(unit, beam, mouth, data);
        }
    }

    /// <summary>
    /// Hands the object over to the component: RemoveFollowEffect or Destroy releases it, so the
    /// caller must not.
    /// </summary>
    public static void AddFollowEffect(this EffectComponent self, SceneObject objEffect) =>
        self.followEffectObjs.Add(objEffect);

    public static void RemoveFollowEffect(this EffectComponent self, SceneObject objEffect)
    {
        // False if Destroy has already released the object and cleared the list, which prevents a
        // second release.
        if (self.followEffectObjs.Remove(objEffect))
        {
            GameObjectCompomentSystem.Release(objEffect);
        }
    }

    public static void SetTrailEnable(this EffectComponent self, bool enabled)
    {
        if (EngineObject.Exists(self.TrailGameObject))
        {
            self.TrailGameObject.Active = enabled;
        }
    }

    /// <summary>Detaches the trail of a projectile that has ended, so that it fades out at its position.</summary>
    internal static void DetachTrail(this Unit unit)
    {
        // A trail that is inactive or has fewer than two points stays in the component, and
        // Destroy releases it.
        if (EffectComponent.FindFor(unit) is { TrailGameObject: { Active: true } trail } self
            && trail.GetComponent<TrailRenderer>() is { PointCount: > 1 } trailRenderer
                && GetResLoader() is { ResRoot: { } root } loader)
        {
            // Must be cleared before the unit ends, or Destroy would release the trail while
            // RecycleTrail is still fading it out.
            self.TrailGameObject = null;
            trail.Transform.SetParent(root);
            loader.RecycleTrail(trail, trailRenderer).Coroutine();
        }
    }

    /// <summary>Returns all objects to their pools, except the unit's own one.</summary>
    public static void Destroy(this EffectComponent self)
    {
        self.hitEffectObjs.ForEach(GameObjectCompomentSystem.Release);
        self.followEffectObjs.ForEach(GameObjectCompomentSystem.Release);
        self.hitEffectObjs.Clear();
        self.followEffectObjs.Clear();
        self.realIntersects.Clear();
        foreach (var effectObject in (ReadOnlySpan<SceneObject?>)[self.TrailGameObject, self.laserEndObj])
        {
            if (effectObject is not null)
            {
                GameObjectCompomentSystem.Release(effectObject);
            }
        }

        // Null once the battle scene is gone; the sources are then merely forgotten. Sources that
        // are null or destroyed are ignored by RecycleAudioPlayer.
        var audioComponent = GetAudioComponent();
        audioComponent?.RecycleAudioPlayer(self.AudioSource);
        audioComponent?.RecycleAudioPlayer(self.LaserAudioSource);
        (self.TrailGameObject, self.laserEndObj, self.GameObject) = (null, null, null);
        (self.AudioSource, self.LaserAudioSource, self.m_laserMC, self.bulletData) = (null, null, null, null);
        (self.lineFade, self.endFade, self.FadeInEndFrame, self.HideFrame) = (default, default, 0, 0);
        (self.IsStartFadeOut, self.hasObstacle, self.IsLoadingHits, self.IsLoadingSound) = (false, false, false, false);
    }

    private static void UpdateFollowEffects(this EffectComponent self, Unit unit)
    {
        foreach (var effect in self.followEffectObjs)
        {
            if (EngineObject.Exists(effect))
            {
                effect.Transform.Position = unit.position;
            }
        }
    }

    private static AudioComponent? GetAudioComponent() => Game.BattleScene?.GetComponent<AudioComponent>();

    private static ResLoaderComponent? GetResLoader() => Game.BattleScene?.GetComponent<ResLoaderComponent>();
}
