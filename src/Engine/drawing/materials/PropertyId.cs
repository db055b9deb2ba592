namespace FleetEngine;

/// <summary>
/// Id of a shader property, constant for each name while the process runs. Names and numbers are converted implicitly;
/// code that runs often should store the id.
/// </summary>
public readonly record struct PropertyId(int Number)
{
    private static readonly Dictionary<string, PropertyId> Known = [];
    private static readonly List<string> Names = [];
    private static readonly Dictionary<int, PropertyId> ScalesAndOffsets = [];

    public string Name => Number >= 0 && Number < Names.Count ? Names[Number] : "";

    /// <summary>
    /// The property with the scale (x, y) and offset (z, w) of this texture property. Cached, because scrolling textures
    /// need it in every frame.
    /// </summary>
    internal PropertyId ScaleAndOffset
    {
        get
        {
            if (!ScalesAndOffsets.TryGetValue(Number, out var id))
            {
                ScalesAndOffsets[Number] = id = Of(Name + "_ST");
            }

            return id;
        }
    }

    public static PropertyId Of(string name)
    {
        if (!Known.TryGetValue(name, out var id))
        {
            id = new PropertyId(Names.Count);
            Names.Add(name);
            Known.Add(name, id);
        }

        return id;
    }

    public static implicit operator PropertyId(string name) => Of(name);

    public static implicit operator PropertyId(int number) => new(number);

    public static implicit operator int(PropertyId id) => id.Number;
}
