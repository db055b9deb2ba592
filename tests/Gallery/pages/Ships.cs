/*
 * Builds ships in two ways: Add makes one from a recipe and gives it engine flames, and AddRaider
 * copies a finished model from the game's content. Both place the ship relative to its parent and
 * give it a hull material of its own, because the team colour is stored in the material. Hull
 * meshes are kept per recipe and shared.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Creates ship models with engine flames for all pages.</summary>
internal static class Ships
{
    public static readonly Color Own = Color.Hex("#3FA9DC");
    public static readonly Color Enemy = Color.Hex("#FF5A3C");

    private static readonly Dictionary<HullRecipe, Mesh> hullMeshes = [];
    private static readonly Mesh flame = BandRecipe.BuildCone("flame");

    public static MeshRenderer Add(Transform parent, HullRecipe recipe, Color team, Vector3 position, float heading)
    {
        // Ships with equal recipes share one mesh, so changing it on one ship would change the
        // others too.
        if (!hullMeshes.TryGetValue(recipe, out var hullMesh))
        {
            hullMeshes[recipe] = hullMesh = recipe.BuildMesh("hull");
        }

        var ship = SpaceScenery.AddMesh(parent, "ship", hullMesh, CreateHullMaterial(team));
        ship.Transform.LocalPosition = position;
        ship.Transform.LocalEuler = new Vector3(0, heading, 0);

        var flameMaterial = new Material(Shader.Find("Battle/Flame"));
        flameMaterial.SetColor("_TintColor", Color.Lerp(team, Color.White, 0.2f));
        // The flames are children of the ship and move with it. A nozzle radius of 2 gives a flame
        // scaled by 2 × 2 × 18. They share one material per ship.
        foreach (var (nozzle, radius) in recipe.Nozzles)
        {
            var engine = SpaceScenery.AddMesh(ship.Transform, "flame", flame, flameMaterial).Transform;
            engine.LocalPosition = nozzle;
            engine.LocalScale = new Vector3(radius, radius, radius * 9f);
        }

        return ship;
    }

    /// <summary>Adds a raider ship from the game's content.</summary>
    /// <param name="name">Name of its file in content/ships.</param>
    public static void AddRaider(Transform parent, string name, Vector3 position, float heading)
    {
        var path = $"Assets/Res/Prefab/Home/SP_{name}_001_UI_Pre.prefab";
        // Loads the model before going on and fails with an exception if there is none. The ship
        // is a copy, so the changes below don't touch the loaded model.
        var model = (SceneObject)ResManager.Instance.LoadAsset(path, typeof(SceneObject))!.asset!;
        var ship = SceneObject.Instantiate(model, parent);
        ship.GetComponent<SkinnedMeshRenderer>()!.SharedMaterial = CreateHullMaterial(Enemy);
        ship.Transform.LocalPosition = position;
        ship.Transform.LocalEuler = new Vector3(0, heading, 0);
    }

    private static Material CreateHullMaterial(Color team)
    {
        var material = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
        material.SetColor("_TeamColor", team);
        return material;
    }
}
