namespace FleetClient;

/// <summary>
/// A function of the scripts. Main thread. Once its machine has ended, calls do nothing. Parameters of offered methods
/// are better typed as delegates, which scripts' functions turn into by themselves.
/// </summary>
public sealed class ScriptFunction
{
    internal ScriptFunction()
    {
    }

    /// <summary>Calls it and gives all its results; null when its machine has ended.</summary>
    /// <exception cref="ScriptException">The script failed.</exception>
    public object?[]? Call(params ReadOnlySpan<object?> arguments) => null;
}
