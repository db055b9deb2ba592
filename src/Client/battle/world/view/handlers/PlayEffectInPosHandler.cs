/*
 * Loads an effect, places it, starts its light and sound, and after a wait gives everything back.
 * RunAsync controls the effect and its sound, while CreateLight runs beside it with a time of its
 * own. If the effect follows a unit, the EffectComponent of that unit owns it; otherwise RunAsync
 * releases it.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.EventType;
using Asset = vorpack.Asset;

namespace Orv;

/// <summary>Shows an effect with its sound and light for a limited time, unless there are too many.</summary>
public sealed class PlayEffectInPosHandler : AEvent<PlayEffectInPos>
{
    private const int LightTime = 2000;

    protected override void Run(PlayEffectInPos a)
    {
        if (!string.IsNullOrEmpty(a.effectName))
        {
            RunAsync(a).Coroutine();
        }
    }

    private static async OrvTask RunAsync(PlayEffectInPos a)
    {
        var token = a.owner?.CancellationToken;
        // Paired with the Release directly after the load. The null check has to stay below that,
        // or a failed load would leave the owner retained.
        a.owner?.Retain();
        var effect = await Load(a.effectName!, EAssetPathType.BulletEffect, token, a.side ?? a.owner);
        a.owner?.Release();
        if (effect is null)
        {
            return;
        }

        effect.Transform.Position = a.pos;
        // A scale of 0 or less leaves the loaded object's scale as it is.
        if (a.scale > 0)
        {
            effect.Transform.LocalScale = new Vector3(a.scale);
        }

        var followedEffects = a.followTarget is { IsDisposed: false } target
            ? target.GetOrAddComponent<EffectComponent>(isFromPool: true)
            : null;
        // Remembered before the waits because the component is pooled. If the id differs
        // afterwards, Destroy has already released the effect, and the component may serve another
        // unit.
        var followedInstanceId = followedEffects?.InstanceId;
        followedEffects?.AddFollowEffect(effect);
        var particleSettings = effect.GetComponent<ParticleParamMC>();
        // Both values are in seconds. A positive m_duration wins: with 1.5 and a disappearTime of
        // 3, the wait is 1500 ms.
        var seconds = particleSettings is { m_duration: > 0 } ? particleSettings.m_duration : a.disappearTime;
        CheckLight(particleSettings, a);

        var sounds = Game.BattleScene?.GetComponent<AudioComponent>();
        // The wait below starts after the sound has loaded, so loading time adds to the time the
        // effect is visible.
        var sound = sounds is null || string.IsNullOrEmpty(a.audioName) ? null
            : await sounds.PlaySoundAsync(a.audioName, a.pos, a.audioLoop, a.owner, isLimit: true);
        // If the owner has ended by now, the wait is skipped but the clean-up below still runs.
        if (!token.IsCancel() && StateFrameTimerComponent.Instance is { } timers)
        {
            await timers.WaitAsync((long)(seconds * 1000), token);
        }

        sounds?.RecycleAudioPlayer(sound);
        if (followedEffects is null)
        {
            GameObjectCompomentSystem.Release(effect);
        }
        else if (followedEffects.InstanceId == followedInstanceId)
        {
            followedEffects.RemoveFollowEffect(effect);
        }
    }

    /// <summary>
    /// Loads the object of the effect. Null if there are too many objects, or if the owner has ended in the meantime.
    /// </summary>
    /// <param name="side">Unit whose side determines the colours.</param>
    private static async OrvTask<SceneObject?> Load(
        string name, EAssetPathType type, OrvCancellationToken? token, Unit? side = null)
    {
        if (Game.BattleScene?.GetComponent<ResLoaderComponent>() is not { } loader || loader.IsMaxCount()
            || await loader.LoadGameObjectAsync(loader.GetEffectName(name, side), type, token) is not { } effect)
        {
            return null;
        }

        if (!token.IsCancel())
        {
            return effect;
        }

        // The load can succeed although the owner has ended. No one else holds the object yet, so
        // it must go back here.
        GameObjectCompomentSystem.Release(effect);
        return null;
    }

    /// <summary>Creates the light of an effect, except at low quality.</summary>
    private static void CheckLight(ParticleParamMC? particleSettings, PlayEffectInPos a)
    {
        // The skill editor shows lights at any quality level. The asset check comes last and
        // avoids loading a light that doesn't exist.
        if ((MonoBridge.Instance.IsSkillEditorMode || Player.Instance.QualityLevel != EQualityLevel.Low)
            && particleSettings is { m_pointLightRN: { Length: > 0 } light }
            && Asset.IsAssetExist(PathDefine.GetAssetPath(EAssetPathType.BulletLight, light).Path))
        {
            CreateLight(light, a).Coroutine();
        }
    }

    private static async OrvTask CreateLight(string lightName, PlayEffectInPos a)
    {
        if (await Load(lightName, EAssetPathType.BulletLight, a.owner?.CancellationToken) is not { } light)
        {
            return;
        }

        light.Transform.Position = a.pos;
        light.GetComponent<HitPointLightMC>()?.Init();
        if (StateFrameTimerComponent.Instance is { } timers)
        {
            // Waits without the owner's token, so the light keeps its two seconds even if the
            // owner ends or the effect is shorter.
            await timers.WaitAsync(LightTime);
        }

        GameObjectCompomentSystem.Release(light);
    }
}
