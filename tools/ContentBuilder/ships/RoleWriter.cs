/*
 * Converts a ship recipe into the JSON object of its role file. Write scales two tables of
 * relative muzzle positions by the ship's hit volume, numbers the results and adds the hit boxes
 * and two shields. Muzzles name their part by number, so the tables, the angles and the order of
 * ShipRecipe.Parts must agree.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace FleetClient.ContentBuilder;

/// <summary>Writes a ship's role file, which the battle simulation reads: hit boxes, muzzles and shields.</summary>
internal static class RoleWriter
{
    private const string Trail = "Engine_Trail_001_Pre";

    private const int Weapon = 0;
    private const int Tactical = 1;

    // Muzzle positions as fractions of the hull size. A ship class uses the first N entries for its weapons.
    private static readonly Mouth[] weaponMouths =
    [
        new(Part: 1, 0, 0.4f), new(Part: 3, -0.5f, -0.09f), new(Part: 4, 0.5f, -0.09f), new(Part: 2, 0, -0.45f),
        new(Part: 3, -0.5f, 0.09f), new(Part: 4, 0.5f, 0.09f), new(Part: 1, 0.2f, 0.4f), new(Part: 3, -0.5f, 0.27f),
        new(Part: 4, 0.5f, 0.27f), new(Part: 2, 0.2f, -0.45f),
    ];

    private static readonly Mouth[] tacticalMouths =
        [new(Part: 1, 0, 0.4f), new(Part: 2, 0, -0.45f), new(Part: 3, -0.5f, 0), new(Part: 4, 0.5f, 0)];

    /// <summary>Firing direction in degrees from the bow, by part number.</summary>
    private static readonly int[] angles = [0, 0, 180, 270, 90];

    public static JsonObject Write(string model, ShipRecipe ship)
    {
        // A class takes the first entries, so their order matters: a frigate gets one weapon on
        // each part, a destroyer a second one on either side. ToArray is needed because a lazy
        // query would build new objects on each pass and lose the ids set below.
        var mouths = weaponMouths.Take((int)ship.Class).Select(mouth => Write(mouth, 0.3f, Weapon, ship.Size))
            .Concat(tacticalMouths.Select(mouth => Write(mouth, 0, Tactical, ship.Size))).ToArray();
        // Ids run on across both tables: a frigate has weapons 0 to 3 and tactical muzzles 4 to 7.
        for (var i = 0; i < mouths.Length; i++)
        {
            mouths[i]["id"] = i;
        }

        return new JsonObject
        {
            ["id"] = ship.Id,
            ["name"] = model,
            ["trailEffect"] = Trail,
            ["shapes"] = new JsonArray([.. ship.Parts.Select(static part => CreateShape(part.Center, part.Size))]),
            ["mouths"] = new JsonArray(mouths),
            ["shields"] = new JsonArray(
                CreateShape(default, new Vector3(ship.Size.Z * 0.62f), isSphere: true),
                CreateShape(default, ship.Size * new Vector3(1.4f, 2, 1.3f))),
        };
    }

    /// <summary>
    /// Part numbers start at 1, so the first entry of angles is only a filler.
    /// </summary>
    private static JsonObject Write(Mouth mouth, float height, int deviceType, Vector3 size) => new()
    {
        ["offset"] = ShipJson.ToObject(size * new Vector3(mouth.X, height, mouth.Z)),
        ["angle"] = angles[mouth.Part],
        ["shapeBelong"] = mouth.Part,
        ["deviceType"] = deviceType,
    };

    private static JsonObject CreateShape(Vector3 center, Vector3 size, bool isSphere = false) => new()
    {
        ["offset"] = ShipJson.ToObject(center),
        ["size"] = ShipJson.ToObject(size),
        ["isSphere"] = isSphere,
    };

    private readonly record struct Mouth(int Part, float X, float Z);
}
