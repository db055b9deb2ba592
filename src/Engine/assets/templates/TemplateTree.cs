namespace FleetEngine;

/// <summary>The objects of a template or scene while it is being read, found by the references in it.</summary>
/// <param name="isScene">Paths from the top begin with the name of one of several roots.</param>
internal sealed class TemplateTree(bool isScene)
{
    private readonly Dictionary<string, SceneObject> byId = [];

    public List<SceneObject> Roots { get; } = [];

    /// <summary>References within the tree begin like this; all other texts name assets.</summary>
    public static bool IsReference(string text) => text is ['#' or '.' or '/', ..];

    /// <summary>Gives an object a name of its own for references.</summary>
    public void Name(SceneObject thing, string id)
    {
        if (!byId.TryAdd(id, thing))
        {
            throw new FormatException($"there is another object with the id '{id}'");
        }
    }

    /// <summary>
    /// The object that a reference leads to: "#id", "/from/the/top", "./below" or "../beside" the object that holds it.
    /// </summary>
    public SceneObject? Follow(string reference, SceneObject? holder)
    {
        if (reference.StartsWith('#'))
        {
            return byId.GetValueOrDefault(reference[1..]);
        }

        var names = reference.Split('/', StringSplitOptions.RemoveEmptyEntries);
        var place = holder?.Transform;
        if (reference.StartsWith('/'))
        {
            var root = isScene ? Roots.Find(root => root.Name == names.FirstOrDefault()) : Roots.FirstOrDefault();
            place = root?.Transform;
            names = isScene ? names[1..] : names;
        }

        foreach (var name in names)
        {
            place = name switch
            {
                "." => place,
                ".." => place?.Parent,
                _ => place?.Find(name),
            };
        }

        return place?.Owner;
    }
}
