/*
 * Runs on the timer of the base class, which calls TWCB. An interval tick lowers the hull points
 * in the judge's own ship data, raises the reply and only then sets the dead state. The final tick
 * deals no damage and just ends the buff.
 */
using PB;

namespace FleetClient;

/// <summary>Damage over time: damages the ship at each interval. The damage is multiplied by the number of stacks.</summary>
public sealed class HurtLSMBE : LSMBaseBuffEffect
{
    /// <summary>
    /// Created with one entry, as RaiseDamage overwrites index 0 and adds none.
    /// </summary>
    private static readonly ReusedMessage<S2CBuffDamage> replies = new(static () => new() { buffDamage = { new() } });

    public HurtLSMBE(LSMSpaceship ownerShip, BuffTData buffTData, int sourceShipId)
        : base(ownerShip, buffTData, sourceShipId) => StartTimer(buffTData.m_interval);

    protected override void TWCB(bool isOver)
    {
        if (isOver)
        {
            End();
            return;
        }

        // Ships that have retreated take no more damage.
        if (EntityManager.Instance.Get(m_ownerLSMSP.m_entityId) is Spaceship ship && !ship.IsExist())
        {
            return;
        }

        const AttributeTypeEnum HullHp = AttributeTypeEnum.SP_StructureHp;
        var hp = m_ownerLSMSP.GetCurAttribute(HullHp);
        // With 50 hull points, an effect value of 30 and 2 stacks, 60 is capped: 0 remain and the
        // reported damage is 50.
        var remainingHp = Math.Max(0, hp - m_buffTData.m_buffEffectValue * m_buffData.stackNum);
        m_ownerLSMSP.SetCurAttribute(HullHp, remainingHp);
        // True only for the tick that takes the last points, so later ticks at 0 don't report the
        // death again.
        var isDead = remainingHp < 1 && hp > 0;
        RaiseDamage(HullHp, remainingHp, hp - remainingHp, isDead);
        if (isDead)
        {
            m_ownerLSMSP.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }

    private void RaiseDamage(AttributeTypeEnum type, int remainingHp, int damage, bool isDead)
    {
        var reply = replies.Get();
        var damageData = reply.buffDamage[0];
        (damageData.attackerId, damageData.targetId) = (m_releaseEI, m_ownerLSMSP.m_entityId);
        (damageData.buffId, damageData.attrId, damageData.attrValue) = (m_buffTData.m_buffId, (int)type, remainingHp);
        (damageData.damage, damageData.isDead) = (damage, isDead);
        JudgeEvents.DamagedByBuff.Raise(reply);
        replies.Release(reply);
    }
}
