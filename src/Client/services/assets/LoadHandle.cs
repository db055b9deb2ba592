using FleetEngine;

namespace FleetClient;

/// <summary>Something that is loaded or on its way; a routine can wait for it.</summary>
public abstract class LoadHandle(string path) : IWait
{
    public string pathOrURL { get; } = path;

    /// <summary>True after a failure as well.</summary>
    public virtual bool isDone { get; internal set; }

    /// <summary>0 to 1.</summary>
    public virtual float progress => isDone ? 1f : 0f;

    /// <summary>Gives back one reference.</summary>
    public void Release()
    {
    }

    bool IWait.Advance() => !isDone;
}
