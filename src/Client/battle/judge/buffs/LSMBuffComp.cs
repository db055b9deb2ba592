using PB;

namespace FleetClient;

/// <summary>
/// Buffs of a ship, at most one per buff id. Every change sends all current attributes and buffs to the client.
/// </summary>
public sealed class LSMBuffComp(LSMSpaceship ownerShip)
{
    private readonly List<LSMBaseBuffEffect> effects = [];
    private readonly ReusedMessage<S2CFightUpdateEntities> replies =
        new(() => new() { entityData = { new EntityData { entityId = ownerShip.m_entityId } } });

    /// <summary>True if a buff may have ended. Avoids searching in every frame.</summary>
    private bool hasEndedBuffs;

    /// <summary>Adds a buff or, if the ship already has it, another stack.</summary>
    /// <param name="buffTData">Table row of the buff.</param>
    /// <param name="sourceShipId">Entity id of the ship that caused the buff, or -1.</param>
    public void Trigger(BuffTData buffTData, int sourceShipId)
    {
        // Remove buffs that have just ended first, so that the buff is added again and not stacked.
        RemoveFinishedBuffs();
        if (Find(buffTData.m_buffId) is { } existing)
        {
            existing.AddStackNum();
            if (existing is RidiculeLSMBE)
            {
                existing.GetBuffData().releaseShipId = sourceShipId; // the ship must attack the last one that taunted it
            }
        }
        else
        {
            effects.Add((BuffEffectTypeEnum)buffTData.m_buffEffectType switch
            {
                BuffEffectTypeEnum.HurtValue => new HurtLSMBE(ownerShip, buffTData, sourceShipId),
                BuffEffectTypeEnum.Ridicule => new RidiculeLSMBE(ownerShip, buffTData, sourceShipId),
                _ => new NormalLSMBE(ownerShip, buffTData, sourceShipId),
            });
        }

        S2CFightUpdateEntities();
    }

    public IEnumerable<BuffData> GetBuffs() => effects.Select(static effect => effect.GetBuffData());

    /// <summary>Makes the next update remove ended buffs. Called when a buff has ended.</summary>
    public void OnEnd() => hasEndedBuffs = true;

    /// <summary>Removes ended buffs.</summary>
    public void Update()
    {
        if (hasEndedBuffs && RemoveFinishedBuffs())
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

    private bool RemoveFinishedBuffs()
    {
        hasEndedBuffs = false;
        var previousCount = effects.Count;
        for (var i = previousCount - 1; i >= 0; i--)
        {
            if (effects[i].IsFinish())
            {
                effects[i].Destroy();
                effects.RemoveAt(i);
            }
        }

        return effects.Count < previousCount;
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
        var ship = EntityManager.Instance.Get(ownerShip.m_entityId) as Spaceship;
        if (ship is not null)
        {
            ownerShip.SetCurAttribute(AttributeTypeEnum.SP_Energy, ship.GetCurEnergy());
        }

        var reply = replies.Get();
        var entityData = reply.entityData[0];
        entityData.attrs.Clear();
        foreach (var attribute in ownerShip.GetCurAttributes())
        {
            if (!IsOfDestroyedPart(ship, attribute))
            {
                entityData.attrs.Add(attribute);
            }
        }

        entityData.buffs.Clear();
        foreach (var effect in effects)
        {
            entityData.buffs.Add(effect.GetBuffData());
        }

        JudgeEvents.EntitiesUpdated.Raise(reply);
        replies.Release(reply);
    }

    /// <summary>
    /// True for attributes of destroyed parts, which must not be sent: the client would show the destruction again. The
    /// destruction of the ship itself is sent with the hit, which names the attacker.
    /// </summary>
    private static bool IsOfDestroyedPart(Spaceship? ship, PB.Attribute attribute) => attribute is
    {
        value: < 1,
        id: (>= (int)SPHpTypeEnum.StructureHp and <= (int)SPHpTypeEnum.ArmorHpRight) or (int)SPHpTypeEnum.Shield,
    } && (attribute.id == (int)SPHpTypeEnum.StructureHp || ship?.GetCurHp((SPHpTypeEnum)attribute.id) < 1);
}
