namespace FleetClient;

/// <summary>An error in a script, with its file and line, or a value that is not what was asked for.</summary>
public sealed class ScriptException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>The message names a place in a script already.</summary>
    internal bool HasPlace { get; init; }
}
