using System.Text.Json.Nodes;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Generates the fragments of a destroyed model: their meshes, and a template with all of them at two quality levels.
/// </summary>
/// <param name="whole">Recipe of the intact mesh: a hull or a rock.</param>
/// <param name="look">Appearance and motion of the fragments.</param>
internal sealed class WreckWriter(JsonObject whole, FragmentRecipe recipe, WreckLook look, Action<string, JsonObject> write)
{
    private static readonly string[] chunks =
        [.. Enumerable.Range(1, 4).Select(static number => $"Assets/Res/Effects/Chunk{number}.mesh")];

    private static readonly (string Suffix, float Share)[] levels = [("_Low", 0.7f), ("_High", 1f)];

    /// <param name="meshes">Asset path of the fragment meshes, without their numbers.</param>
    public void Write(ResPathTypeEnum place, string model, string meshes)
    {
        foreach (var (suffix, share) in levels)
        {
            var level = recipe with { Count = (int)MathF.Ceiling(recipe.Count * share) };
            var pieces = Enumerable.Range(0, level.Count).Select(
                number => Piece(level with { Number = number }, meshes + suffix));
            write(ResHelper.GetResPath(place, $"{model}_Demo{suffix}"), new JsonObject
            {
                ["layer"] = "Fragment",
                ["DemolitionEffect"] = new JsonObject
                {
                    ["explosionStrength"] = look.Strength, ["rotateSpeed"] = look.Spin, ["dissolveEdge"] = 0.08,
                    ["dissolveColor"] = look.Ember,
                },
                ["DemolitionDust"] = Dust(share),
                ["DemolitionDebris"] = Splinters(share),
                ["MeshFilter"] = new JsonObject { ["SharedMesh"] = look.Mesh },
                ["children"] = new JsonArray(
                [
                    .. pieces,
                    new JsonObject
                    {
                        ["name"] = "Splinters", ["active"] = false, ["children"] = new JsonArray([.. chunks.Select(Chunk)]),
                    },
                ]),
            });
        }
    }

    private JsonObject Piece(FragmentRecipe piece, string meshes)
    {
        var mesh = $"{meshes}_{piece.Number}.mesh";
        var parts = (JsonObject)whole.DeepClone();
        (parts["Count"], parts["Number"]) = (piece.Count, piece.Number);
        write(mesh, new JsonObject { ["Piece"] = parts });
        return new JsonObject
        {
            ["name"] = $"Piece_{piece.Number}",
            ["position"] = ShipJson.Numbers(piece.Middle * look.Scale),
            ["scale"] = look.Scale,
            ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
            ["MeshRenderer"] = new JsonObject { ["SharedMaterials"] = new JsonArray(look.Material) },
            ["RigidBody"] = new JsonObject { ["Drag"] = 0.3 },
            ["DissolveComponent"] = new JsonObject(),
        };
    }

    /// <summary>Dust that the whole mesh emits at once, scaled with its size.</summary>
    private JsonObject Dust(float share) => new()
    {
        ["dustMaterial"] = look.Dust,
        ["meshFilter"] = "./",
        ["opacity"] = 0.3,
        ["emission"] = new JsonObject
        {
            ["lifeMin"] = 2, ["lifeMax"] = 6, ["sizeMin"] = Round(look.Size * 0.16f), ["sizeMax"] = Round(look.Size * 0.4f),
        },
        ["dynamic"] = new JsonObject
        {
            ["speedMin"] = Round(look.Size * 0.02f), ["speedMax"] = Round(look.Size * 0.08f), ["rotation"] = 0.06,
            ["gravityMin"] = 0, ["gravityMax"] = 0,
        },
        ["collision"] = new JsonObject { ["collidesWith"] = nameof(ParticleCollisionWithType.Nothing) },
        ["limitations"] = new JsonObject { ["maxParticles"] = (int)(16 * share) },
    };

    private JsonObject Splinters(float share) => new()
    {
        ["onDemolition"] = true,
        ["debrisReference"] = "./Splinters",
        ["emission"] = new JsonObject
        {
            ["lifeMin"] = 2.5, ["lifeMax"] = 7, ["sizeMin"] = Round(look.Size * 0.02f), ["sizeMax"] = Round(look.Size * 0.06f),
        },
        ["dynamic"] = new JsonObject
        {
            ["speedMin"] = Round(look.Size * 0.1f), ["speedMax"] = Round(look.Size * 0.5f),
            ["gravityMin"] = 0, ["gravityMax"] = 0,
            ["rotationSpeed"] = 0.1,
        },
        ["collision"] = new JsonObject { ["collidesWith"] = nameof(ParticleCollisionWithType.Nothing) },
        ["limitations"] = new JsonObject { ["maxParticles"] = (int)(20 * share) },
    };

    private JsonObject Chunk(string mesh) => new()
    {
        ["MeshFilter"] = new JsonObject { ["SharedMesh"] = mesh },
        ["MeshRenderer"] = new JsonObject { ["SharedMaterials"] = new JsonArray(look.Material) },
    };

    private static double Round(float value) => Math.Round(value, 2);
}

/// <summary>Appearance and motion of a model's fragments.</summary>
/// <param name="Mesh">The intact mesh, which emits the dust.</param>
/// <param name="Size">Length of the mesh.</param>
/// <param name="Scale">Scale at which the model is shown.</param>
internal sealed record WreckLook(string Mesh, string Material, string Dust, string Ember, float Size, float Scale = 1f)
{
    /// <summary>Force that drives the fragments apart.</summary>
    public int Strength { get; init; } = 36;

    public int Spin { get; init; } = 3;
}
