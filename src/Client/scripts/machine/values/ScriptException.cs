namespace FleetClient;

/// <summary>Error in a script, with its file and line, or a value of the wrong type.</summary>
public sealed class ScriptException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    /// <summary>True if the message already contains a script position.</summary>
    internal bool HasPosition { get; init; }
}
