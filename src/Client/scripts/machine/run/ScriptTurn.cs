namespace FleetClient;

/// <summary>
/// Whose turn it is. Within functions of the client Lua must never fail, as its errors jump over frames of this program;
/// so <see cref="ScriptMemory"/> limits the scripts alone. Main thread.
/// </summary>
internal static unsafe class ScriptTurn
{
    public static bool IsScripts { get; set; }

    /// <summary>Does the work of a function that scripts call, and gives them its errors.</summary>
    public static int Run(nint state, delegate*<nint, int> work)
    {
        IsScripts = false;
        try
        {
            return work(state);
        }
        catch (Exception error)
        {
            return ScriptFailure.Raise(state, error);
        }
        finally
        {
            IsScripts = true;
        }
    }
}
