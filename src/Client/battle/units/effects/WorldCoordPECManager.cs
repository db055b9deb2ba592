/*
 * Borrows effects from ParticleEffectPool, plays them under its own root and returns them when
 * they stop. Play adds each effect to playingEffects, and Update polls that list instead of
 * relying on a callback. Init must run first, because Play does nothing without a root.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Plays effects at fixed battlefield positions that belong to no unit.</summary>
public sealed class WorldCoordPECManager : BaseManager<WorldCoordPECManager>
{
    private readonly List<ParticleEffectComp> playingEffects = [];

    public void Init(Transform? parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(WorldCoordPECManager), parentTran);
            m_isInit = true;
        }
    }

    /// <inheritdoc cref="ParticleEffectPool.Get"/>
    /// <param name="audioRN">Unused: the caller plays the sound.</param>
    public void Play(
        bool usesBattleTime, string effectName, ResPathTypeEnum resPathType, float scalingFactor, string audioRN,
        bool hidesAtEnd, bool isFoe, Vector3 pos)
    {
        if (m_isInit)
        {
            var effect = ParticleEffectPool.Instance.Get(
                m_rootTran, effectName, resPathType, scalingFactor, usesBattleTime, hidesAtEnd, isFoe);
            // Set before Play, which clears the trails and places the light from the current
            // position.
            effect.Position = pos;
            effect.Play();
            playingEffects.Add(effect);
        }
    }

    public override void Update()
    {
        // Runs backwards so that RemoveAt shifts only entries already checked.
        for (var i = playingEffects.Count - 1; i >= 0; i--)
        {
            if (!playingEffects[i].IsPlaying())
            {
                ParticleEffectPool.Instance.Release(playingEffects[i]);
                playingEffects.RemoveAt(i);
            }
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            // Must precede DestroyRootGO, as the effects are children of the root and would be
            // destroyed with it.
            playingEffects.ForEach(ParticleEffectPool.Instance.Release);
            playingEffects.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }
}
