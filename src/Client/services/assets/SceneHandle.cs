using FleetEngine;

namespace FleetClient;

/// <summary>A scene that is loaded or on its way.</summary>
public sealed class SceneHandle(string path, SceneLoad? load) : LoadHandle(path)
{
    public override bool isDone => load is not { IsDone: false };

    public override float progress => load?.Progress ?? 1f;
}
