/*
 * Holds at most one effect per buff id and drops those whose time is over. RefreshBuffEffect
 * merges server data into the list, while Update checks expiry in each frame. Both remove through
 * RemoveAt, which lets the effect undo what it did to the fleet.
 */
using PB;

namespace FleetClient;

/// <summary>
/// Buffs of a fleet. A buff is removed when it expires or the server marks it as ended, but not if it is missing from a
/// list.
/// </summary>
public sealed class DSPBuffComp(DFleet owner)
{
    private const int NoExpiry = -1;

    private readonly List<DBaseBuffEffect> m_baseBuffEffects = [];

    public bool m_isInvisibility => Find(FunctionBuffId.FLEET_INVISIBLE) >= 0;

    public void RefreshBuffEffect(List<FunctionBuff> buffs)
    {
        foreach (var buff in buffs)
        {
            var existingIndex = Find(buff.functionBuffId);
            if (!IsActive(buff))
            {
                // The index is -1 if the ended buff was never held; RemoveAt ignores that.
                RemoveAt(existingIndex);
            }
            else if (existingIndex >= 0)
            {
                // Swaps only the data, so a longer stealth buff doesn't trigger the invisibility
                // change again.
                m_baseBuffEffects[existingIndex].Refresh(buff);
            }
            else if (DBuffEffectFactory.GetBuffEffect(owner, buff) is { } effect)
            {
                m_baseBuffEffects.Add(effect);
            }
            else
            {
                Logger.LogErrorUnlimited($"DSPBuff : can not find data : buffId({(int)buff.functionBuffId})");
            }
        }
    }

    public void Update()
    {
        for (var i = m_baseBuffEffects.Count - 1; i >= 0; i--)
        {
            if (!IsActive(m_baseBuffEffects[i].Buff))
            {
                RemoveAt(i);
            }
        }
    }

    public void Destroy() => m_baseBuffEffects.Clear();

    /// <summary>
    /// The expiry time itself no longer counts: with expires at 5000, the buff is active at 4999
    /// and over at 5000.
    /// </summary>
    private static bool IsActive(FunctionBuff buff) =>
        buff.expires == NoExpiry || HeartBeatManager.Instance.ServerTpMsec < buff.expires;

    private int Find(FunctionBuffId id)
    {
        for (var i = 0; i < m_baseBuffEffects.Count; i++)
        {
            if (m_baseBuffEffects[i].Buff.functionBuffId == id)
            {
                return i;
            }
        }

        return -1;
    }

    private void RemoveAt(int index)
    {
        if (index >= 0)
        {
            var effect = m_baseBuffEffects[index];
            // Removed before its Destroy runs, so m_isInvisibility is already false when a stealth
            // effect makes the fleet visible again.
            m_baseBuffEffects.RemoveAt(index);
            effect.Destroy();
        }
    }
}
