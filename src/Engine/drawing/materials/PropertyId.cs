namespace FleetEngine;

/// <summary>
/// The number of a shader property, the same for one name throughout the process. A name or a number can be given
/// wherever one is wanted; code that runs often keeps the number.
/// </summary>
public readonly record struct PropertyId(int Number)
{
    private static readonly Dictionary<string, PropertyId> Known = [];
    private static readonly List<string> Names = [];
    private static readonly Dictionary<int, PropertyId> ScalesAndOffsets = [];

    public string Name => Number >= 0 && Number < Names.Count ? Names[Number] : "";

    /// <summary>
    /// The property that holds the scale (x, y) and offset (z, w) of this texture property. Sliding textures ask in
    /// every frame, so its name is put together only once.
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
