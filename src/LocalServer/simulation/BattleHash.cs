using System.Numerics;

namespace FleetClient.LocalServer;

/// <summary>
/// Hash of the positions and hit points of all ships, updated once per second of battle time. Used to compare battles.
/// </summary>
internal sealed class BattleHash
{
    private const ulong Prime = 1099511628211;

    private int lastSecond = -1;

    public ulong Value { get; private set; } = 14695981039346656037;

    /// <summary>Call every frame. Adds each full second of the battle once.</summary>
    public void Update()
    {
        var second = (int)BattleTimeManager.Instance.CurrentTimeF;
        if (second != lastSecond)
        {
            lastSecond = second;
            AddBattleState();
        }
    }

    public void AddBattleState()
    {
        var battleData = BattleRDataManager.Instance;
        foreach (var campId in (ReadOnlySpan<int>)[battleData.m_ownSideCampId, battleData.m_enemyCampId])
        {
            foreach (var ship in SPManager.Instance.GetSPs(campId) ?? [])
            {
                Add(ship.EntityId);
                Add(ship.Position);
                Add(ship.GetCurHp(SPHpTypeEnum.StructureHp));
                Add(ship.GetCurEnergy());
            }
        }
    }

    private void Add(Vector3 position)
    {
        Add(BitConverter.SingleToInt32Bits(position.X));
        Add(BitConverter.SingleToInt32Bits(position.Y));
        Add(BitConverter.SingleToInt32Bits(position.Z));
    }

    private void Add(int value) => Value = (Value ^ (uint)value) * Prime;
}
