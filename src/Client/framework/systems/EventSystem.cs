using System.Reflection;

namespace Orv;

/// <summary>
/// The registry of the running framework: it finds the system and handler classes, knows the live entities, runs their
/// systems, and delivers events. What a system or handler throws is logged, and the next one runs. Main thread only.
/// </summary>
public sealed partial class EventSystem : IDisposable
{
    private static EventSystem? instance;

    private readonly Dictionary<string, Assembly> modules = [];
    private readonly Dictionary<string, Type> allTypes = [];
    private Func<IEnumerable<Type>> classes = static () => [];
    private readonly UnOrderMultiMap<Type, Type> types = [];

    private EventSystem()
    {
    }

    /// <summary>The registry; after a disposal the next use makes a new, empty one.</summary>
    public static EventSystem Instance => instance ??= new EventSystem();

    /// <summary>
    /// Takes these classes in place of all known ones. Several systems or handlers for one thing run by the
    /// <see cref="BaseAttribute.Order"/> of their marks, then by name. Entities stay registered.
    /// </summary>
    public void Add(IReadOnlyCollection<Type> classes) => Use(classes, () => classes);

    /// <summary>Adds a code module to those given this way before, and takes the classes of them all.</summary>
    public void Add(Assembly module)
    {
        modules[module.GetName().Name!] = module;
        Use([.. modules.Values]);
    }

    /// <summary>Takes the classes of these modules in place of all known ones.</summary>
    internal void Use(IReadOnlyCollection<Assembly> modules) =>
        Use(ClassScan.ListIn(modules), () => modules.SelectMany(static one => one.GetTypes()));

    /// <param name="marked">Those that may carry marks.</param>
    /// <param name="all">Gives them all, for whoever asks for them by name.</param>
    private void Use(IEnumerable<Type> marked, Func<IEnumerable<Type>> all)
    {
        classes = all;
        allTypes.Clear();
        types.Clear();
        foreach (var (type, marks) in ClassScan.Marked(marked))
        {
            foreach (var mark in marks)
            {
                types.Add(mark, type);
            }
        }

        UseSystems(Make<ISystemType>(typeof(ObjectSystemAttribute)));
        UseHandlers(Make<IEvent>(typeof(EventAttribute)));
    }

    /// <summary>The concrete classes that carry the mark, in running order.</summary>
    public List<Type> GetTypes(Type attribute) => types[attribute];

    /// <summary>All known classes by full name.</summary>
    public Dictionary<string, Type> GetTypes()
    {
        if (allTypes.Count == 0)
        {
            foreach (var type in classes())
            {
                allTypes[type.FullName!] = type;
            }
        }

        return allTypes;
    }

    /// <summary>The class of that full name; fails when there is none.</summary>
    public Type GetType(string fullName) => GetTypes()[fullName];

    public void Dispose() => instance = null;

    private IEnumerable<T> Make<T>(Type attribute) => types[attribute].Select(Activator.CreateInstance).OfType<T>();
}
