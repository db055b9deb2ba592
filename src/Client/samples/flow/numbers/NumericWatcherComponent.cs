using System.Reflection;
using Orv.EventType;

namespace Orv;

/// <summary>
/// Registry of the watchers of numeric values. Component of the sample game's process scene. A class with several attributes
/// gets one instance for each.
/// </summary>
public sealed class NumericWatcherComponent : Entity, IAwake, ILoad
{
    private Dictionary<int, List<INumericWatcher>> allWatchers = [];

    /// <summary>The registry in use: the instance created last.</summary>
    public static NumericWatcherComponent? Instance { get; internal set; }

    /// <summary>Finds all watcher classes again, after the code was reloaded.</summary>
    public void Load()
    {
        allWatchers = [];
        foreach (var type in Game.EventSystem.GetTypes(typeof(NumericWatcherAttribute)))
        {
            foreach (var attribute in type.GetCustomAttributes<NumericWatcherAttribute>(inherit: false))
            {
                var watcher = (INumericWatcher)Activator.CreateInstance(type)!;
                if (!allWatchers.TryGetValue(attribute.NumericType, out var watchers))
                {
                    allWatchers.Add(attribute.NumericType, watchers = []);
                }

                watchers.Add(watcher);
            }
        }
    }

    /// <summary>Calls the watchers of a value. An exception in one watcher skips the remaining ones.</summary>
    public void Run(NumbericChange args)
    {
        if (allWatchers.TryGetValue(args.NumericType, out var watchers))
        {
            foreach (var watcher in watchers)
            {
                watcher.Run(args);
            }
        }
    }
}

public sealed class NumericWatcherComponentAwakeSystem : AwakeSystem<NumericWatcherComponent>
{
    protected override void Awake(NumericWatcherComponent self)
    {
        NumericWatcherComponent.Instance = self;
        self.Load();
    }
}

public sealed class NumericWatcherComponentLoadSystem : LoadSystem<NumericWatcherComponent>
{
    protected override void Load(NumericWatcherComponent self) => self.Load();
}
