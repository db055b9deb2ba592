using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Replayable effect, in battle time or engine time. Its duration is set by the template or by the caller. Use
/// <see cref="ParticleEffectPool"/> for short-lived effects.
/// </summary>
public sealed class ParticleEffectComp
{
    private const float ShortestAuthored = 0.0001f;
    private const float ShortestPlayed = 0.001f;

    private readonly ParticleParamMC? param;
    private readonly ParticleSystem[] systems = [];

    /// <summary>Trails with their original widths.</summary>
    private readonly (TrailRenderer Trail, float Start, float End)[] trails = [];

    private readonly float duration;
    private readonly Action<bool> onTimeOver;
    private bool isOverHide;
    private BaseTimerWraper? timer;
    private SceneObject? rootGO;
    private SceneObject? light;
    private Action? endPlayCallBack;

    /// <param name="isBattleTimerWraper">True to use battle time, so that the effect follows the battle's speed.</param>
    /// <param name="audioRN">Unused: the caller plays the sound.</param>
    /// <param name="isOverHide">True to hide the effect at its end.</param>
    /// <param name="isShowPointLight">Unused: the template determines the light.</param>
    /// <param name="isFoe">True for the enemy's variant.</param>
    /// <param name="duration">Duration in seconds. Below 0 to use that of the template.</param>
    public ParticleEffectComp(
        Transform? parentTran, bool isBattleTimerWraper, string effectRN, ResPathTypeEnum resPathType,
        float scalingFactor = 1f, string audioRN = "", bool isOverHide = true, bool isShowPointLight = false,
        bool isFoe = false, float duration = -1f)
        : this(
            BattleResManager.Instance.GetResGOInstanceByRN(effectRN, resPathType, isFoe),
            parentTran, isBattleTimerWraper, scalingFactor, isOverHide, duration)
    {
    }

    /// <summary>Creates an effect from an object that wasn't loaded as a battle asset.</summary>
    /// <param name="rootGO">Instance of the template. The effect destroys it.</param>
    /// <inheritdoc cref="ParticleEffectComp(Transform, bool, string, ResPathTypeEnum, float, string, bool, bool, bool, float)"/>
    public ParticleEffectComp(
        SceneObject? rootGO, Transform? parentTran, bool isBattleTimerWraper,
        float scalingFactor = 1f, bool isOverHide = true, float duration = -1f)
    {
        onTimeOver = OnTimeOver;
        this.rootGO = rootGO;
        if (rootGO is not null)
        {
            param = rootGO.GetComponentInChildren<ParticleParamMC>(includeInactive: true);
            if (param is null)
            {
                Logger.LogErrorUnlimited(
                    $"ParticleEffectComp.ParticleEffectComp : m_particleParamMC is null : name({rootGO.Name})");
            }

            this.duration = duration > -1f ? duration
                : param is { m_duration: >= ShortestAuthored and var usual } ? usual : -1f;
            systems = [.. rootGO.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
            trails = [.. rootGO.GetComponentsInChildren<TrailRenderer>(includeInactive: true)
                .Select(static trail => (trail, trail.StartWidth, trail.EndWidth))];
        }

        Begin(parentTran, isBattleTimerWraper, scalingFactor, isOverHide);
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
    public float Play(Action? endPlayCallBack = null)
    {
        this.endPlayCallBack = endPlayCallBack;
        timer?.Stop();
        if (!EngineObject.Exists(rootGO))
        {
            return 0;
        }

        rootGO.Active = true;
        foreach (var system in systems)
        {
            system.Play(withChildren: false);
        }

        foreach (var (trail, _, _) in trails)
        {
            trail.Clear();
        }

        if (duration > ShortestPlayed)
        {
            timer?.Start(false, "", duration);
        }
        else
        {
            endPlayCallBack?.Invoke();
        }

        ShowLight();
        return duration;
    }

    /// <summary>Like <see cref="Play"/>, but also calls back if the effect's object no longer exists.</summary>
    public void PlayToEnd(Action endPlayCallBack)
    {
        if (Play(endPlayCallBack) == 0)
        {
            endPlayCallBack();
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
    internal void Begin(Transform? parentTran, bool isBattleTimerWraper, float scalingFactor, bool isOverHide)
    {
        this.isOverHide = isOverHide;
        timer = isBattleTimerWraper
            ? BattleTimerWraperPool.Instance.Get(onTimeOver) : TimerWraperPool.Instance.Get(onTimeOver);
        if (rootGO is not null)
        {
            rootGO.Active = false;
            rootGO.Transform.SetParentAndReset(parentTran);
            rootGO.Transform.LocalScale = new Vector3(scalingFactor);
            foreach (var (trail, start, end) in trails)
            {
                (trail.StartWidth, trail.EndWidth) = (start * scalingFactor, end * scalingFactor);
            }
        }
    }

    /// <summary>
    /// Prepares the effect for its return to the pool. False if its object was destroyed together with the last user.
    /// </summary>
    internal bool Rest(Transform parentTran)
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
        endPlayCallBack = null;
        if (timer is BattleTimerWraper onBattle)
        {
            BattleTimerWraperPool.Instance.Release(onBattle);
        }
        else if (timer is TimerWraper onClient)
        {
            TimerWraperPool.Instance.Release(onClient);
        }

        timer = null;
        ReleaseLight();
    }

    private void OnTimeOver(bool isOver)
    {
        if (isOverHide)
        {
            rootGO?.Active = false;
        }

        ReleaseLight();
        endPlayCallBack?.Invoke(); // the callback may play the effect again
    }

    private void ShowLight()
    {
        ReleaseLight();
        if (PointLightManager.Instance.IsInit && param is { m_pointLightRN.Length: > 0 })
        {
            light = PointLightPool.Instance.Get(param.m_pointLightRN);
            if (light is not null)
            {
                PointLightManager.Instance.Add(light);
                light.Transform.Position = Position + Forward * param.m_pointLightOffset;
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
