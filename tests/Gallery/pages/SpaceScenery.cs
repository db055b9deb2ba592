using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Sky, stars, sun and planet for pages that show something in space.</summary>
internal static class SpaceScenery
{
    private static readonly Texture Nebulae = new(new SkyRecipe().Paint(), "nebulae");
    private static readonly Mesh Ball = new SphereRecipe(64, 32).Build("ball");

    public static Camera AddCamera(Transform root, Vector3 place, Vector3 target, float fieldOfView = 40f)
    {
        var camera = new SceneObject("camera", root).AddComponent<Camera>();
        (camera.FieldOfView, camera.Near, camera.Far) = (fieldOfView, 1f, 20000f);
        camera.Transform.Position = place;
        camera.Transform.LookAt(target);
        camera.Owner.AddComponent<Skybox>().Material = MakeSky();

        var sun = new SceneObject("sun", root).AddComponent<Light>();
        sun.Transform.Euler = new Vector3(42, 128, 0);
        (sun.Color, sun.Intensity) = (new Color(1f, 0.95f, 0.86f), 1.1f);
        AddStars(root, 5000, 2600f, 1f, 1);
        AddStars(root, 8000, 9000f, 0.25f, 2);
        return camera;
    }

    public static Transform AddPlanet(Transform root, Vector3 place, float radius, PlanetRecipe recipe)
    {
        var surface = new Material(Shader.Find("Scene/Planet")) { MainTexture = new Texture(recipe.PaintSurface()) };
        surface.MainTexture!.Wrap = TextureWrap.Repeat;
        surface.SetTexture("_NightTex", new Texture(recipe.PaintLights()));
        surface.SetFloat("_NightG", 1);
        var planet = AddMesh(root, "planet", Ball, surface).Transform;
        planet.Position = place;
        planet.LocalScale = new Vector3(radius);
        planet.Euler = new Vector3(14, 0, -18);

        var air = AddMesh(root, "air", Ball, new Material(Shader.Find("Scene/Halo"))).Transform;
        air.Position = place;
        air.LocalScale = new Vector3(radius * 1.12f);
        return planet;
    }

    public static MeshRenderer AddMesh(Transform root, string name, Mesh mesh, Material material)
    {
        var thing = new SceneObject(name, root);
        thing.AddComponent<MeshFilter>().SharedMesh = mesh;
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }

    private static Material MakeSky() => new(Shader.Find("Scene/Space")) { MainTexture = Nebulae };

    private static void AddStars(Transform root, int count, float size, float drift, int seed)
    {
        var material = new Material(Shader.Find("Scene/Stars"));
        material.SetFloat("_Size", size);
        material.SetFloat("_Drift", drift);
        AddMesh(root, "stars", new StarRecipe(count, seed).Build("stars"), material);
    }
}
