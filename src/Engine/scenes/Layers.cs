namespace FleetEngine;

/// <summary>
/// The 32 layers of scene objects. Cameras, lights and rays choose by a mask with one bit for each. The engine names
/// three; the application names its own at start.
/// </summary>
public static class Layers
{
    public const int Default = 0;

    /// <summary>Rays pass through objects on this layer unless they ask for it.</summary>
    public const int IgnoreRays = 2;

    /// <summary>What clips are made of while they play.</summary>
    public const int Film = 31;

    public const int All = ~0;

    private static readonly string?[] Names = new string?[32];

    static Layers()
    {
        Names[Default] = "Default";
        Names[IgnoreRays] = "Ignore Raycast";
        Names[Film] = "Film";
    }

    public static void Define(int layer, string name) => Names[layer] = name;

    /// <summary>The number of a layer; -1 when no layer has the name.</summary>
    public static int Find(string name) => Array.IndexOf(Names, name);

    public static string NameOf(int layer) => layer is >= 0 and < 32 ? Names[layer] ?? "" : "";

    /// <summary>The mask of some layers; unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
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
