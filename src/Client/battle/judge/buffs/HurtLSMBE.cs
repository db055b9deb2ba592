using PB;

namespace FleetClient;

/// <summary>Damage over time: damages the ship at each interval. The damage is multiplied by the number of stacks.</summary>
public sealed class HurtLSMBE : LSMBaseBuffEffect
{
    private static readonly ReusedMessage<S2CBuffDamage> answers = new(static () => new() { buffDamage = { new() } });

    public HurtLSMBE(LSMSpaceship ownerLSMSP, BuffTData buffTData, int releaseEI)
        : base(ownerLSMSP, buffTData, releaseEI) => StartTimer(buffTData.m_interval);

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

        const AttributeTypeEnum Hull = AttributeTypeEnum.SP_StructureHp;
        var hp = m_ownerLSMSP.GetCurAttribute(Hull);
        var left = Math.Max(0, hp - m_buffTData.m_buffEffectValue * m_buffData.stackNum);
        m_ownerLSMSP.SetCurAttribute(Hull, left);
        var isDead = left < 1 && hp > 0;
        Tell(Hull, left, hp - left, isDead);
        if (isDead)
        {
            m_ownerLSMSP.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }

    private void Tell(AttributeTypeEnum type, int left, int damage, bool isDead)
    {
        var answer = answers.Take();
        var hurt = answer.buffDamage[0];
        (hurt.attackerId, hurt.targetId) = (m_releaseEI, m_ownerLSMSP.m_entityId);
        (hurt.buffId, hurt.attrId, hurt.attrValue) = (m_buffTData.m_buffId, (int)type, left);
        (hurt.damage, hurt.isDead) = (damage, isDead);
        JudgeEvents.HurtByBuff.Raise(answer);
        answers.GiveBack(answer);
    }
}
