using PB;

namespace FleetClient;

/// <summary>
/// The buffs of a ship, each number once. Whenever one comes, grows or ends, the client is told all that the ship can do
/// now and all buffs on it.
/// </summary>
public sealed class LSMBuffComp(LSMSpaceship ownerLSMSP)
{
    private readonly List<LSMBaseBuffEffect> effects = [];
    private readonly ReusedMessage<S2CFightUpdateEntities> answers =
        new(() => new() { entityData = { new EntityData { entityId = ownerLSMSP.m_entityId } } });

    /// <summary>Most frames end none, and then nobody looks for those whose time is up.</summary>
    private bool hasEnded;

    /// <param name="buffTData">What comes.</param>
    /// <param name="releaseEI">The ship that it comes from, or -1.</param>
    public void Trigger(BuffTData buffTData, int releaseEI)
    {
        // One whose time has just run out has taken back what it did, so it comes anew.
        RemoveFinished();
        if (Find(buffTData.m_buffId) is { } present)
        {
            present.AddStackNum();
        }
        else
        {
            effects.Add((BuffEffectTypeEnum)buffTData.m_buffEffectType switch
            {
                BuffEffectTypeEnum.HurtValue => new HurtLSMBE(ownerLSMSP, buffTData, releaseEI),
                BuffEffectTypeEnum.Ridicule => new RidiculeLSMBE(ownerLSMSP, buffTData, releaseEI),
                _ => new NormalLSMBE(ownerLSMSP, buffTData, releaseEI),
            });
        }

        S2CFightUpdateEntities();
    }

    public IEnumerable<BuffData> GetBuffs() => effects.Select(static effect => effect.GetBuffData());

    /// <summary>One may have ended.</summary>
    public void OnEnd() => hasEnded = true;

    /// <summary>Takes away those whose time is up.</summary>
    public void Update()
    {
        if (hasEnded && RemoveFinished())
        {
            S2CFightUpdateEntities();
        }
    }

    /// <summary>Ends them all without a word.</summary>
    public void Reset()
    {
        foreach (var effect in effects)
        {
            effect.Reset();
            effect.Destroy();
        }

        effects.Clear();
    }

    public void Destroy()
    {
        effects.ForEach(static effect => effect.Destroy());
        effects.Clear();
    }

    private bool RemoveFinished()
    {
        hasEnded = false;
        var count = effects.Count;
        for (var i = count - 1; i >= 0; i--)
        {
            if (effects[i].IsFinish())
            {
                effects[i].Destroy();
                effects.RemoveAt(i);
            }
        }

        return effects.Count < count;
    }

    private LSMBaseBuffEffect? Find(int buffId)
    {
        foreach (var effect in effects)
        {
            if (effect.GetBuffTData().m_buffId == buffId)
            {
                return effect;
            }
        }

        return null;
    }

    private void S2CFightUpdateEntities()
    {
        // The ship takes over all of it, so what only the ship knows has to be as it is now.
        var ship = EntityManager.Instance.Get(ownerLSMSP.m_entityId) as Spaceship;
        if (ship is not null)
        {
            ownerLSMSP.SetCurAttribute(AttributeTypeEnum.SP_Energy, ship.GetCurEnergy());
        }

        var answer = answers.Take();
        var data = answer.entityData[0];
        data.attrs.Clear();
        foreach (var attribute in ownerLSMSP.GetCurAttributes())
        {
            if (!IsGone(ship, attribute))
            {
                data.attrs.Add(attribute);
            }
        }

        data.buffs.Clear();
        foreach (var effect in effects)
        {
            data.buffs.Add(effect.GetBuffData());
        }

        JudgeEvents.EntitiesUpdated.Raise(answer);
        answers.GiveBack(answer);
    }

    /// <summary>
    /// Told again that a part of it is lost, the ship would lose it again before everybody's eyes. That the ship itself is
    /// lost is for the hit to tell, which names who has done it.
    /// </summary>
    private static bool IsGone(Spaceship? ship, PB.Attribute attribute) => attribute is
    {
        value: < 1,
        id: (>= (int)SPHpTypeEnum.StructureHp and <= (int)SPHpTypeEnum.ArmorHpRight) or (int)SPHpTypeEnum.Shield,
    } && (attribute.id == (int)SPHpTypeEnum.StructureHp || ship?.GetCurHp((SPHpTypeEnum)attribute.id) < 1);
}
