using FleetEngine;

namespace FleetClient;

/// <summary>Object pools of short-lived effects by template.</summary>
public sealed class ParticleEffectPool : BaseSingleton<ParticleEffectPool>
{
    private readonly Dictionary<(string, ResPathTypeEnum, bool), Stack<ParticleEffectComp>> idle = [];

    private Transform? rootTran;

    public void Init(Transform? root) => rootTran ??= RootObject.Create(nameof(ParticleEffectPool), root).Transform;

    /// <inheritdoc cref="ParticleEffectComp(Transform, bool, string, ResPathTypeEnum, float, string, bool, bool, bool, float)"/>
    public ParticleEffectComp Get(
        Transform? parentTran, string effectRN, ResPathTypeEnum resPathType, float scalingFactor,
        bool isBattleTimerWraper = true, bool isOverHide = true, bool isFoe = false)
    {
        var key = (effectRN, resPathType, isFoe);
        if (!idle.TryGetValue(key, out var waiting))
        {
            idle[key] = waiting = new Stack<ParticleEffectComp>();
        }

        if (waiting.TryPop(out var effect))
        {
            effect.Begin(parentTran, isBattleTimerWraper, scalingFactor, isOverHide);
        }
        else
        {
            effect = new ParticleEffectComp(
                parentTran, isBattleTimerWraper, effectRN, resPathType, scalingFactor, isOverHide: isOverHide, isFoe: isFoe);
        }

        effect.Home = waiting;
        return effect;
    }

    /// <summary>
    /// Returns an effect to the pool. Destroys it if the battle has ended, or if its object was destroyed with its parent.
    /// </summary>
    public void Release(ParticleEffectComp effect)
    {
        if (rootTran is not null && effect.Home is { } home && effect.Rest(rootTran))
        {
            home.Push(effect);
        }
        else
        {
            effect.Destroy();
        }
    }

    /// <summary>Destroys idle effects. Those in use belong to their users.</summary>
    public override void Destroy()
    {
        idle.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        rootTran = null;
    }
}
