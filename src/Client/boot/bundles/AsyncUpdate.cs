using FleetEngine;

namespace vorpack;

/// <summary>Callback that runs every frame until a condition is met. Instances are pooled.</summary>
public sealed class AsyncUpdate
{
    public Action? completed;

    public Func<bool>? isDone;

    public Action? updated;

    public bool running;

    public static Queue<AsyncUpdate> Unused { get; } = [];

    public static List<AsyncUpdate> Progressing { get; } = [];

    /// <summary>Starts a callback that runs every frame until a condition is met.</summary>
    /// <param name="onCompleted">Called once at the end.</param>
    /// <param name="onUpdate">Called every frame, including the last.</param>
    /// <param name="isDone">Checked every frame. Null ends it in the next frame.</param>
    public static AsyncUpdate RunAsync(Action? onCompleted, Action? onUpdate = null, Func<bool>? isDone = null)
    {
        var update = Unused.TryDequeue(out var pooledUpdate) ? pooledUpdate : new AsyncUpdate();
        (update.completed, update.updated, update.isDone) = (onCompleted, onUpdate, isDone ?? (static () => true));
        update.Run();
        return update;
    }

    public void Run()
    {
        running = true;
        if (!Progressing.Contains(this))
        {
            Progressing.Add(this);
        }
    }

    /// <summary>Stops the updates without calling <see cref="completed"/>.</summary>
    public void Stop() => (completed, updated, isDone, running) = (null, null, null, false);

    public void Cancel() => Stop();

    internal static void UpdateAll()
    {
        for (var i = 0; i < Progressing.Count; i++)
        {
            var update = Progressing[i];
            if (update.running)
            {
                Call(update.updated);
                if (update.isDone?.Invoke() == false)
                {
                    continue;
                }

                Call(update.completed);
            }

            if (!Progressing.Remove(update))
            {
                // A callback has shut down the library and cleared the list.
                return;
            }

            i--;
            update.Stop();
            Unused.Enqueue(update);
            if (Updater.busy)
            {
                return;
            }
        }
    }

    internal static void ClearAll()
    {
        Unused.Clear();
        Progressing.Clear();
    }

    private static void Call(Action? callback)
    {
        if (callback is not null)
        {
            EngineHost.RunAndLogErrors(callback);
        }
    }
}
