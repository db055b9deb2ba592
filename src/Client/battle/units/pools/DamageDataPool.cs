/*
 * Takes a record from the pool and overwrites the same five fields on each Get, so a reused record
 * doesn't show their earlier values.
 */
using System.Numerics;

namespace FleetClient;

public sealed class DamageDataPool : BattlePool<DamageDataPool, DamageData>
{
    public DamageData Get(
        int ownerId, int changeValue, DamageMsgEffectEnum damageMsgType, Vector3 hitRelativePos, bool isRestrict)
    {
        var data = m_objectPool.Get(0);
        (data.ownerEI, data.changeValue, data.damageMsgType) = (ownerId, changeValue, damageMsgType);
        (data.hitRelativePos, data.isRestrict) = (hitRelativePos, isRestrict);
        return data;
    }
}
