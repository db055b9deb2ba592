using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Creates ship models with engine flames for all pages.</summary>
internal static class Ships
{
    public static readonly Color Own = Color.Hex("#3FA9DC");
    public static readonly Color Enemy = Color.Hex("#FF5A3C");

    private static readonly Dictionary<HullRecipe, Mesh> hulls = [];
    private static readonly Mesh flame = BandRecipe.Cone("flame");

    public static MeshRenderer Add(Transform parent, HullRecipe recipe, Color team, Vector3 place, float heading)
    {
        if (!hulls.TryGetValue(recipe, out var hull))
        {
            hulls[recipe] = hull = recipe.BuildMesh("hull");
        }

        var paint = new Material(Shader.Find("Spaceship/Spaceship_Blinnphong_Fight"));
        paint.SetColor("_TeamColor", team);
        var ship = SpaceScenery.AddMesh(parent, "ship", hull, paint);
        ship.Transform.LocalPosition = place;
        ship.Transform.LocalEuler = new Vector3(0, heading, 0);

        var fire = new Material(Shader.Find("Battle/Flame"));
        fire.SetColor("_TintColor", Color.Lerp(team, Color.White, 0.2f));
        foreach (var (nozzle, radius) in recipe.Nozzles)
        {
            var engine = SpaceScenery.AddMesh(ship.Transform, "flame", flame, fire).Transform;
            engine.LocalPosition = nozzle;
            engine.LocalScale = new Vector3(radius, radius, radius * 9f);
        }

        return ship;
    }
}
