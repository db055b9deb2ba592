/*
 * Checks how a ship takes over buff lists from the judge through RecoverBuffEffect, and how it
 * drops expired buffs in Update. A list that isn't empty replaces the buffs: missing ones go,
 * known ones are updated in place, and unknown or repeated ids are logged and skipped. Listeners
 * of BuffsChanged get the ship's id.
 */
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Buffs of ship 1, set by the judge's lists.</summary>
public sealed class ShipBuffTests : IDisposable
{
    private const int SilenceBuff = 5000101;
    private const int SpeedBuff = 5000102;
    private const int UnknownBuff = 77;

    private readonly JudgeRig rig = new();
    private readonly List<int> changedShips = [];

    public ShipBuffTests()
    {
        BattleEvents.BuffsChanged.Listen(changedShips.Add);
    }

    private Spaceship Ship => rig.Own;

    public void Dispose()
    {
        BattleEvents.BuffsChanged.Listen(changedShips.Add, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void BuffsFollowTheJudgesList()
    {
        // The judge sends its lists repeatedly, but each error is logged only once.
        Ship.RecoverBuffEffect([New(UnknownBuff)]);
        Ship.RecoverBuffEffect([New(SpeedBuff), New(UnknownBuff), New(SilenceBuff), New(SilenceBuff, 9)]);
        rig.Host.ExpectError("already have data : buffId(5000101)");
        rig.Host.ExpectError("can not find data : spEI(1) : buffId(77)");
        Assert.Equal([SpeedBuff, SilenceBuff], Ship.GetBuffIds()!);
        // The ids keep the order of the judge's list, whereas GetBuffList returns the same buffs
        // in another order.
        Assert.Equal([SilenceBuff, SpeedBuff], Ship.GetBuffList()!.Select(static effect => effect.GetBuffRData()!.m_buffId));
        Assert.True(Ship.IsDisableNormalDevice());

        var effect = Ship.GetBaseBuffEffects()![1];
        Ship.RecoverBuffEffect([New(SilenceBuff, 3), New(UnknownBuff)]);
        // The speed buff is missing from the new list and goes. The silence buff stays the same
        // object and only its stack grows to 3.
        Assert.Same(effect, Assert.Single(Ship.GetBaseBuffEffects()!));
        Assert.Equal(3, effect.GetBuffRData()!.m_stackNum);

        Ship.RecoverBuffEffect([]);
        // An empty list removes nothing; only ClearBuff does.
        Assert.Single(Ship.GetBuffIds()!);
        Ship.ClearBuff();
        Assert.Empty(Ship.GetBuffList()!);
        Assert.False(Ship.IsDisableNormalDevice());
        // Five calls were made but only four notifications came, so not each call counts as a
        // change.
        Assert.Equal([1, 1, 1, 1], changedShips);
    }

    [Fact]
    public void BuffsExpireOnTheClient()
    {
        Ship.RecoverBuffEffect([New(SilenceBuff, endTime: 500), New(SpeedBuff)]);
        Ship.Update();
        Assert.True(Ship.IsDisableNormalDevice());
        // The silence buff ends at 500 milliseconds, which 0.6 seconds pass. No new list arrives,
        // so Update has to remove it. The speed buff has the end time -1 and stays.
        rig.Run(0.6);
        Ship.Update();
        Assert.Equal([SpeedBuff], Ship.GetBuffIds()!);
        Assert.Equal([SpeedBuff], Ship.GetBuffList()!.Select(static effect => effect.GetBuffRData()!.m_buffId));
        Assert.False(Ship.IsDisableNormalDevice());
    }

    private static BuffData New(int id, int count = 1, long endTime = -1) =>
        new() { id = id, stackNum = count, expires = endTime };
}
