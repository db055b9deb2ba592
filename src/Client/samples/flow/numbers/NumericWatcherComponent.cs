using System.Reflection;
using Orv.EventType;

namespace Orv;

/// <summary>
/// Knows who watches which number; one stands in the process scene of the sample game. A class has one watcher for each
/// of its marks.
/// </summary>
public sealed class NumericWatcherComponent : Entity, IAwake, ILoad
{
    private Dictionary<int, List<INumericWatcher>> allWatchers = [];

    /// <summary>The last one made.</summary>
    public static NumericWatcherComponent? Instance { get; internal set; }

    /// <summary>Finds the watchers anew.</summary>
    public void Load()
    {
        allWatchers = [];
        foreach (var type in Game.EventSystem.GetTypes(typeof(NumericWatcherAttribute)))
        {
            foreach (var mark in type.GetCustomAttributes<NumericWatcherAttribute>(inherit: false))
            {
                var watcher = (INumericWatcher)Activator.CreateInstance(type)!;
                if (!allWatchers.TryGetValue(mark.NumericType, out var watchers))
                {
                    allWatchers.Add(mark.NumericType, watchers = []);
                }

                watchers.Add(watcher);
            }
        }
    }

    /// <summary>Tells those who watch the number. One that fails keeps it from those behind.</summary>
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
