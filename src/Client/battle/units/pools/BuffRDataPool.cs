using PB;

namespace FleetClient;

/// <summary>The records of buffs.</summary>
public sealed class BuffRDataPool : BattlePool<BuffRDataPool, BuffRData>
{
    /// <summary>None for a buff without a row.</summary>
    public BuffRData? Get(BuffData buffData)
    {
        if (BattleRDataManager.Instance.GetBuff(buffData.id) is not { } row)
        {
            return null;
        }

        var record = m_objectPool.Get(0);
        record.Init(row, buffData);
        return record;
    }
}
