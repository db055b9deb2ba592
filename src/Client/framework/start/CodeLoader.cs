using System.Reflection;
using System.Runtime.Loader;

namespace Orv;

/// <summary>
/// Finds the client's classes, starts the framework and holds the update callbacks that the application calls.
/// </summary>
public sealed class CodeLoader : IDisposable
{
    private Assembly[] assemblies = [];

    private CodeLoader()
    {
    }

    public static CodeLoader Instance { get; } = new();

    /// <summary>Raised when the framework shuts down. Use it to reset data that is kept across battles.</summary>
    public event Action? Disposing;

    /// <summary>Update callback of the framework, called once per frame.</summary>
    public Action? Update { get; set; }

    /// <summary>Logic update callback of the framework, called once per logic step.</summary>
    public Action? FixedUpdate { get; set; }

    /// <summary>Late update callback of the framework, called once per frame after all updates.</summary>
    public Action? LateUpdate { get; set; }

    public Action? OnApplicationQuit { get; set; }

    public CodeMode CodeMode { get; set; }

    /// <summary>
    /// Reads the attributes of all classes in advance, which is the slowest part of the startup. Thread-safe.
    /// </summary>
    public static void Prepare()
    {
        foreach (var type in ClassScanner.FindCandidates(FindClientAssemblies()))
        {
            ClassScanner.GetAttributes(type);
        }
    }

    /// <summary>
    /// Starts the framework with the systems and handlers of all assemblies whose name contains that of the client.
    /// </summary>
    public void Start(bool isSkillTest)
    {
        assemblies = FindClientAssemblies();
        Entry.Start(isSkillTest);
    }

    public Type[] GetTypes() => [.. assemblies.SelectMany(static assembly => assembly.GetTypes())];

    /// <summary>Assemblies that are searched for systems and handlers.</summary>
    internal IReadOnlyCollection<Assembly> Assemblies => assemblies;

    public void Dispose()
    {
        Update = null;
        FixedUpdate = null;
        LateUpdate = null;
        OnApplicationQuit = null;
        Disposing?.Invoke();
    }

    private static Assembly[] FindClientAssemblies()
    {
        var clientName = typeof(CodeLoader).Assembly.GetName().Name!;
        return [.. AssemblyLoadContext.GetLoadContext(typeof(CodeLoader).Assembly)!.Assemblies
            .Where(assembly => assembly.FullName!.Contains(clientName, StringComparison.OrdinalIgnoreCase))];
    }
}
