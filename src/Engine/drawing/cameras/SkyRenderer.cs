using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws the sky behind everything else, with a mesh that covers the whole image. Its matrix converts image positions to
/// viewing directions.
/// </summary>
internal sealed class SkyRenderer(DrawingSystem system)
{
    private static readonly PropertyId skyShift = "_SkyShift";

    public void DrawSky(Camera camera)
    {
        if (camera.ClearMode != ClearMode.Sky || camera.GetComponent<Skybox>() is not { IsActiveAndEnabled: true } sky
            || !EngineObject.Exists(sky.Material))
        {
            return;
        }

        var scenery = camera.GetComponent<SceneryCamera>();
        var shift = scenery is { IsActiveAndEnabled: true } ? camera.Transform.Position / scenery.Depth : Vector3.Zero;
        system.Globals.SetVector(skyShift, new Vector4(shift, 0));
        var (mesh, pass) = system.Device.IsSoftwareRenderer ? (BuiltInMeshes.ScreenGrid, 1) : (BuiltInMeshes.FullScreen, 0);
        system.DrawInClipSpace(
            camera.Target, camera.PixelArea, mesh, GetViewDirectionMatrix(camera), sky.Material, pass, texture: null);
    }

    /// <summary>Matrix that converts image positions to viewing directions.</summary>
    private static Matrix4x4 GetViewDirectionMatrix(Camera camera)
    {
        var center = camera.ViewToWorld(0f, 0f);
        return Matrix4x4.Identity with
        {
            X = new Vector4(camera.ViewToWorld(1f, 0f) - center, 0f),
            Y = new Vector4(camera.ViewToWorld(0f, 1f) - center, 0f),
            W = new Vector4(center, 1f),
        };
    }
}
