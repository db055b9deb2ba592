using PB;

namespace FleetClient;

public sealed class BuffRDataPool : BattlePool<BuffRDataPool, BuffRData>
{
    /// <summary>Takes the data for a buff from the pool. Null if the buff has no table row.</summary>
    public BuffRData? Get(BuffData buffData)
    {
        if (BattleRDataManager.Instance.GetBuff(buffData.id) is not { } buffRow)
        {
            return null;
        }

        var buff = m_objectPool.Get(0);
        buff.Init(buffRow, buffData);
        return buff;
    }
}
