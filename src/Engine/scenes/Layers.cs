namespace FleetEngine;

/// <summary>
/// The 32 layers of scene objects. Cameras, lights and ray casts select them by bit mask. The engine defines three; the
/// application defines its own at startup.
/// </summary>
public static class Layers
{
    public const int Default = 0;

    /// <summary>Layer of objects that ray casts ignore, unless their mask includes this layer.</summary>
    public const int IgnoreRays = 2;

    /// <summary>Layer of the objects of video clips (<see cref="StagedClip"/>) while they play.</summary>
    public const int Film = 31;

    public const int All = ~0;

    private static readonly string?[] names = new string?[32];

    static Layers()
    {
        names[Default] = "Default";
        names[IgnoreRays] = "Ignore Raycast";
        names[Film] = "Film";
    }

    public static void SetName(int layer, string name) => names[layer] = name;

    /// <summary>Index of a layer; -1 if there is none with this name.</summary>
    public static int Find(string name) => Array.IndexOf(names, name);

    public static string GetLayerName(int layer) => layer is >= 0 and < 32 ? names[layer] ?? "" : "";

    /// <summary>Bit mask of the named layers. Unknown names are ignored.</summary>
    public static int GetMask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
        {
            if (Find(name) is >= 0 and var layer)
            {
                mask |= 1 << layer;
            }
        }

        return mask;
    }
}
