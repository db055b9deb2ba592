using System.Text;

namespace FleetClient;

/// <summary>
/// One run of Lua, in which all scripts live together. Main thread. Errors of scripts leave calls as
/// <see cref="ScriptException"/>; what happens when the machine ends within such a call waits until that returns.
/// </summary>
internal sealed partial class ScriptMachine : IDisposable
{
    private const int MostComplaints = 1000;

    /// <summary>Bytes.</summary>
    private const long MostMemory = 512L * 1024 * 1024;

    /// <summary>What Lua calls the files that belong to the machine itself.</summary>
    public const string OwnFiles = "client";

    /// <summary>A state holds the place of its machine, as functions that Lua calls get nothing else.</summary>
    private static readonly List<ScriptMachine?> all = [];

    private readonly HashSet<string> complaints = [];
    private readonly int number;
    private readonly int recover;
    private int depth;

    /// <param name="quickSteps">
    /// Lua's own functions look for patterns where they are sure to need no more steps than these.
    /// </param>
    public ScriptMachine(int quickSteps = 1_000_000)
    {
        State = Lua.NewState();
        number = all.IndexOf(null) is >= 0 and var free ? free : all.Count;
        if (number == all.Count)
        {
            all.Add(null);
        }

        all[number] = this;
        Lua.Extra(State) = number;
        Memory = new ScriptMemory(State, MostMemory);
        ScriptFunctions.PushRecover(State);
        recover = Lua.Ref(State, Lua.Registry);
        References = new ScriptReferences(this);
        Objects = new ScriptObjects(this);
        Classes = new ScriptClasses(this);
        Budget = new ScriptBudget(this);
        Open(quickSteps);
        Budget.Watch(State);
    }

    public nint State { get; }

    public bool HasEnded { get; private set; }

    /// <summary>How many calls came from the client's side, not counting calls within calls.</summary>
    public long Calls { get; private set; }

    /// <summary>The client's own error that a script hears of next.</summary>
    public Exception? Failure { get; set; }

    public ScriptNames Names { get; } = new();

    public ScriptReferences References { get; }

    public ScriptObjects Objects { get; }

    public ScriptClasses Classes { get; }

    public ScriptBudget Budget { get; }

    public ScriptMemory Memory { get; }

    /// <summary>Finds a module's text and its name for error messages; without a text, why there is none.</summary>
    public Func<string, (byte[]? Text, string Name)> Read { get; init; } = static _ => (null, "there are no files");

    /// <summary>Takes what scripts print.</summary>
    public Action<string> Say { get; init; } = Logger.Log;

    public static ScriptMachine Of(nint state) => all[Lua.Extra(state)]!;

    /// <summary>Runs a text as a script.</summary>
    /// <param name="name">How errors call it: "@" and a file's name, or "=" and any words.</param>
    /// <param name="argument">What the script finds in "...".</param>
    /// <exception cref="ScriptException">It is no Lua, or it failed.</exception>
    public void Run(ReadOnlySpan<byte> text, string name, ScriptTable? argument = null)
    {
        var bottom = Enter();
        try
        {
            var isLoaded = Lua.Load(State, text, name);
            if (isLoaded)
            {
                ScriptMarshaller<ScriptTable?>.Of.Push(State, argument);
            }

            if (!isLoaded || !Lua.PCall(State, 1, 0, bottom))
            {
                throw TakeError(State);
            }
        }
        finally
        {
            Leave(bottom);
        }
    }

    /// <summary>Turns a text into a function that runs it.</summary>
    /// <exception cref="ScriptException">It is no Lua.</exception>
    public ScriptFunction Compile(string text, string name)
    {
        var bottom = Enter();
        try
        {
            return Lua.Load(State, Encoding.UTF8.GetBytes(text), $"={name}")
                ? References.ReadFunction(State, bottom + 1)
                : throw TakeError(State);
        }
        finally
        {
            Leave(bottom);
        }
    }

    /// <summary>Writes a script's error to the log, each only once.</summary>
    public void Complain(ScriptException error)
    {
        if (complaints.Count < MostComplaints && complaints.Add(error.Message))
        {
            Logger.LogErrorUnlimited(error.Message);
        }
    }

    /// <summary>Lets go of what either side has dropped; once a frame.</summary>
    public void Tidy()
    {
        References.Tidy();
        Objects.Tidy();
    }

    /// <summary>
    /// Also collects what scripts have dropped. Lua doesn't see how much hangs on a small value, such as a closed panel on
    /// its container, and would take its time.
    /// </summary>
    public void Clear()
    {
        Tidy();
        Lua.Gc(State, Lua.Collect);
    }

    public void Dispose()
    {
        HasEnded = true;
        if (depth == 0 && all[number] == this)
        {
            Lua.Close(State);
            Memory.Dispose();
            all[number] = null;
        }
    }

    /// <summary>Begins a call; gives the place on the stack of the function that errors pass first.</summary>
    internal int Enter()
    {
        if (depth++ == 0)
        {
            Calls++;
        }

        _ = Lua.CheckStack(State, 20);
        Lua.RawGetAt(State, Lua.Registry, recover);
        return Lua.GetTop(State);
    }

    internal void Leave(int bottom)
    {
        Lua.SetTop(State, bottom - 1);
        if (--depth > 0)
        {
            return;
        }

        if (Budget.Stopped is not null || Memory.Refusal is not null)
        {
            Memory.Forgive();
            Budget.Forgive();
            Lua.Gc(State, Lua.Collect);
        }

        if (HasEnded)
        {
            Dispose();
        }
    }

    /// <summary>Takes the error of a failed call off the stack.</summary>
    internal ScriptException TakeError(nint state)
    {
        var text = Lua.Type(state, -1) == LuaType.Text
            ? Lua.Text(state, -1)
            : $"A script failed with a {Lua.Type(state, -1)} in place of a message.";
        Lua.Pop(state);
        var cause = Failure is { } failure && text.EndsWith(failure.Message, StringComparison.Ordinal) ? failure : null;
        return new ScriptException(Budget.Stopped ?? Memory.Refusal ?? text, cause) { HasPlace = true };
    }

    /// <summary>Calls what lies below its arguments on any state of the machine, and leaves its one result.</summary>
    /// <exception cref="ScriptException">It failed.</exception>
    internal void Call(nint state, int arguments)
    {
        var place = Lua.GetTop(state) - arguments;
        Lua.RawGetAt(state, Lua.Registry, recover);
        Lua.Rotate(state, place, 1);
        if (!Lua.PCall(state, arguments, 1, place))
        {
            throw TakeError(state);
        }

        Lua.Rotate(state, place, -1);
        Lua.Pop(state);
    }

    /// <summary>A table in the registry that keeps neither its keys ("k") nor its values ("v") alive.</summary>
    internal int NewWeakTable(ReadOnlySpan<byte> mode)
    {
        Lua.NewTable(State, 0, 0);
        Lua.NewTable(State, 0, 1);
        Lua.Push(State, "__mode"u8);
        Lua.Push(State, mode);
        Lua.RawSet(State, -3);
        Lua.SetMetatable(State, -2);
        return Lua.Ref(State, Lua.Registry);
    }
}
