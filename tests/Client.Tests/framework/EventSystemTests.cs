using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Order of systems and event handlers, and errors in them.</summary>
public sealed class EventSystemTests : System.IDisposable
{
    private static readonly List<string> heard = [];
    private readonly TestFramework framework = new(typeof(EventSystemTests));

    public EventSystemTests() => heard.Clear();

    public void Dispose() => framework.Dispose();

    [Fact]
    public void FailingSystemIsLoggedAndDoesNotStopOthers()
    {
        framework.Scene.AddChild<Walker, string>("a");
        framework.Frame();

        // Ordered by name, except for the system with Order = 1.
        Assert.Equal(["a fails", "a second", "a last"], heard);
        framework.ExpectError("first step");
    }

    [Fact]
    public void EntitiesUpdateInOrderOfCreation()
    {
        var maker = framework.Scene.AddChild<Maker>();
        var victim = framework.Scene.AddChild<Walker, string>("victim");
        maker.OnUpdate = () =>
        {
            victim.Dispose();
            framework.Scene.AddChild<Maker>().OnUpdate = () => heard.Add("made");
        };
        framework.Scene.AddChild<Maker>().OnUpdate = () => heard.Add("third");
        framework.Frame();
        maker.Dispose();
        framework.Frame();

        Assert.Equal(["third", "made", "third", "made"], heard);
    }

    [Fact]
    public void UpdateNeedsTheInterfaceAndASystem()
    {
        framework.Scene.AddChild<Unmarked>();
        framework.Scene.AddChild<Maker, string>("no such awake system").OnUpdate = () => heard.Add("runs");
        framework.Frame();
        framework.Step();

        Assert.Equal(["runs"], heard);
    }

    [Fact]
    public void RescanCanRemoveSystemsOfAClass()
    {
        framework.Scene.AddChild<Maker>().OnUpdate = () => heard.Add("runs");
        framework.Frame();
        EventSystem.Instance.Add([]);
        framework.Frame();
        EventSystem.Instance.Add([typeof(MakerUpdateSystem)]);
        framework.Frame();
        framework.Scene.AddChild<Maker>().OnUpdate = () => heard.Add("comes later");
        framework.Frame();

        Assert.Equal(["runs", "comes later"], heard);
    }

    [Fact]
    public void PublishRunsAllHandlersBeforeItReturns()
    {
        EventSystem.Instance.Publish(new Note { Text = "x" });
        heard.Add("published");
        EventSystem.Instance.Publish(default(Unheard));

        Assert.Equal(["A x", "C x", "published"], heard);
        framework.ExpectError("handler B");
        framework.ExpectError("event error: NoteHandlerD");
    }

    [Fact]
    public void AwaitedPublishCompletesAfterLastHandler()
    {
        var ended = false;
        Publish().Coroutine();
        Assert.False(ended);
        NoteHandlerD.Gate.SetResult();

        Assert.True(ended);
        Assert.Equal(["D late"], heard);
        foreach (var name in "ABC")
        {
            framework.ExpectError($"event error: NoteHandler{name}");
        }

        async OrvTask Publish()
        {
            await EventSystem.Instance.PublishAsync(new Note { Text = "late" });
            ended = true;
        }
    }

    [Fact]
    public void PublishedObjectIsDisposedOnlyIfHandled()
    {
        EventSystem.Instance.PublishClass(new Heard());
        EventSystem.Instance.PublishClass(new Overheard());

        Assert.Equal(["handles", "disposed"], heard);
    }

    [Fact]
    public void EntityReportListsClassesWithSeveralEntities()
    {
        framework.Scene.AddChild<Maker>();
        framework.Scene.AddChild<Walker, string>("a");
        framework.Scene.AddChild<Walker, string>("b");

        Assert.Equal("not set parent type: \nnot set domain type: \nEntity Count: \n\tWalker: 2\n",
            EventSystem.Instance.ToString());
    }

    private struct Note
    {
        public string Text;
    }

    private struct Unheard;

    private sealed class Walker : Entity, IUpdate, IAwake<string>
    {
        public string Label { get; set; } = "";
    }

    private sealed class Maker : Entity, IUpdate
    {
        public Action? OnUpdate { get; set; }
    }

    private sealed class Unmarked : Entity;

    private sealed class Heard : DisposeObject
    {
        public override void Dispose() => heard.Add("disposed");
    }

    private sealed class Overheard : DisposeObject
    {
        public override void Dispose() => heard.Add("never");
    }

    private sealed class WalkerAwakeSystem : AwakeSystem<Walker, string>
    {
        protected override void Awake(Walker self, string label) => self.Label = label;
    }

    [ObjectSystem(Order = 1)]
    private sealed class AWalkerLastSystem : UpdateSystem<Walker>
    {
        protected override void Update(Walker self) => heard.Add($"{self.Label} last");
    }

    private sealed class WalkerUpdate2System : UpdateSystem<Walker>
    {
        protected override void Update(Walker self) => heard.Add($"{self.Label} second");
    }

    private sealed class WalkerUpdate1System : UpdateSystem<Walker>
    {
        protected override void Update(Walker self)
        {
            heard.Add($"{self.Label} fails");
            throw new InvalidOperationException("first step");
        }
    }

    private sealed class MakerUpdateSystem : UpdateSystem<Maker>
    {
        protected override void Update(Maker self) => self.OnUpdate?.Invoke();
    }

    private sealed class UnmarkedUpdateSystem : UpdateSystem<Unmarked>
    {
        protected override void Update(Unmarked self) => heard.Add("unmarked");
    }

    private sealed class NoteHandlerC : AEvent<Note>
    {
        protected override void Run(Note a) => heard.Add($"C {a.Text}");
    }

    private sealed class NoteHandlerA : AEvent<Note>
    {
        protected override void Run(Note a) => heard.Add($"A {a.Text}");
    }

    private sealed class NoteHandlerB : AEvent<Note>
    {
        protected override void Run(Note a) => throw new InvalidOperationException("handler B");
    }

    private sealed class NoteHandlerD : AEventAsync<Note>
    {
        public static OrvTask Gate { get; } = OrvTask.Create(false);

        protected override async OrvTask Run(Note a)
        {
            await Gate;
            heard.Add($"D {a.Text}");
        }
    }

    private sealed class HeardHandler : AEventClass<Heard>
    {
        protected override void Run(object a) => heard.Add("handles");
    }
}
