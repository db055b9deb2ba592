namespace FleetEngine;

/// <summary>
/// Id of a shader property, constant for each name while the process runs. Names and numbers are converted implicitly;
/// code that runs often should store the id.
/// </summary>
public readonly record struct PropertyId(int Number)
{
    private static readonly Dictionary<string, PropertyId> ids = [];
    private static readonly List<string> names = [];
    private static readonly Dictionary<int, PropertyId> scaleOffsetIds = [];

    public string Name => Number >= 0 && Number < names.Count ? names[Number] : "";

    /// <summary>
    /// The property with the scale (x, y) and offset (z, w) of this texture property. Cached, because scrolling textures
    /// need it in every frame.
    /// </summary>
    internal PropertyId ScaleAndOffset
    {
        get
        {
            if (!scaleOffsetIds.TryGetValue(Number, out var id))
            {
                scaleOffsetIds[Number] = id = FromName(Name + "_ST");
            }

            return id;
        }
    }

    public static PropertyId FromName(string name)
    {
        if (!ids.TryGetValue(name, out var id))
        {
            id = new PropertyId(names.Count);
            names.Add(name);
            ids.Add(name, id);
        }

        return id;
    }

    public static implicit operator PropertyId(string name) => FromName(name);

    public static implicit operator PropertyId(int number) => new(number);

    public static implicit operator int(PropertyId id) => id.Number;
}
