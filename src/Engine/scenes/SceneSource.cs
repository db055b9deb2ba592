namespace FleetEngine;

/// <summary>
/// A scene that can be loaded. <paramref name="Build"/> creates its objects; they land in the new scene.
/// </summary>
public sealed record SceneSource(string Name, string Path, Action Build);
