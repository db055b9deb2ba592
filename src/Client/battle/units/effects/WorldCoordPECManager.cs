using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Plays effects that stay in their place on the field and belong to nobody.</summary>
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

    /// <inheritdoc cref="ParticleEffectComp(Transform, bool, string, ResPathTypeEnum, float, string, bool, bool, bool, float)"/>
    public void Play(
        bool isBattleTimerWraper, string effectRN, ResPathTypeEnum resPathType, float scalingFactor, string audioRN,
        bool isOverHide, bool isFoe, Vector3 pos)
    {
        if (m_isInit)
        {
            var effect = new ParticleEffectComp(
                m_rootTran, isBattleTimerWraper, effectRN, resPathType, scalingFactor, audioRN, isOverHide, isFoe: isFoe)
            {
                Position = pos,
            };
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
                pecs[i].Destroy();
                pecs.RemoveAt(i);
            }
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            pecs.ForEach(static effect => effect.Destroy());
            pecs.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }
}
