/*
 * Takes hull points from a ship each time its timer calls back, and tells the client by a
 * HurtByBuff event. The constructor starts the timer; the call that says it is over ends the
 * effect without hurting.
 */
using PB;

namespace FleetClient;

/// <summary>Hurts the ship every interval, as often as it is stacked.</summary>
public sealed class HurtLSMBE : LSMBaseBuffEffect
{
    public HurtLSMBE(LSMSpaceship ownerLSMSP, BuffTData buffTData, int releaseEI)
        : base(ownerLSMSP, buffTData, releaseEI) => StartTimer(buffTData.m_interval);

    protected override void TWCB(bool isOver)
    {
        if (isOver)
        {
            End();
            return;
        }

        // Whoever got away burning has got away.
        if (EntityManager.Instance.Get(m_ownerLSMSP.m_entityId) is Spaceship ship && !ship.IsExist())
        {
            return;
        }

        const AttributeTypeEnum Hull = AttributeTypeEnum.SP_StructureHp;
        var hp = m_ownerLSMSP.GetCurAttribute(Hull);
        // With 100 left, a value of 30 and 4 stacks, 0 is left and the damage told is 100, not
        // 120.
        var left = Math.Max(0, hp - m_buffTData.m_buffEffectValue * m_buffData.stackNum);
        m_ownerLSMSP.SetCurAttribute(Hull, left);
        // A ship that was already at 0 isn't told dead again.
        var isDead = left < 1 && hp > 0;
        JudgeEvents.HurtByBuff.Raise(new S2CBuffDamage
        {
            buffDamage =
            {
                new BuffDamage
                {
                    attackerId = m_releaseEI, targetId = m_ownerLSMSP.m_entityId, buffId = m_buffTData.m_buffId,
                    attrId = (int)Hull, attrValue = left, damage = hp - left, isDead = isDead,
                },
            },
        });
        if (isDead)
        {
            m_ownerLSMSP.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }
}
