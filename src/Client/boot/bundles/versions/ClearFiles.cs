namespace vorpack;

/// <summary>Deletes a list of files over several frames and reports the progress.</summary>
public sealed class ClearFiles(IEnumerable<string> paths) : Operation
{
    /// <summary>Raised before a file is deleted, with its path.</summary>
    public Action<ClearFiles, string>? updated;

    /// <summary>Paths of the files that are still to be deleted.</summary>
    public Queue<string> files { get; } = new(paths);

    public int max { get; private set; }

    /// <summary>Number of files deleted so far.</summary>
    public int id => max - files.Count;

    public override void Start()
    {
        base.Start();
        max = files.Count;
    }

    protected override void Update()
    {
        while (files.TryDequeue(out var path))
        {
            updated?.Invoke(this, path);
            File.Delete(path);
            progress = (float)id / max;
            if (Updater.busy)
            {
                return;
            }
        }

        Finish();
    }
}
