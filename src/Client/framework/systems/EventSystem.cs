using System.Reflection;

namespace Orv;

/// <summary>
/// Core of the framework: finds system and handler classes, keeps a list of all entities, runs their systems and publishes
/// events. Exceptions of systems and handlers are logged, and the next one runs. Main thread only.
/// </summary>
public sealed partial class EventSystem : IDisposable
{
    private static EventSystem? instance;

    private readonly Dictionary<string, Assembly> assemblies = [];
    private readonly Dictionary<string, Type> typesByName = [];
    private Func<IEnumerable<Type>> getKnownClasses = static () => [];
    private readonly UnOrderMultiMap<Type, Type> typesByAttribute = [];

    private EventSystem()
    {
    }

    /// <summary>The current instance. A new, empty one is created after disposal.</summary>
    public static EventSystem Instance => instance ??= new EventSystem();

    /// <summary>
    /// Replaces all known classes. If there are several systems or handlers for the same thing, they run in the
    /// <see cref="BaseAttribute.Order"/> of their attributes, then by name. Entities stay registered.
    /// </summary>
    public void Add(IReadOnlyCollection<Type> classes) => LoadClasses(classes, () => classes);

    /// <summary>Adds an assembly to those added before, and reloads the classes of all of them.</summary>
    public void Add(Assembly assembly)
    {
        assemblies[assembly.GetName().Name!] = assembly;
        LoadClasses([.. assemblies.Values]);
    }

    /// <summary>Replaces all known classes by those of these assemblies.</summary>
    internal void LoadClasses(IReadOnlyCollection<Assembly> assemblies) =>
        LoadClasses(ClassScanner.FindCandidates(assemblies), () => assemblies.SelectMany(static assembly => assembly.GetTypes()));

    /// <summary>Replaces all known classes and registers their systems and handlers.</summary>
    /// <param name="candidates">Classes that may have registration attributes.</param>
    /// <param name="getAllClasses">Returns all classes, for searches by name.</param>
    private void LoadClasses(IEnumerable<Type> candidates, Func<IEnumerable<Type>> getAllClasses)
    {
        getKnownClasses = getAllClasses;
        typesByName.Clear();
        typesByAttribute.Clear();
        foreach (var (type, attributes) in ClassScanner.FindRegistered(candidates))
        {
            foreach (var attribute in attributes)
            {
                typesByAttribute.Add(attribute, type);
            }
        }

        RegisterSystems(CreateInstances<ISystemType>(typeof(ObjectSystemAttribute)));
        RegisterHandlers(CreateInstances<IEvent>(typeof(EventAttribute)));
    }

    /// <summary>Non-abstract classes with this attribute, in the order in which they run.</summary>
    public List<Type> GetTypes(Type attribute) => typesByAttribute[attribute];

    /// <summary>Returns all known classes by full name.</summary>
    public Dictionary<string, Type> GetTypes()
    {
        if (typesByName.Count == 0)
        {
            foreach (var type in getKnownClasses())
            {
                typesByName[type.FullName!] = type;
            }
        }

        return typesByName;
    }

    /// <summary>Finds a class by its full name. Throws if it doesn't exist.</summary>
    public Type GetType(string fullName) => GetTypes()[fullName];

    public void Dispose() => instance = null;

    private IEnumerable<T> CreateInstances<T>(Type attribute) =>
        typesByAttribute[attribute].Select(Activator.CreateInstance).OfType<T>();
}
