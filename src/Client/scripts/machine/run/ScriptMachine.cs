using System.Text;

namespace FleetClient;

/// <summary>
/// Lua virtual machine that runs all scripts. Main thread only. Script errors are thrown as
/// <see cref="ScriptException"/>. If the machine is disposed during a call, it closes after the call has returned.
/// </summary>
internal sealed partial class ScriptMachine : IDisposable
{
    private const int MaxLoggedErrors = 1000;

    /// <summary>Maximum memory of all scripts together, in bytes.</summary>
    private const long MaxMemory = 512L * 1024 * 1024;

    /// <summary>Chunk name of the machine's own Lua files.</summary>
    public const string BuiltInChunkName = "client";

    /// <summary>
    /// All machines. Each Lua state stores its index here, because native callbacks receive only the state.
    /// </summary>
    private static readonly List<ScriptMachine?> machines = [];

    private readonly HashSet<string> loggedErrors = [];
    private readonly int machineIndex;
    private readonly int errorHandler;
    private int callDepth;

    /// <summary>Creates a virtual machine, ready to run scripts.</summary>
    /// <param name="maxNativeSteps">
    /// Maximum number of steps for Lua's own pattern functions, which are fast but can't be stopped. If a search may need
    /// more, <see cref="ScriptPattern"/> is used instead.
    /// </param>
    public ScriptMachine(int maxNativeSteps = 1_000_000)
    {
        State = Lua.NewState();
        machineIndex = machines.IndexOf(null) is >= 0 and var freeIndex ? freeIndex : machines.Count;
        if (machineIndex == machines.Count)
        {
            machines.Add(null);
        }

        machines[machineIndex] = this;
        Lua.GetMachineIndex(State) = machineIndex;
        Memory = new ScriptAllocator(State, MaxMemory);
        ScriptFunctions.PushErrorHandler(State);
        errorHandler = Lua.Ref(State, Lua.Registry);
        References = new ScriptReferences(this);
        Objects = new ScriptObjects(this);
        Classes = new ScriptClasses(this);
        Budget = new ScriptBudget(this);
        Open(maxNativeSteps);
        Budget.InstallHook(State);
    }

    public nint State { get; }

    public bool IsDisposed { get; private set; }

    /// <summary>Number of calls from C# to Lua, without nested calls.</summary>
    public long Calls { get; private set; }

    /// <summary>C# exception that is being raised in a script.</summary>
    public Exception? Failure { get; set; }

    public ScriptNames Names { get; } = new();

    public ScriptReferences References { get; }

    public ScriptObjects Objects { get; }

    public ScriptClasses Classes { get; }

    public ScriptBudget Budget { get; }

    public ScriptAllocator Memory { get; }

    /// <summary>
    /// Loads a module: returns its source and its name for error messages. If the source is null, the name contains the
    /// reason.
    /// </summary>
    public Func<string, (byte[]? Text, string Name)> Read { get; init; } = static _ => (null, "there are no files");

    /// <summary>Receives the output of "print".</summary>
    public Action<string> OnPrint { get; init; } = Logger.Log;

    public static ScriptMachine FromState(nint state) => machines[Lua.GetMachineIndex(state)]!;

    /// <summary>Runs source text as a script.</summary>
    /// <param name="name">Chunk name for error messages: "@" and a file name, or "=" and any text.</param>
    /// <param name="argument">Argument that the script receives in "...".</param>
    /// <exception cref="ScriptException">The text isn't valid Lua, or the script failed.</exception>
    public void Run(ReadOnlySpan<byte> text, string name, ScriptTable? argument = null)
    {
        var stackBase = Enter();
        try
        {
            var isLoaded = Lua.Load(State, text, name);
            if (isLoaded)
            {
                ScriptMarshaller<ScriptTable?>.Default.Push(State, argument);
            }

            if (!isLoaded || !Lua.PCall(State, 1, 0, stackBase))
            {
                throw PopError(State);
            }
        }
        finally
        {
            Leave(stackBase);
        }
    }

    /// <summary>Compiles source text to a function.</summary>
    /// <exception cref="ScriptException">The text isn't valid Lua.</exception>
    public ScriptFunction Compile(string text, string name)
    {
        var stackBase = Enter();
        try
        {
            return Lua.Load(State, Encoding.UTF8.GetBytes(text), $"={name}")
                ? References.ReadFunction(State, stackBase + 1)
                : throw PopError(State);
        }
        finally
        {
            Leave(stackBase);
        }
    }

    /// <summary>Logs a script error. Each message is logged only once.</summary>
    public void LogOnce(ScriptException error)
    {
        if (loggedErrors.Count < MaxLoggedErrors && loggedErrors.Add(error.Message))
        {
            Logger.LogErrorUnlimited(error.Message);
        }
    }

    /// <summary>Releases values that either side no longer uses. Call every frame.</summary>
    public void ReleaseUnused()
    {
        References.ReleaseUnused();
        Objects.ReleaseDestroyed();
    }

    /// <summary>
    /// Releases unused values and runs a full garbage collection. Lua alone would delay this, because it doesn't know
    /// how much C# memory a small value holds, such as a closed panel.
    /// </summary>
    public void Clear()
    {
        ReleaseUnused();
        _ = Lua.Gc(State, Lua.Collect);
    }

    public void Dispose()
    {
        IsDisposed = true;
        if (callDepth == 0 && machines[machineIndex] == this)
        {
            Lua.Close(State);
            Memory.Dispose();
            machines[machineIndex] = null;
        }
    }

    /// <summary>Starts a call and pushes the error handler. Returns its stack index.</summary>
    internal int Enter()
    {
        if (callDepth++ == 0)
        {
            Calls++;
        }

        _ = Lua.CheckStack(State, 20);
        Lua.RawGetAt(State, Lua.Registry, errorHandler);
        return Lua.GetTop(State);
    }

    internal void Leave(int stackBase)
    {
        Lua.SetTop(State, stackBase - 1);
        if (--callDepth > 0)
        {
            return;
        }

        if (Budget.StopReason is not null || Memory.LimitError is not null)
        {
            Memory.ClearLimitError();
            Budget.ClearStop();
            _ = Lua.Gc(State, Lua.Collect);
        }

        if (IsDisposed)
        {
            Dispose();
        }
    }

    /// <summary>Pops the error of a failed call from the stack.</summary>
    internal ScriptException PopError(nint state)
    {
        var text = Lua.Type(state, -1) == LuaType.Text
            ? Lua.Text(state, -1)
            : $"A script failed with a {Lua.Type(state, -1)} instead of an error message.";
        Lua.Pop(state);
        var innerException = Failure is { } failure && text.EndsWith(failure.Message, StringComparison.Ordinal) ? failure : null;
        return new ScriptException(Budget.StopReason ?? Memory.LimitError ?? text, innerException) { HasPosition = true };
    }

    /// <summary>Calls the function below its arguments on any state of the machine. Leaves one result on the stack.</summary>
    /// <exception cref="ScriptException">The function failed.</exception>
    internal void Call(nint state, int arguments)
    {
        var functionIndex = Lua.GetTop(state) - arguments;
        Lua.RawGetAt(state, Lua.Registry, errorHandler);
        Lua.Rotate(state, functionIndex, 1);
        if (!Lua.PCall(state, arguments, 1, functionIndex))
        {
            throw PopError(state);
        }

        Lua.Rotate(state, functionIndex, -1);
        Lua.Pop(state);
    }

    /// <summary>Creates a table with weak keys ("k") or values ("v") and returns its registry reference.</summary>
    internal int CreateWeakTable(ReadOnlySpan<byte> mode)
    {
        Lua.NewTable(State, 0, 0);
        Lua.NewTable(State, 0, 1);
        Lua.Push(State, "__mode"u8);
        Lua.Push(State, mode);
        Lua.RawSet(State, -3);
        _ = Lua.SetMetatable(State, -2);
        return Lua.Ref(State, Lua.Registry);
    }
}
