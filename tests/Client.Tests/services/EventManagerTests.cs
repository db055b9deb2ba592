namespace FleetClient.Tests;

public sealed class EventManagerTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly EventManager bus = EventManager.Instance;
    private readonly List<string> heard = [];

    public EventManagerTests() => bus.Init();

    public void Dispose()
    {
        bus.Destroy();
        host.Dispose();
    }

    [Fact]
    public void ListenerWithAnotherSignatureReplacesTheOldOnes()
    {
        bus.AddListener<int>(1, value => heard.Add($"int {value}"));
        bus.TriggerEvent(1, 5);
        Assert.Throws<InvalidCastException>(() => bus.TriggerEvent(1));

        Action plain = () => heard.Add("plain");
        bus.AddListener(1, plain);
        bus.TriggerEvent(1, 6);
        host.ExpectError("eventId(1)");
        bus.TriggerEvent(1);
        Assert.Equal(["int 5", "plain"], heard);

        bus.RemoveListener<int>(1, _ => { });
        var error = Assert.Throws<InvalidOperationException>(() => bus.RemoveListener(1, plain));
        Assert.Equal("EventManager.RemoveListener : eventId(1) no listener", error.Message);
    }

    [Fact]
    public void EventListenerAddedTwiceIsCalledTwice()
    {
        Action listener = null!;
        listener = () =>
        {
            heard.Add("first");
            bus.RemoveListener(1, listener);
        };
        bus.AddListener(1, listener);
        bus.AddListener(1, listener);
        bus.AddListener(1, () => heard.Add("second"));
        bus.TriggerEvent(1);
        bus.TriggerEvent(1);
        Assert.Equal(["first", "first", "second", "second"], heard);
    }

    [Fact]
    public void FailingTypedEventListenerDoesNotStopTheOthers()
    {
        bus.AddListener<int, bool>(1, (_, _) => throw new InvalidOperationException("broken"));
        bus.AddListener<int, bool>(1, (value, flag) => heard.Add($"{value} {flag}"));
        bus.TriggerEvent(1, 2, true);
        Assert.Equal(["2 True"], heard);
        host.ExpectError("broken");

        bus.AddListener(2, () => throw new InvalidOperationException("broken"));
        Assert.Throws<InvalidOperationException>(() => bus.TriggerEvent(2));
    }

    [Fact]
    public void EventsOfOtherThreadsAreRaisedOnceOnTheMainThread()
    {
        bus.AddListener(14004, () => heard.Add($"{Environment.CurrentManagedThreadId}"));
        var worker = new Thread(() =>
        {
            for (var i = 0; i < 3; i++)
            {
                bus.TriggerEventForSubThread(14004);
            }
        });
        worker.Start();
        worker.Join();
        Assert.Empty(heard);
        bus.Update();
        bus.Update();
        Assert.Equal([$"{Environment.CurrentManagedThreadId}"], heard);
    }
}
