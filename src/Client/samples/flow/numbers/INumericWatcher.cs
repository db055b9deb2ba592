using Orv.EventType;

namespace Orv;

/// <summary>Called when one of the values named by its <see cref="NumericWatcherAttribute"/> changes.</summary>
public interface INumericWatcher
{
    void Run(NumbericChange args);
}
