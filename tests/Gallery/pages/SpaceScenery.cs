/*
 * Supplies the parts from which the space scenes are put together. The static textures and meshes
 * are created once and shared by the pages, while each call adds new objects and materials below
 * the given root. The longer AddCamera builds on the shorter one, which adds only camera and sky,
 * and completes it with sun and stars. Planets, stars and other models go through AddMesh.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Creates sky, stars, sun and planets for pages with a space scene.</summary>
internal static class SpaceScenery
{
    private static readonly Texture nebulae = new(new NebulaRecipe().Paint(), "nebulae");

    public static Mesh Ball { get; } = new SphereRecipe(64, 32).BuildMesh("ball");

    /// <summary>Horizontal square with a side length of 2.</summary>
    public static Mesh Square { get; } = CreateSquare();

    public static Texture Clouds { get; } = new(new CloudTextureRecipe().Paint(), "clouds") { Wrap = TextureWrap.Repeat };

    /// <summary>Adds the sky, the sun, stars, and a camera that faces the target.</summary>
    public static Camera AddCamera(Transform root, Vector3 position, Vector3 target)
    {
        var camera = AddCamera(root);
        camera.Transform.Position = position;
        // The position has to be set first, because the view direction is worked out from it.
        camera.Transform.LookAt(target);
        AddSunAndStars(root);
        return camera;
    }

    public static Camera AddCamera(Transform root)
    {
        var camera = new SceneObject("camera", root).AddComponent<Camera>();
        (camera.FieldOfView, camera.Near, camera.Far) = (40f, 1f, 20000f);
        camera.Owner.AddComponent<Skybox>().Material =
            new Material(Shader.Find("Scene/Space")) { MainTexture = nebulae };
        return camera;
    }

    public static void AddSunAndStars(Transform root)
    {
        var sun = new SceneObject("sun", root).AddComponent<Light>();
        sun.Transform.Euler = new Vector3(42, 128, 0);
        (sun.Color, sun.Intensity) = (new Color(1f, 0.95f, 0.86f), 1.1f);
        // Two layers with different seeds, so that their patterns differ. The second has more
        // stars, a larger size value and a quarter of the drift.
        AddStars(root, 4000, 2600f, 1f, 1);
        AddStars(root, 7000, 9000f, 0.25f, 2);
    }

    /// <param name="textureWidth">Width of the surface's texture in pixels.</param>
    public static Transform AddPlanet(
        Transform root, Vector3 position, float radius, PlanetTextureRecipe recipe, int textureWidth = 1024)
    {
        // Each call paints new textures, so planets don't share them. The width applies only to
        // the surface, not to the lights.
        var surface = new Material(Shader.Find("Scene/Planet")) { MainTexture = new Texture(recipe.PaintSurface(textureWidth)) };
        surface.MainTexture!.Wrap = TextureWrap.Repeat;
        surface.SetTexture("_NightTex", new Texture(recipe.PaintLights()));
        surface.SetFloat("_NightG", 1);
        var planet = AddMesh(root, "planet", Ball, surface).Transform;
        planet.Position = position;
        // The scale serves as the radius, which relies on Ball having a radius of 1.
        planet.LocalScale = new Vector3(radius);
        planet.Euler = new Vector3(14, 0, -18);

        // A shell 12% larger around the same centre: radius 420 gives 470.4. It hangs on the root
        // and not on the planet, so turning the returned transform leaves it still, and moving
        // that transform doesn't take it along.
        var air = AddMesh(root, "air", Ball, new Material(Shader.Find("Scene/Halo"))).Transform;
        air.Position = position;
        air.LocalScale = new Vector3(radius * 1.12f);
        return planet;
    }

    /// <summary>
    /// Mesh and material are assigned as shared ones, so callers can use them for many objects.
    /// Later changes to either show on all of these.
    /// </summary>
    public static MeshRenderer AddMesh(Transform root, string name, Mesh mesh, Material material)
    {
        var sceneObject = new SceneObject(name, root);
        sceneObject.AddComponent<MeshFilter>().SharedMesh = mesh;
        var renderer = sceneObject.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }

    private static Mesh CreateSquare()
    {
        // Both triangles use the diagonal between corners 1 and 2 and run in the same direction,
        // so they face the same way, along the upward normals. Texture coordinates grow with x and
        // z.
        var mesh = new Mesh("square");
        mesh.Set(
            [
                new Vertex(new Vector3(-1, 0, -1), Maths.Up, new Vector2(0, 0)),
                new Vertex(new Vector3(-1, 0, 1), Maths.Up, new Vector2(0, 1)),
                new Vertex(new Vector3(1, 0, -1), Maths.Up, new Vector2(1, 0)),
                new Vertex(new Vector3(1, 0, 1), Maths.Up, new Vector2(1, 1)),
            ],
            [0, 1, 2, 2, 1, 3]);
        return mesh;
    }

    private static void AddStars(Transform root, int count, float size, float drift, int seed)
    {
        // Size and drift are stored in the material, so each layer needs its own.
        var material = new Material(Shader.Find("Scene/Stars"));
        material.SetFloat("_Size", size);
        material.SetFloat("_Drift", drift);
        AddMesh(root, "stars", new StarRecipe(count, seed).BuildMesh("stars"), material);
    }
}
