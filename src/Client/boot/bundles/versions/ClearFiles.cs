namespace vorpack;

/// <summary>Deletes files one after another.</summary>
public sealed class ClearFiles(IEnumerable<string> paths) : Operation
{
    /// <summary>Told of every path before its file is deleted.</summary>
    public Action<ClearFiles, string>? updated;

    /// <summary>The paths to go.</summary>
    public Queue<string> files { get; } = new(paths);

    public int max { get; private set; }

    /// <summary>The number of files done.</summary>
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
