/*
 * Keeps each root's RootScene and this list in step, so that a root belongs to one scene at most
 * and leaves the old one before it joins another.
 */
namespace FleetEngine;

/// <summary>A loaded scene: an ordered list of root objects that are unloaded together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> roots = [];

    internal Scene(string name, string path)
    {
        Name = name;
        Path = path;
    }

    public string Name { get; }

    public string Path { get; }

    /// <summary>False after the scene has been unloaded.</summary>
    public bool IsValid { get; internal set; } = true;

    public IReadOnlyList<SceneObject> Roots => roots;

    internal void AddRoot(SceneObject root)
    {
        if (root.RootScene != this)
        {
            root.RootScene?.Release(root);
            root.RootScene = this;
            roots.Add(root);
        }
    }

    internal void Release(SceneObject root)
    {
        root.RootScene = null;
        roots.Remove(root);
    }

    internal int IndexOf(SceneObject root) => roots.IndexOf(root);

    internal void Move(SceneObject root, int index)
    {
        roots.Remove(root);
        // Clamped after the removal: with three roots, two remain, so index 5 becomes 2, the end.
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    internal void DestroyRoots()
    {
        // Takes the first root anew each time, and ends only if DestroyNow removes it from the
        // list.
        while (roots.Count > 0)
        {
            EngineObject.DestroyNow(roots[0]);
        }
    }
}
