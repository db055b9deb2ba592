using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Plays effects at fixed battlefield positions that belong to no unit.</summary>
public sealed class WorldCoordPECManager : BaseManager<WorldCoordPECManager>
{
    private readonly List<ParticleEffectComp> pecs = [];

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
        bool isBattleTimerWraper, string effectRN, ResPathTypeEnum resPathType, float scalingFactor, string audioRN,
        bool isOverHide, bool isFoe, Vector3 pos)
    {
        if (m_isInit)
        {
            var effect = ParticleEffectPool.Instance.Get(
                m_rootTran, effectRN, resPathType, scalingFactor, isBattleTimerWraper, isOverHide, isFoe);
            effect.Position = pos;
            effect.Play();
            pecs.Add(effect);
        }
    }

    public override void Update()
    {
        for (var i = pecs.Count - 1; i >= 0; i--)
        {
            if (!pecs[i].IsPlaying())
            {
                ParticleEffectPool.Instance.Release(pecs[i]);
                pecs.RemoveAt(i);
            }
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            pecs.ForEach(ParticleEffectPool.Instance.Release);
            pecs.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }
}
