using PB;

namespace FleetClient;

/// <summary>
/// Buffs of a ship, at most one per buff id. Every change sends all current attributes and buffs to the client.
/// </summary>
public sealed class LSMBuffComp(LSMSpaceship ownerLSMSP)
{
    private readonly List<LSMBaseBuffEffect> effects = [];
    private readonly ReusedMessage<S2CFightUpdateEntities> answers =
        new(() => new() { entityData = { new EntityData { entityId = ownerLSMSP.m_entityId } } });

    /// <summary>True if a buff may have ended. Avoids searching in every frame.</summary>
    private bool hasEnded;

    /// <summary>Adds a buff or, if the ship already has it, another stack.</summary>
    /// <param name="buffTData">Table row of the buff.</param>
    /// <param name="releaseEI">Entity id of the ship that caused the buff, or -1.</param>
    public void Trigger(BuffTData buffTData, int releaseEI)
    {
        // Remove buffs that have just ended first, so that the buff is added again and not stacked.
        RemoveFinished();
        if (Find(buffTData.m_buffId) is { } present)
        {
            present.AddStackNum();
            if (present is RidiculeLSMBE)
            {
                present.GetBuffData().releaseShipId = releaseEI; // the ship must attack the last one that taunted it
            }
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

    /// <summary>Makes the next update remove ended buffs. Called when a buff has ended.</summary>
    public void OnEnd() => hasEnded = true;

    /// <summary>Removes ended buffs.</summary>
    public void Update()
    {
        if (hasEnded && RemoveFinished())
        {
            S2CFightUpdateEntities();
        }
    }

    /// <summary>Removes all buffs without notifying the client.</summary>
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
        // The client replaces all attributes, so first copy the current energy, which only the ship itself tracks.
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
    /// True for attributes of destroyed parts, which must not be sent: the client would show the destruction again. The
    /// destruction of the ship itself is sent with the hit, which names the attacker.
    /// </summary>
    private static bool IsGone(Spaceship? ship, PB.Attribute attribute) => attribute is
    {
        value: < 1,
        id: (>= (int)SPHpTypeEnum.StructureHp and <= (int)SPHpTypeEnum.ArmorHpRight) or (int)SPHpTypeEnum.Shield,
    } && (attribute.id == (int)SPHpTypeEnum.StructureHp || ship?.GetCurHp((SPHpTypeEnum)attribute.id) < 1);
}
