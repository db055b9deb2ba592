using PB;

namespace FleetClient;

/// <summary>Object pool of buff data.</summary>
public sealed class BuffRDataPool : BattlePool<BuffRDataPool, BuffRData>
{
    /// <summary>Null if the buff has no table row.</summary>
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
