namespace FleetEngine;

/// <summary>A loadable scene. <paramref name="Build"/> creates its objects, which are added to the new scene.</summary>
public sealed record SceneSource(string Name, string Path, Action Build);
