using Orv.EventType;

namespace Orv;

/// <summary>Hears of every change to the numbers that its <see cref="NumericWatcherAttribute"/> marks name.</summary>
public interface INumericWatcher
{
    void Run(NumbericChange args);
}
