using System.Reflection;

namespace Orv;

/// <summary>
/// Core of the framework: finds system and handler classes, keeps a list of all entities, runs their systems and publishes
/// events. Exceptions of systems and handlers are logged, and the next one runs. Main thread only.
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

    /// <summary>The current instance. A new, empty one is created after disposal.</summary>
    public static EventSystem Instance => instance ??= new EventSystem();

    /// <summary>
    /// Replaces all known classes. If there are several systems or handlers for the same thing, they run in the
    /// <see cref="BaseAttribute.Order"/> of their attributes, then by name. Entities stay registered.
    /// </summary>
    public void Add(IReadOnlyCollection<Type> classes) => Use(classes, () => classes);

    /// <summary>Adds an assembly to those added before, and reloads the classes of all of them.</summary>
    public void Add(Assembly module)
    {
        modules[module.GetName().Name!] = module;
        Use([.. modules.Values]);
    }

    /// <summary>Replaces all known classes by those of these assemblies.</summary>
    internal void Use(IReadOnlyCollection<Assembly> modules) =>
        Use(ClassScan.ListIn(modules), () => modules.SelectMany(static one => one.GetTypes()));

    /// <summary>Replaces all known classes and registers their systems and handlers.</summary>
    /// <param name="marked">Classes that may have registration attributes.</param>
    /// <param name="all">Returns all classes, for searches by name.</param>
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

    /// <summary>Non-abstract classes with this attribute, in the order in which they run.</summary>
    public List<Type> GetTypes(Type attribute) => types[attribute];

    /// <summary>Returns all known classes by full name.</summary>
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

    /// <summary>Finds a class by its full name. Throws if it doesn't exist.</summary>
    public Type GetType(string fullName) => GetTypes()[fullName];

    public void Dispose() => instance = null;

    private IEnumerable<T> Make<T>(Type attribute) => types[attribute].Select(Activator.CreateInstance).OfType<T>();
}
