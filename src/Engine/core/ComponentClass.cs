using System.Collections.Concurrent;
using System.Reflection;

namespace FleetEngine;

[Flags]
internal enum FrameCallbackKinds : byte
{
    None = 0,
    Frame = 1,
    Late = 2,
    Physics = 4,
    Picture = 8,
}

/// <summary>Cached reflection data of a component class. Thread-safe.</summary>
internal sealed class ComponentClass
{
    private static readonly ConcurrentDictionary<Type, ComponentClass> classesByType = [];

    private readonly Lazy<ComponentCopier> copier;

    private ComponentClass(Type type)
    {
        copier = new Lazy<ComponentCopier>(() => new ComponentCopier(type));
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? 0;
        Callbacks = (typeof(IFrameUpdate).IsAssignableFrom(type) ? FrameCallbackKinds.Frame : 0)
            | (typeof(ILateUpdate).IsAssignableFrom(type) ? FrameCallbackKinds.Late : 0)
            | (typeof(IPhysicsUpdate).IsAssignableFrom(type) ? FrameCallbackKinds.Physics : 0)
            | (typeof(ICameraRendered).IsAssignableFrom(type) ? FrameCallbackKinds.Picture : 0);
        HasCallbacks =
            Callbacks != 0 || type.GetMethod(Component.OnStartedName, BindingFlags.Instance | BindingFlags.NonPublic, [])!
            .DeclaringType != typeof(Component);
    }

    public int Order { get; }

    public FrameCallbackKinds Callbacks { get; }

    /// <summary>True if the class has frame callbacks or overrides OnStarted. Most classes have neither.</summary>
    public bool HasCallbacks { get; }

    public ComponentCopier Copier => copier.Value;

    public static ComponentClass Get(Type type) => classesByType.GetOrAdd(type, static type => new ComponentClass(type));

    /// <summary>
    /// Compiles the copy functions of these component classes ahead, so that the first copy isn't slow. Ignores names of
    /// other classes.
    /// </summary>
    public static void PrepareCopiers(IEnumerable<string> names)
    {
        foreach (var name in names)
        {
            if (ObjectTypes.FindType(name) is { IsAbstract: false } type && type.IsSubclassOf(typeof(Component)))
            {
                _ = Get(type).Copier;
            }
        }
    }
}
