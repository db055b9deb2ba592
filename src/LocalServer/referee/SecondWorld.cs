using System.Reflection;
using System.Runtime.Loader;

namespace FleetClient.LocalServer;

/// <summary>
/// Everything of this program once more, with singletons of its own: a battle can run in it while the player's own runs
/// beside it. Only what .NET itself brings along is shared, so both sides talk in numbers and bytes.
/// </summary>
internal sealed class SecondWorld() : AssemblyLoadContext(nameof(SecondWorld))
{
    private static readonly string folder = Path.GetDirectoryName(typeof(SecondWorld).Assembly.Location)!;

    /// <summary>A static method of a type of ours, as it is in the other world.</summary>
    public T Find<T>(Type type, string method)
        where T : Delegate => LoadFromAssemblyPath(type.Assembly.Location).GetType(type.FullName!, throwOnError: true)!
            .GetMethod(method, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.CreateDelegate<T>();

    protected override Assembly? Load(AssemblyName assemblyName)
    {
        var file = Path.Combine(folder, assemblyName.Name + ".dll");
        return File.Exists(file) ? LoadFromAssemblyPath(file) : null;
    }
}
