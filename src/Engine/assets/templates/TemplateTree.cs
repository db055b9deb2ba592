namespace FleetEngine;

/// <summary>
/// Index of the objects of a template or scene while it is being read. Resolves references between them.
/// </summary>
/// <param name="isScene">True if there are several roots, so that absolute paths begin with the name of a root.</param>
internal sealed class TemplateTree(bool isScene)
{
    private readonly Dictionary<string, SceneObject> objectsById = [];

    public List<SceneObject> Roots { get; } = [];

    /// <summary>True for a reference within the tree. All other strings name assets.</summary>
    public static bool IsReference(string text) => text is ['#' or '.' or '/', ..];

    /// <summary>Registers an object's id, for references such as "#id".</summary>
    public void RegisterId(SceneObject sceneObject, string id)
    {
        if (!objectsById.TryAdd(id, sceneObject))
        {
            throw new FormatException($"the object id '{id}' is already used");
        }
    }

    /// <summary>
    /// Resolves a reference: "#id", "/path/from/root", or "./child" and "../sibling" relative to the holder. Null if
    /// there is no such object.
    /// </summary>
    public SceneObject? ResolveReference(string reference, SceneObject? owner)
    {
        if (reference.StartsWith('#'))
        {
            return objectsById.GetValueOrDefault(reference[1..]);
        }

        var names = reference.Split('/', StringSplitOptions.RemoveEmptyEntries);
        var transform = owner?.Transform;
        if (reference.StartsWith('/'))
        {
            var root = isScene ? Roots.Find(root => root.Name == names.FirstOrDefault()) : Roots.FirstOrDefault();
            transform = root?.Transform;
            names = isScene ? names[1..] : names;
        }

        foreach (var name in names)
        {
            transform = name switch
            {
                "." => transform,
                ".." => transform?.Parent,
                _ => transform?.Find(name),
            };
        }

        return transform?.Owner;
    }
}
