/*
 * Checks in which order the event system runs update systems and event handlers, and how it deals
 * with errors in them. Tests add entities or publish events; the nested systems and handlers
 * append to the static list of calls, which the constructor clears before each test. Frame runs
 * the update systems, and a publish call runs the handlers registered for the type of its
 * argument. Exceptions in either are logged and do not reach the test.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Order of systems and event handlers, and errors in them.</summary>
public sealed class EventSystemTests : System.IDisposable
{
    private static readonly List<string> calls = [];
    private readonly TestFramework framework = new(typeof(EventSystemTests));

    public EventSystemTests() => calls.Clear();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void FailingSystemIsLoggedAndDoesNotStopOthers()
    {
        framework.Scene.AddChild<Walker, string>("a");
        framework.Frame();

        // Ordered by name, except for the system with Order = 1.
        Assert.Equal(["a fails", "a second", "a last"], calls);
        framework.ExpectError("first step");
    }

    [Fact]
    public void EntitiesUpdateInOrderOfCreation()
    {
        var callbackEntity = framework.Scene.AddChild<CallbackEntity>();
        var disposedEntity = framework.Scene.AddChild<Walker, string>("victim");
        callbackEntity.OnUpdate = () =>
        {
            disposedEntity.Dispose();
            framework.Scene.AddChild<CallbackEntity>().OnUpdate = () => calls.Add("made");
        };
        framework.Scene.AddChild<CallbackEntity>().OnUpdate = () => calls.Add("third");
        framework.Frame();
        // Disposed so that the second frame does not create another entity.
        callbackEntity.Dispose();
        framework.Frame();

        // Each frame gives "third" and then "made": an entity added during a frame is updated in
        // that same frame, after the existing ones. The walker is disposed before its turn and
        // leaves no entry.
        Assert.Equal(["third", "made", "third", "made"], calls);
    }

    [Fact]
    public void UpdateNeedsTheInterfaceAndASystem()
    {
        framework.Scene.AddChild<Unmarked>();
        // The argument has no matching awake system, which is no error; the entity is added and
        // updated as usual.
        framework.Scene.AddChild<CallbackEntity, string>("no such awake system").OnUpdate = () => calls.Add("runs");
        framework.Frame();
        // Step alone runs no update systems, so "runs" is recorded once, by Frame.
        framework.Step();

        Assert.Equal(["runs"], calls);
    }

    [Fact]
    public void RescanCanRemoveSystemsOfAClass()
    {
        framework.Scene.AddChild<CallbackEntity>().OnUpdate = () => calls.Add("runs");
        framework.Frame();
        // Each Add replaces the known systems, so an empty list leaves none for the next frame.
        EventSystem.Instance.Add([]);
        framework.Frame();
        EventSystem.Instance.Add([typeof(CallbackEntityUpdateSystem)]);
        framework.Frame();
        framework.Scene.AddChild<CallbackEntity>().OnUpdate = () => calls.Add("comes later");
        framework.Frame();

        // The first entity drops out of the updates in the frame without systems and does not
        // return when its system does. Only an entity created afterwards is updated.
        Assert.Equal(["runs", "comes later"], calls);
    }

    [Fact]
    public void PublishRunsAllHandlersBeforeItReturns()
    {
        EventSystem.Instance.Publish(new TestEvent { Text = "x" });
        calls.Add("published");
        EventSystem.Instance.Publish(default(UnhandledEvent));

        // B throws between A and C and is logged, yet C still runs. An event without handlers has
        // no effect.
        Assert.Equal(["A x", "C x", "published"], calls);
        framework.ExpectError("handler B");
        // D is an asynchronous handler, which a synchronous publish reports as an error instead of
        // running.
        framework.ExpectError("event error: NoteHandlerD");
    }

    [Fact]
    public void AwaitedPublishCompletesAfterLastHandler()
    {
        var hasEnded = false;
        Publish().Coroutine();
        Assert.False(hasEnded);
        // Opens the gate on which D waits. The rest of D and of Publish runs inside this call, so
        // the result can be checked on the next line.
        NoteHandlerD.Gate.SetResult();

        Assert.True(hasEnded);
        Assert.Equal(["D late"], calls);
        // The reverse of the synchronous case: awaiting a publish reports the three synchronous
        // handlers as errors.
        foreach (var name in "ABC")
        {
            framework.ExpectError($"event error: NoteHandler{name}");
        }

        async OrvTask Publish()
        {
            await EventSystem.Instance.PublishAsync(new TestEvent { Text = "late" });
            hasEnded = true;
        }
    }

    [Fact]
    public void PublishedObjectIsDisposedOnlyIfHandled()
    {
        EventSystem.Instance.PublishClass(new TestClassEvent());
        EventSystem.Instance.PublishClass(new UnhandledClassEvent());

        // The event is disposed after its handler has run. Without a handler nobody disposes it,
        // so "never" does not appear.
        Assert.Equal(["handles", "disposed"], calls);
    }

    [Fact]
    public void EntityReportListsClassesWithSeveralEntities()
    {
        framework.Scene.AddChild<CallbackEntity>();
        framework.Scene.AddChild<Walker, string>("a");
        framework.Scene.AddChild<Walker, string>("b");

        // CallbackEntity is left out because just one exists; classes are listed from two entities
        // on.
        Assert.Equal("not set parent type: \nnot set domain type: \nEntity Count: \n\tWalker: 2\n",
            EventSystem.Instance.ToString());
    }

    private struct TestEvent
    {
        public string Text;
    }

    private struct UnhandledEvent;

    private sealed class Walker : Entity, IUpdate, IAwake<string>
    {
        public string Label { get; set; } = "";
    }

    private sealed class CallbackEntity : Entity, IUpdate
    {
        /// <summary>
        /// May stay null, in which case the update does nothing.
        /// </summary>
        public Action? OnUpdate { get; set; }
    }

    private sealed class Unmarked : Entity;

    private sealed class TestClassEvent : DisposeObject
    {
        public override void Dispose() => calls.Add("disposed");
    }

    private sealed class UnhandledClassEvent : DisposeObject
    {
        public override void Dispose() => calls.Add("never");
    }

    private sealed class WalkerAwakeSystem : AwakeSystem<Walker, string>
    {
        protected override void Awake(Walker self, string label) => self.Label = label;
    }

    /// <summary>
    /// By name this system would come first, so only its Order puts it last.
    /// </summary>
    [ObjectSystem(Order = 1)]
    private sealed class AWalkerLastSystem : UpdateSystem<Walker>
    {
        protected override void Update(Walker self) => calls.Add($"{self.Label} last");
    }

    /// <summary>
    /// Declared before the system that runs ahead of it, so the order of declaration cannot produce
    /// the expected result.
    /// </summary>
    private sealed class WalkerUpdate2System : UpdateSystem<Walker>
    {
        protected override void Update(Walker self) => calls.Add($"{self.Label} second");
    }

    private sealed class WalkerUpdate1System : UpdateSystem<Walker>
    {
        protected override void Update(Walker self)
        {
            calls.Add($"{self.Label} fails");
            throw new InvalidOperationException("first step");
        }
    }

    private sealed class CallbackEntityUpdateSystem : UpdateSystem<CallbackEntity>
    {
        protected override void Update(CallbackEntity self) => self.OnUpdate?.Invoke();
    }

    /// <summary>
    /// Would leave an entry if an entity without IUpdate were updated merely because a system for
    /// it exists.
    /// </summary>
    private sealed class UnmarkedUpdateSystem : UpdateSystem<Unmarked>
    {
        protected override void Update(Unmarked self) => calls.Add("unmarked");
    }

    private sealed class NoteHandlerC : AEvent<TestEvent>
    {
        protected override void Run(TestEvent a) => calls.Add($"C {a.Text}");
    }

    private sealed class NoteHandlerA : AEvent<TestEvent>
    {
        protected override void Run(TestEvent a) => calls.Add($"A {a.Text}");
    }

    private sealed class NoteHandlerB : AEvent<TestEvent>
    {
        protected override void Run(TestEvent a) => throw new InvalidOperationException("handler B");
    }

    private sealed class NoteHandlerD : AEventAsync<TestEvent>
    {
        /// <summary>
        /// Static so that the test can open it. It is created once and not reset between tests, so
        /// only one test can rely on finding it closed.
        /// </summary>
        public static OrvTask Gate { get; } = OrvTask.Create(false);

        protected override async OrvTask Run(TestEvent a)
        {
            await Gate;
            calls.Add($"D {a.Text}");
        }
    }

    private sealed class TestClassEventHandler : AEventClass<TestClassEvent>
    {
        protected override void Run(object a) => calls.Add("handles");
    }
}
