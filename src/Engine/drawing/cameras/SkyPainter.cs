/*
 * Draws a camera's sky in one call: Paint sets a global shift, has Aim rewrite the one shared
 * triangle for this camera, then draws it, so Aim must run before each draw.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws the sky of a camera behind everything: a triangle over the whole picture whose corners carry the way they look
/// in uv0.
/// </summary>
internal sealed class SkyPainter(DrawingSystem system)
{
    private static readonly PropertyId Shift = "_SkyShift";

    private readonly Mesh mesh = new("sky");

    public void Paint(Camera camera)
    {
        if (camera.ClearMode != ClearMode.Sky || camera.GetComponent<Skybox>() is not { IsActiveAndEnabled: true } sky
            || !EngineObject.Exists(sky.Material))
        {
            return;
        }

        var scenery = camera.GetComponent<SceneryCamera>();
        // At x = 50 and a depth of 100 the shift is 0.5; without an enabled SceneryCamera, zero
        // replaces the value an earlier camera left in the globals.
        var shift = scenery is { IsActiveAndEnabled: true } ? camera.Transform.Position / scenery.Depth : Vector3.Zero;
        system.Globals.SetVector(Shift, new Vector4(shift, 0));
        Aim(camera);
        system.DrawOver(camera.Target, camera.PixelArea, mesh, Matrix4x4.Identity, sky.Material, 0, texture: null);
    }

    private void Aim(Camera camera)
    {
        var vertices = mesh.WriteVertices(3);
        // The indices suit any camera, so they are written only once, while positions and
        // directions are rewritten on each call.
        if (mesh.IndexCount == 0)
        {
            BuiltInMeshes.FullScreen.Indices.CopyTo(mesh.WriteIndices(3));
        }

        for (var i = 0; i < 3; i++)
        {
            var corner = BuiltInMeshes.FullScreen.Vertices[i].Position;
            var way = camera.ViewToWorld(corner.X, corner.Y);
            vertices[i].Position = corner;
            vertices[i].Uv0 = new Vector4(way, 0);
        }
    }
}
