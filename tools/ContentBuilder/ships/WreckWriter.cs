/*
 * Produces the assets that replace a model when it is destroyed. For each quality level, Write
 * sets the number of fragments, has CreateFragment write one mesh asset per fragment, and then
 * writes a template that holds the fragments, the dust, the debris and the debris shapes. Meshes
 * are stored as recipes: the intact recipe plus the count and number of the piece. Output goes
 * through the write delegate, so the caller decides how assets are saved.
 */
using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Generates the fragments of a destroyed model: their meshes, and a template with all of them at two quality levels.
/// </summary>
/// <param name="intactRecipe">Recipe of the intact mesh: a hull or a rock.</param>
/// <param name="style">Appearance and motion of the fragments.</param>
internal sealed class WreckWriter(
    JsonObject intactRecipe, FragmentRecipe recipe, WreckStyle style, Action<string, JsonObject> write)
{
    private static readonly string[] chunkMeshes =
        [.. Enumerable.Range(1, 4).Select(static number => $"Assets/Res/Effects/Chunk{number}.mesh")];

    /// <summary>
    /// The share reduces both the fragments and the particles. The suffix keeps the meshes of the
    /// levels apart, as their recipes differ in the count.
    /// </summary>
    private static readonly (string Suffix, float Share)[] qualityLevels = [("_Low", 0.7f), ("_High", 1f)];

    /// <param name="meshPath">Asset path of the fragment meshes, without their numbers.</param>
    public void Write(ResPathTypeEnum pathType, string model, string meshPath)
    {
        foreach (var (suffix, fraction) in qualityLevels)
        {
            // Rounds up, so a positive count can't drop to zero: 6 fragments become ceil(4.2) = 5
            // at the low level.
            var levelRecipe = recipe with { Count = (int)MathF.Ceiling(recipe.Count * fraction) };
            // The query is lazy: CreateFragment runs, and writes its mesh, when the children below
            // are collected, so the meshes are written before the template that refers to them.
            // Enumerating it again would write them a second time.
            var fragments = Enumerable.Range(0, levelRecipe.Count).Select(
                number => CreateFragment(levelRecipe with { Number = number }, meshPath + suffix));
            write(ResHelper.GetResPath(pathType, $"{model}_Demo{suffix}"), new JsonObject
            {
                ["layer"] = "Fragment",
                ["DemolitionEffect"] = new JsonObject
                {
                    ["explosionStrength"] = style.Strength, ["rotateSpeed"] = style.Spin, ["dissolveEdge"] = 0.08,
                    ["dissolveColor"] = style.Ember,
                },
                ["DemolitionDust"] = CreateDust(fraction),
                ["DemolitionDebris"] = CreateDebris(fraction),
                ["MeshFilter"] = new JsonObject { ["SharedMesh"] = style.Mesh },
                ["children"] = new JsonArray(
                [
                    .. fragments,
                    new JsonObject
                    {
                        ["name"] = "Splinters", ["active"] = false, ["children"] =
                            new JsonArray([.. chunkMeshes.Select(CreateChunk)]),
                    },
                ]),
            });
        }
    }

    /// <summary>
    /// The template's root has no scale, so each fragment carries it in both its size and its
    /// position: a middle at 10 moves to 14 at a scale of 1.4.
    /// </summary>
    private JsonObject CreateFragment(FragmentRecipe fragment, string meshPath)
    {
        var mesh = $"{meshPath}_{fragment.Number}.mesh";
        // Each fragment needs its own copy, since a JSON node can have just one parent and the
        // number differs from piece to piece.
        var fragmentJson = (JsonObject)intactRecipe.DeepClone();
        (fragmentJson["Count"], fragmentJson["Number"]) = (fragment.Count, fragment.Number);
        write(mesh, new JsonObject { ["Piece"] = fragmentJson });
        return new JsonObject
        {
            ["name"] = $"Piece_{fragment.Number}",
            ["position"] = ShipJson.ToArray(fragment.Middle * style.Scale),
            ["scale"] = style.Scale,
            ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
            ["MeshRenderer"] = new JsonObject { ["SharedMaterials"] = new JsonArray(style.Material) },
            ["RigidBody"] = new JsonObject { ["Drag"] = 0.3 },
            ["DissolveComponent"] = new JsonObject(),
        };
    }

    /// <summary>Dust that the whole mesh emits at once, scaled with its size.</summary>
    private JsonObject CreateDust(float fraction) => new()
    {
        ["dustMaterial"] = style.Dust,
        ["meshFilter"] = "./",
        ["opacity"] = 0.3,
        ["emission"] = new JsonObject
        {
            ["lifeMin"] = 2, ["lifeMax"] = 6, ["sizeMin"] = Round(style.Size * 0.16f), ["sizeMax"] = Round(style.Size * 0.4f),
        },
        ["dynamic"] = new JsonObject
        {
            ["speedMin"] = Round(style.Size * 0.02f), ["speedMax"] = Round(style.Size * 0.08f), ["rotation"] = 0.06,
            ["gravityMin"] = 0, ["gravityMax"] = 0,
        },
        ["collision"] = new JsonObject { ["collidesWith"] = nameof(ParticleCollisionWithType.Nothing) },
        ["limitations"] = new JsonObject { ["maxParticles"] = (int)(16 * fraction) },
    };

    /// <summary>
    /// Debris takes its shapes from the inactive child Splinters, so the path must match the name
    /// given in Write. Sizes and speeds grow with the model: at a length of 50, the pieces measure
    /// 1 to 3 and fly at 5 to 25.
    /// </summary>
    private JsonObject CreateDebris(float fraction) => new()
    {
        ["onDemolition"] = true,
        ["debrisReference"] = "./Splinters",
        ["emission"] = new JsonObject
        {
            ["lifeMin"] = 2.5, ["lifeMax"] = 7, ["sizeMin"] = Round(style.Size * 0.02f), ["sizeMax"] = Round(style.Size * 0.06f),
        },
        ["dynamic"] = new JsonObject
        {
            ["speedMin"] = Round(style.Size * 0.1f), ["speedMax"] = Round(style.Size * 0.5f),
            ["gravityMin"] = 0, ["gravityMax"] = 0,
            ["rotationSpeed"] = 0.1,
        },
        ["collision"] = new JsonObject { ["collidesWith"] = nameof(ParticleCollisionWithType.Nothing) },
        ["limitations"] = new JsonObject { ["maxParticles"] = (int)(20 * fraction) },
    };

    /// <summary>
    /// Chunks use the same material as the fragments, so both look alike.
    /// </summary>
    private JsonObject CreateChunk(string mesh) => new()
    {
        ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
        ["MeshRenderer"] = new JsonObject { ["SharedMaterials"] = new JsonArray(style.Material) },
    };

    /// <summary>
    /// Values below 0.005 become 0, which matters for very small models.
    /// </summary>
    private static double Round(float value) => Math.Round(value, 2);
}

/// <summary>Appearance and motion of a model's fragments.</summary>
/// <param name="Mesh">The intact mesh, which emits the dust.</param>
/// <param name="Size">Length of the mesh.</param>
/// <param name="Scale">Scale at which the model is shown.</param>
internal sealed record WreckStyle(string Mesh, string Material, string Dust, string Ember, float Size, float Scale = 1f)
{
    /// <summary>Force that drives the fragments apart.</summary>
    public int Strength { get; init; } = 36;

    /// <summary>
    /// Written as rotateSpeed. ShipStep sets neither this nor Strength, so ships use both defaults.
    /// </summary>
    public int Spin { get; init; } = 3;
}
