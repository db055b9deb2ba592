using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Buffs of ship 1, set by the judge's lists.</summary>
public sealed class ShipBuffTests : IDisposable
{
    private const int Silenced = 5000101;
    private const int Faster = 5000102;
    private const int Unknown = 77;

    private readonly JudgeRig rig = new();
    private readonly List<int> told = [];

    public ShipBuffTests()
    {
        BattleEvents.BuffsChanged.Listen(told.Add);
    }

    private Spaceship Ship => rig.Own;

    public void Dispose()
    {
        BattleEvents.BuffsChanged.Listen(told.Add, isAdd: false);
        rig.Dispose();
    }

    [Fact]
    public void BuffsFollowTheJudgesList()
    {
        // The judge sends its lists repeatedly, but each error is logged only once.
        Ship.RecoverBuffEffect([New(Unknown)]);
        Ship.RecoverBuffEffect([New(Faster), New(Unknown), New(Silenced), New(Silenced, 9)]);
        rig.Host.ExpectError("already have data : buffId(5000101)");
        rig.Host.ExpectError("can not find data : spEI(1) : buffId(77)");
        Assert.Equal([Faster, Silenced], Ship.GetBuffIds()!);
        Assert.Equal([Silenced, Faster], Ship.GetBuffList()!.Select(static effect => effect.GetBuffRData()!.m_buffId));
        Assert.True(Ship.IsDisableNormalDevice());

        var effect = Ship.GetBaseBuffEffects()![1];
        Ship.RecoverBuffEffect([New(Silenced, 3), New(Unknown)]);
        Assert.Same(effect, Assert.Single(Ship.GetBaseBuffEffects()!));
        Assert.Equal(3, effect.GetBuffRData()!.m_stackNum);

        Ship.RecoverBuffEffect([]);
        Assert.Single(Ship.GetBuffIds()!);
        Ship.ClearBuff();
        Assert.Empty(Ship.GetBuffList()!);
        Assert.False(Ship.IsDisableNormalDevice());
        Assert.Equal([1, 1, 1, 1], told);
    }

    [Fact]
    public void BuffsExpireOnTheClient()
    {
        Ship.RecoverBuffEffect([New(Silenced, end: 500), New(Faster)]);
        Ship.Update();
        Assert.True(Ship.IsDisableNormalDevice());
        rig.Run(0.6);
        Ship.Update();
        Assert.Equal([Faster], Ship.GetBuffIds()!);
        Assert.Equal([Faster], Ship.GetBuffList()!.Select(static effect => effect.GetBuffRData()!.m_buffId));
        Assert.False(Ship.IsDisableNormalDevice());
    }

    private static BuffData New(int id, int count = 1, long end = -1) =>
        new() { id = id, stackNum = count, expires = end };
}
