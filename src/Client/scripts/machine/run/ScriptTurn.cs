using System.Runtime.CompilerServices;

namespace FleetClient;

/// <summary>
/// Records whether Lua or C# code is running. Lua must not raise errors inside C# functions, because they would jump over
/// managed stack frames. So <see cref="ScriptAllocator"/> refuses allocations only while a script is running. Main thread
/// only.
/// </summary>
internal static unsafe class ScriptTurn
{
    public static bool IsRunningScripts { get; set; }

    /// <summary>Runs a C# function called by a script. Raises exceptions as Lua errors.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Run(nint state, delegate*<nint, int> function)
    {
        IsRunningScripts = false;
        try
        {
            return function(state);
        }
        catch (Exception error)
        {
            return ScriptErrorRaiser.Raise(state, error);
        }
        finally
        {
            IsRunningScripts = true;
        }
    }
}
