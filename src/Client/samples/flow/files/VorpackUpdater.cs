using vorpack;

namespace Orv;

/// <summary>Holds the driver of the bundle library for an update of its own, which nothing carries out.</summary>
public sealed class VorpackUpdater(Updater updater)
{
    public Updater Updater { get; } = updater;

    /// <summary>A task that nobody completes: updates are the work of the start.</summary>
    public OrvTask StartUpdate() => OrvTask.Create(fromPool: true);
}
