using vorpack;

namespace Orv;

/// <summary>Stores the bundle library's updater. The update itself isn't implemented here.</summary>
public sealed class VorpackUpdater(Updater updater)
{
    public Updater Updater { get; } = updater;

    /// <summary>Returns a task that never completes: updates are downloaded at startup instead.</summary>
    public OrvTask StartUpdate() => OrvTask.Create(fromPool: true);
}
