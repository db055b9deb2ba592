/*
 * Checks how a NumericComponent stores numbers, derives one from others and reports changes to
 * watchers. The nested watcher classes are found through their attributes: Listener records each
 * change as text, and Doubler changes a second number while the first is being reported. Tests set
 * values and compare the recorded texts, whose order matters.
 */
using FleetClient.Tests.Framework;
using Orv;
using Orv.EventType;

namespace FleetClient.Tests.Samples;

/// <summary>Numeric attributes of a unit, values derived from them, and watchers.</summary>
public sealed class NumberTests : System.IDisposable
{
    /// <summary>
    /// An attribute whose parts have the ids Load * 10 + 1 and up, so dividing a part's id by 10
    /// gives Load.
    /// </summary>
    private const int Load = 1000000;

    /// <summary>
    /// Static because the framework creates the watchers, which can't reach a test instance. The
    /// constructor therefore empties it.
    /// </summary>
    private static readonly List<string> events = [];

    private readonly TestFramework framework = new(typeof(NumberTests));
    private readonly NumericComponent attributes;

    public NumberTests()
    {
        events.Clear();
        framework.Scene.AddComponent<NumericWatcherComponent>();
        attributes = framework.Scene.AddComponent<NumericComponent>();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void NumericFractionsAreKeptAndOnlyChangesAreReported()
    {
        Assert.Null(attributes.NumericDic);
        attributes.Set((int)NumericType.Speed, 1.5f);
        // 1.5 is stored as 15000, in ten-thousandths, so this sets an equal value and reports
        // nothing. The silent 7 that follows shows up as the old value of the next report.
        attributes.Set((int)NumericType.Speed, 15000);
        attributes.SetNoEvent((int)NumericType.Speed, 7);
        attributes[(int)NumericType.Speed] = 20000;
        Assert.Equal(2f, attributes.GetAsFloat((int)NumericType.Speed));
        Assert.Equal(["1005: 0 to 15000", "1005: 7 to 20000"], events);

        attributes.Set((int)NumericType.MaxHpBase, 500);
        Assert.Equal(0, attributes[(int)NumericType.MaxHp]);
        attributes.Set(1, float.PositiveInfinity);
        Assert.Equal(int.MinValue, attributes.GetAsInt(1));
    }

    [Fact]
    public void DerivedNumberFollowsItsParts()
    {
        attributes.Set((Load * 10) + 1, 1000);
        attributes.Set((Load * 10) + 2, 200);
        // The first two parts add up, 1000 + 200 = 1200. The third leaves the result as it is,
        // hence no third event.
        attributes.Set((Load * 10) + 3, 500);
        Assert.Equal(["1000000: 0 to 1000", "1000000: 1000 to 1200"], events);
    }

    [Fact]
    public void NumericWatcherMayChangeAnotherNumber()
    {
        attributes.Set((int)NumericType.Hp, 30);
        // The change made by Doubler is reported in full before Listener hears of the first one,
        // so MaxHp comes ahead of Hp.
        Assert.Equal(["1002: 0 to 60", "1001: 0 to 30"], events);

        // Without watchers the value must still be stored, though an error is logged.
        NumericWatcherComponent.Instance = null;
        attributes.Set((int)NumericType.Hp, 31);
        framework.ExpectError("NumericWatcherComponent");
        Assert.Equal(31, attributes[(int)NumericType.Hp]);
    }

    /// <summary>Runs before the listener, because watchers are sorted by name.</summary>
    [NumericWatcher((int)NumericType.Hp)]
    private sealed class Doubler : INumericWatcher
    {
        public void Run(NumbericChange args) =>
            args.Parent!.GetComponent<NumericComponent>()!.Set((int)NumericType.MaxHp, args.New * 2);
    }

    [NumericWatcher((int)NumericType.Hp)]
    [NumericWatcher((int)NumericType.MaxHp)]
    [NumericWatcher((int)NumericType.Speed)]
    [NumericWatcher(Load)]
    private sealed class Listener : INumericWatcher
    {
        public void Run(NumbericChange args) => events.Add($"{args.NumericType}: {args.Old} to {args.New}");
    }
}
