/*
 * Forwards each published NumbericChange to the registry, which picks the watchers by NumericType;
 * without a registry it throws, so changes aren't lost silently.
 */
using Orv.EventType;

namespace Orv;

/// <summary>Passes changes of numeric values to their watchers.</summary>
public sealed class NumericChangeEventAsyncNotifyWatcher : AEventClass<NumbericChange>
{
    protected override void Run(object a)
    {
        var watchers = NumericWatcherComponent.Instance
            ?? throw new InvalidOperationException("An attribute has changed, but there is no NumericWatcherComponent.");
        watchers.Run((NumbericChange)a);
    }
}
