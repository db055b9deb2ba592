using System.Reflection;
using System.Runtime.Loader;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// Load context with a second copy of the program's assemblies and therefore separate singletons, so that another battle can
/// run beside the player's own. Only .NET types are shared between contexts, so calls pass numbers and bytes.
/// </summary>
internal sealed class IsolatedLoadContext() : AssemblyLoadContext(nameof(IsolatedLoadContext))
{
    /// <summary>Milliseconds to wait at exit until a context has deleted its files.</summary>
    public const int MaxUnloadTime = 1000;

    private static readonly string folder = Path.GetDirectoryName(typeof(IsolatedLoadContext).Assembly.Location)!;

    /// <summary>Returns a static method of one of our types as it exists in this context.</summary>
    public T FindMethod<T>(Type type, string method)
        where T : Delegate => LoadFromAssemblyPath(type.Assembly.Location).GetType(type.FullName!, throwOnError: true)!
            .GetMethod(method, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.CreateDelegate<T>();

    /// <summary>Called inside the context: forwards its log lines, and whether they are errors.</summary>
    public static void ForwardLog(Action<bool, string> onLogLine)
    {
        EngineLog.WritesToConsole = false;
        EngineLog.MessageWritten += (level, line) => onLogLine(level == LogLevel.Error, line);
    }

    /// <summary>Returns a callback that writes log lines of another context to this one's log.</summary>
    public static Action<bool, string> CreateLogForwarder(string name) => (isError, line) =>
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
