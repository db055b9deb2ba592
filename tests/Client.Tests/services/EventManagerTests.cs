/*
 * Checks how the event manager keeps and calls listeners: when signatures clash, when a listener
 * removes itself or throws, and when another thread raises an event. Each test registers listeners
 * that write to a shared list, triggers events and compares the list. The manager is a singleton,
 * so Init and Destroy enclose each test.
 */
namespace FleetClient.Tests;

public sealed class EventManagerTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly EventManager eventManager = EventManager.Instance;
    private readonly List<string> calls = [];

    public EventManagerTests() => eventManager.Init();

    public void Dispose()
    {
        eventManager.Destroy();
        host.Dispose();
    }

    [Fact]
    public void ListenerWithAnotherSignatureReplacesTheOldOnes()
    {
        eventManager.AddListener<int>(1, value => calls.Add($"int {value}"));
        eventManager.TriggerEvent(1, 5);
        Assert.Throws<InvalidCastException>(() => eventManager.TriggerEvent(1));

        Action listener = () => calls.Add("plain");
        eventManager.AddListener(1, listener);
        // Arguments that don't fit the plain listener are logged and the listener is skipped,
        // whereas the typed listener above made the mismatched call throw.
        eventManager.TriggerEvent(1, 6);
        host.ExpectError("eventId(1)");
        eventManager.TriggerEvent(1);
        Assert.Equal(["int 5", "plain"], calls);

        // This lambda was not added before, yet removing with another signature is expected to
        // leave the event without listeners, so the next removal throws.
        eventManager.RemoveListener<int>(1, _ => { });
        var error = Assert.Throws<InvalidOperationException>(() => eventManager.RemoveListener(1, listener));
        Assert.Equal("EventManager.RemoveListener : eventId(1) no listener", error.Message);
    }

    [Fact]
    public void EventListenerAddedTwiceIsCalledTwice()
    {
        Action listener = null!;
        listener = () =>
        {
            calls.Add("first");
            eventManager.RemoveListener(1, listener);
        };
        eventManager.AddListener(1, listener);
        eventManager.AddListener(1, listener);
        eventManager.AddListener(1, () => calls.Add("second"));
        // The first trigger calls the listener twice although its first call already removes one
        // entry. Both entries are gone by the second trigger, which adds only "second".
        eventManager.TriggerEvent(1);
        eventManager.TriggerEvent(1);
        Assert.Equal(["first", "first", "second", "second"], calls);
    }

    [Fact]
    public void FailingTypedEventListenerDoesNotStopTheOthers()
    {
        eventManager.AddListener<int, bool>(1, (_, _) => throw new InvalidOperationException("broken"));
        eventManager.AddListener<int, bool>(1, (value, flag) => calls.Add($"{value} {flag}"));
        eventManager.TriggerEvent(1, 2, true);
        Assert.Equal(["2 True"], calls);
        host.ExpectError("broken");

        eventManager.AddListener(2, () => throw new InvalidOperationException("broken"));
        // For an event without arguments the exception reaches the caller instead of the log.
        Assert.Throws<InvalidOperationException>(() => eventManager.TriggerEvent(2));
    }

    [Fact]
    public void EventsOfOtherThreadsAreRaisedOnceOnTheMainThread()
    {
        eventManager.AddListener(14004, () => calls.Add($"{Environment.CurrentManagedThreadId}"));
        var worker = new Thread(() =>
        {
            for (var i = 0; i < 3; i++)
            {
                eventManager.TriggerEventForSubThread(14004);
            }
        });
        worker.Start();
        worker.Join();
        Assert.Empty(calls);
        // Three triggers collapse into one call, made on the thread that runs Update; the second
        // Update finds nothing left.
        eventManager.Update();
        eventManager.Update();
        Assert.Equal([$"{Environment.CurrentManagedThreadId}"], calls);
    }
}
