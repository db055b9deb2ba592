using System.Reflection;
using System.Runtime.Loader;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Everything of this program once more, with singletons of its own: a battle can run in it while the player's own runs
/// beside it. Only what .NET itself brings along is shared, so both sides talk in numbers and bytes.
/// </summary>
internal sealed class IsolatedLoadContext() : AssemblyLoadContext(nameof(IsolatedLoadContext))
{
    /// <summary>Milliseconds that a closing program waits for such a world to take its files away.</summary>
    public const int LongestEnd = 1000;

    private static readonly string folder = Path.GetDirectoryName(typeof(IsolatedLoadContext).Assembly.Location)!;

    /// <summary>A static method of a type of ours, as it is in the other world.</summary>
    public T Find<T>(Type type, string method)
        where T : Delegate => LoadFromAssemblyPath(type.Assembly.Location).GetType(type.FullName!, throwOnError: true)!
            .GetMethod(method, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.CreateDelegate<T>();

    /// <summary>Called in the other world: hands the lines of its log out, and whether they tell of errors.</summary>
    public static void Log(Action<bool, string> log)
    {
        EngineLog.ToConsole = false;
        EngineLog.Written += (level, line) => log(level == LogLevel.Error, line);
    }

    /// <summary>Takes such lines into the log of this world.</summary>
    public static Action<bool, string> LogFor(string name) => (isError, line) =>
    {
        if (isError)
        {
            EngineLog.Error($"{name}: {line}");
        }
        else
        {
            EngineLog.Info($"{name}: {line}");
        }
    };

    protected override Assembly? Load(AssemblyName assemblyName)
    {
        var file = Path.Combine(folder, assemblyName.Name + ".dll");
        return File.Exists(file) ? LoadFromAssemblyPath(file) : null;
    }
}
