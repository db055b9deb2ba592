using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// One effect that can be played again and again, on the clock of the battle or of the client. Its template says how
/// long it plays, unless its user does. <see cref="ParticleEffectPool"/> lends those that come and go.
/// </summary>
public sealed class ParticleEffectComp
{
    private const float ShortestAuthored = 0.0001f;
    private const float ShortestPlayed = 0.001f;

    private readonly ParticleParamMC? param;
    private readonly ParticleSystem[] systems = [];

    /// <summary>With their widths as authored.</summary>
    private readonly (TrailRenderer Trail, float Start, float End)[] trails = [];

    private readonly float duration;
    private readonly Action<bool> onTimeOver;
    private bool isOverHide;
    private BaseTimerWraper? timer;
    private SceneObject? rootGO;
    private SceneObject? light;
    private Action? endPlayCallBack;

    /// <param name="isBattleTimerWraper">Whether it stops and hurries with the battle.</param>
    /// <param name="audioRN">Unused: whoever plays the effect plays its sound.</param>
    /// <param name="isOverHide">Whether it disappears when its time is over.</param>
    /// <param name="isShowPointLight">Unused: the template decides.</param>
    /// <param name="isFoe">Whether it is the enemy's variant.</param>
    /// <param name="duration">Seconds; below 0 as the template says.</param>
    public ParticleEffectComp(
        Transform? parentTran, bool isBattleTimerWraper, string effectRN, ResPathTypeEnum resPathType,
        float scalingFactor = 1f, string audioRN = "", bool isOverHide = true, bool isShowPointLight = false,
        bool isFoe = false, float duration = -1f)
        : this(
            BattleResManager.Instance.GetResGOInstanceByRN(effectRN, resPathType, isFoe),
            parentTran, isBattleTimerWraper, scalingFactor, isOverHide, duration)
    {
    }

    /// <summary>For effects whose templates come from elsewhere than the battle's.</summary>
    /// <param name="rootGO">Made from the template, and the effect's own from now on.</param>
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

    /// <summary>Seconds that it plays; less than 0 for one without end.</summary>
    public float Duration => duration;

    /// <summary>Where its pool keeps it while nobody uses it.</summary>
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
    /// Plays it from the beginning and answers how long that takes. One without end calls back at once; one that is gone
    /// answers 0.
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

    /// <summary>Plays it and calls back for certain: one that is missing takes no time.</summary>
    public void PlayToEnd(Action endPlayCallBack)
    {
        if (Play(endPlayCallBack) == 0)
        {
            endPlayCallBack();
        }
    }

    /// <summary>Hides it without calling back.</summary>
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

    /// <summary>Stands ready with whoever uses it now.</summary>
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

    /// <summary>Waits below another object for its next user; false when it has gone with the last one.</summary>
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
        endPlayCallBack?.Invoke(); // may play it again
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
