using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Replayable effect, in battle time or engine time. Its duration is set by the template or by the caller. Use
/// <see cref="ParticleEffectPool"/> for short-lived effects.
/// </summary>
public sealed class ParticleEffectComp
{
    private const float MinAuthoredDuration = 0.0001f;
    private const float MinPlayedDuration = 0.001f;

    private readonly ParticleParamMC? settings;
    private readonly ParticleSystem[] particleSystems = [];

    /// <summary>Trails with their original widths.</summary>
    private readonly (TrailRenderer Trail, float Start, float End)[] trails = [];

    private readonly float duration;
    private readonly Action<bool> onTimerFinished;
    private bool hidesAtEnd;
    private BaseTimerWraper? timer;
    private SceneObject? rootGO;
    private SceneObject? light;
    private Action? onPlayEnd;

    /// <param name="usesBattleTime">True to use battle time, so that the effect follows the battle's speed.</param>
    /// <param name="audioRN">Unused: the caller plays the sound.</param>
    /// <param name="hidesAtEnd">True to hide the effect at its end.</param>
    /// <param name="isShowPointLight">Unused: the template determines the light.</param>
    /// <param name="isFoe">True for the enemy's variant.</param>
    /// <param name="duration">Duration in seconds. Below 0 to use that of the template.</param>
    public ParticleEffectComp(
        Transform? parentTran, bool usesBattleTime, string effectName, ResPathTypeEnum resPathType,
        float scalingFactor = 1f, string audioRN = "", bool hidesAtEnd = true, bool isShowPointLight = false,
        bool isFoe = false, float duration = -1f)
        : this(
            BattleResManager.Instance.GetResGOInstanceByRN(effectName, resPathType, isFoe),
            parentTran, usesBattleTime, scalingFactor, hidesAtEnd, duration)
    {
    }

    /// <summary>Creates an effect from an object that wasn't loaded as a battle asset.</summary>
    /// <param name="rootGO">Instance of the template. The effect destroys it.</param>
    /// <inheritdoc cref="ParticleEffectComp(Transform, bool, string, ResPathTypeEnum, float, string, bool, bool, bool, float)"/>
    public ParticleEffectComp(
        SceneObject? rootGO, Transform? parentTran, bool usesBattleTime,
        float scalingFactor = 1f, bool hidesAtEnd = true, float duration = -1f)
    {
        onTimerFinished = OnTimerFinished;
        this.rootGO = rootGO;
        if (rootGO is not null)
        {
            settings = rootGO.GetComponentInChildren<ParticleParamMC>(includeInactive: true);
            if (settings is null)
            {
                Logger.LogErrorUnlimited(
                    $"ParticleEffectComp.ParticleEffectComp : m_particleParamMC is null : name({rootGO.Name})");
            }

            this.duration = duration > -1f ? duration
                : settings is { m_duration: >= MinAuthoredDuration and var authoredDuration } ? authoredDuration : -1f;
            particleSystems = [.. rootGO.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
            trails = [.. rootGO.GetComponentsInChildren<TrailRenderer>(includeInactive: true)
                .Select(static trail => (trail, trail.StartWidth, trail.EndWidth))];
        }

        Begin(parentTran, usesBattleTime, scalingFactor, hidesAtEnd);
    }

    /// <summary>Duration of the effect in seconds. Below 0 if it never ends.</summary>
    public float Duration => duration;

    /// <summary>Pool to which the effect returns when it isn't used.</summary>
    internal Stack<ParticleEffectComp>? Home { get; set; }

    public Vector3 Position
    {
        get => rootGO?.Transform.Position ?? default;
        set => rootGO?.Transform.Position = value;
    }

    public Vector3 Forward
    {
        get => rootGO?.Transform.Forward ?? Maths.Forward;
        set => rootGO?.Transform.Forward = value;
    }

    /// <summary>
    /// Plays the effect from the start and returns its duration. An endless effect calls back at once. Returns 0, without a
    /// callback, if the effect's object no longer exists.
    /// </summary>
    public float Play(Action? onPlayEnd = null)
    {
        this.onPlayEnd = onPlayEnd;
        timer?.Stop();
        if (!EngineObject.Exists(rootGO))
        {
            return 0;
        }

        rootGO.Active = true;
        foreach (var system in particleSystems)
        {
            system.Play(withChildren: false);
        }

        foreach (var (trail, _, _) in trails)
        {
            trail.Clear();
        }

        if (duration > MinPlayedDuration)
        {
            timer?.Start(false, "", duration);
        }
        else
        {
            onPlayEnd?.Invoke();
        }

        ShowLight();
        return duration;
    }

    /// <summary>Like <see cref="Play"/>, but also calls back if the effect's object no longer exists.</summary>
    public void PlayWithCallback(Action onPlayEnd)
    {
        if (Play(onPlayEnd) == 0)
        {
            onPlayEnd();
        }
    }

    /// <summary>Hides the effect without a callback.</summary>
    public void Stop()
    {
        timer?.Stop();
        ReleaseLight();
        rootGO?.Active = false;
    }

    public bool IsPlaying() => EngineObject.Exists(rootGO) && (timer is { Finish: false } || rootGO.Active);

    public void Recycle() => ReleaseLight();

    public void Destroy()
    {
        End();
        EngineObject.Destroy(rootGO);
        rootGO = null;
    }

    /// <summary>Prepares the effect for a new user.</summary>
    internal void Begin(Transform? parentTran, bool usesBattleTime, float scalingFactor, bool hidesAtEnd)
    {
        this.hidesAtEnd = hidesAtEnd;
        timer = usesBattleTime
            ? BattleTimerWraperPool.Instance.Get(onTimerFinished) : TimerWraperPool.Instance.Get(onTimerFinished);
        if (rootGO is not null)
        {
            rootGO.Active = false;
            rootGO.Transform.SetParentAndReset(parentTran);
            rootGO.Transform.LocalScale = new Vector3(scalingFactor);
            foreach (var (trail, startWidth, endWidth) in trails)
            {
                (trail.StartWidth, trail.EndWidth) = (startWidth * scalingFactor, endWidth * scalingFactor);
            }
        }
    }

    /// <summary>
    /// Prepares the effect for its return to the pool. False if its object was destroyed together with the last user.
    /// </summary>
    internal bool PrepareForPool(Transform parentTran)
    {
        End();
        if (!EngineObject.Exists(rootGO))
        {
            return false;
        }

        rootGO.Active = false;
        rootGO.Transform.SetParent(parentTran);
        return true;
    }

    private void End()
    {
        onPlayEnd = null;
        if (timer is BattleTimerWraper battleTimer)
        {
            BattleTimerWraperPool.Instance.Release(battleTimer);
        }
        else if (timer is TimerWraper clientTimer)
        {
            TimerWraperPool.Instance.Release(clientTimer);
        }

        timer = null;
        ReleaseLight();
    }

    private void OnTimerFinished(bool isOver)
    {
        if (hidesAtEnd)
        {
            rootGO?.Active = false;
        }

        ReleaseLight();
        onPlayEnd?.Invoke(); // the callback may play the effect again
    }

    private void ShowLight()
    {
        ReleaseLight();
        if (PointLightManager.Instance.IsInit && settings is { m_pointLightRN.Length: > 0 })
        {
            light = PointLightPool.Instance.Get(settings.m_pointLightRN);
            if (light is not null)
            {
                PointLightManager.Instance.Add(light);
                light.Transform.Position = Position + Forward * settings.m_pointLightOffset;
                light.GetComponent<HitPointLightMC>()?.Init();
            }
        }
    }

    private void ReleaseLight()
    {
        if (light is not null && PointLightManager.Instance.IsInit)
        {
            PointLightPool.Instance.Release(light);
        }

        light = null;
    }
}
