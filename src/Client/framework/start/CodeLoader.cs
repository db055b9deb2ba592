using System.Reflection;
using System.Runtime.Loader;

namespace Orv;

/// <summary>
/// Collects the client's classes, starts the framework on them, and holds the actions by which the application drives
/// it.
/// </summary>
public sealed class CodeLoader : IDisposable
{
    private Assembly[] modules = [];

    private CodeLoader()
    {
    }

    public static CodeLoader Instance { get; } = new();

    /// <summary>Told when the framework is let go of, for what stands on it or keeps data across battles.</summary>
    public event Action? Disposing;

    /// <summary>To call once a frame.</summary>
    public Action? Update { get; set; }

    /// <summary>To call once a logic step.</summary>
    public Action? FixedUpdate { get; set; }

    /// <summary>To call late in every frame.</summary>
    public Action? LateUpdate { get; set; }

    public Action? OnApplicationQuit { get; set; }

    public CodeMode CodeMode { get; set; }

    /// <summary>Reads the marks of all classes ahead; no other step of a start takes longer. Any thread.</summary>
    public static void Prepare()
    {
        foreach (var type in ClassScan.ListIn(FindModules()))
        {
            ClassScan.MarksOf(type);
        }
    }

    /// <summary>
    /// Starts the framework. The modules that bear the client's name are searched for systems and handlers.
    /// </summary>
    public void Start(bool isSkillTest)
    {
        modules = FindModules();
        Entry.Start(isSkillTest);
    }

    public Type[] GetTypes() => [.. modules.SelectMany(static module => module.GetTypes())];

    /// <summary>The code in which systems and handlers are looked for.</summary>
    internal IReadOnlyCollection<Assembly> Modules => modules;

    public void Dispose()
    {
        Update = null;
        FixedUpdate = null;
        LateUpdate = null;
        OnApplicationQuit = null;
        Disposing?.Invoke();
    }

    private static Assembly[] FindModules()
    {
        var client = typeof(CodeLoader).Assembly.GetName().Name!;
        return [.. AssemblyLoadContext.GetLoadContext(typeof(CodeLoader).Assembly)!.Assemblies
            .Where(module => module.FullName!.Contains(client, StringComparison.OrdinalIgnoreCase))];
    }
}
