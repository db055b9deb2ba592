using FleetEngine;

namespace FleetClient;

/// <summary>Object pools of short-lived effects by template.</summary>
public sealed class ParticleEffectPool : BaseSingleton<ParticleEffectPool>
{
    private readonly Dictionary<(string, ResPathTypeEnum, bool), Stack<ParticleEffectComp>> unusedEffects = [];

    private Transform? rootTran;

    public void Init(Transform? root) => rootTran ??= RootObject.Create(nameof(ParticleEffectPool), root).Transform;

    /// <inheritdoc cref="ParticleEffectComp(Transform, bool, string, ResPathTypeEnum, float, string, bool, bool, bool, float)"/>
    public ParticleEffectComp Get(
        Transform? parentTran, string effectName, ResPathTypeEnum resPathType, float scalingFactor,
        bool usesBattleTime = true, bool hidesAtEnd = true, bool isFoe = false)
    {
        var key = (effectName, resPathType, isFoe);
        if (!unusedEffects.TryGetValue(key, out var idlePool))
        {
            unusedEffects[key] = idlePool = new Stack<ParticleEffectComp>();
        }

        if (idlePool.TryPop(out var effect))
        {
            effect.Begin(parentTran, usesBattleTime, scalingFactor, hidesAtEnd);
        }
        else
        {
            effect = new ParticleEffectComp(
                parentTran, usesBattleTime, effectName, resPathType, scalingFactor, hidesAtEnd: hidesAtEnd, isFoe: isFoe);
        }

        effect.Home = idlePool;
        return effect;
    }

    /// <summary>
    /// Returns an effect to the pool. Destroys it if the battle has ended, or if its object was destroyed with its parent.
    /// </summary>
    public void Release(ParticleEffectComp effect)
    {
        if (rootTran is not null && effect.Home is { } pool && effect.PrepareForPool(rootTran))
        {
            pool.Push(effect);
        }
        else
        {
            effect.Destroy();
        }
    }

    /// <summary>Destroys idle effects. Those in use belong to their users.</summary>
    public override void Destroy()
    {
        unusedEffects.Clear();
        EngineObject.Destroy(rootTran?.Owner);
        rootTran = null;
    }
}
