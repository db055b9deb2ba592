/*
 * Checks the endless texture scrolling of StarFlickering and the way Billboard turns towards the
 * camera. Each test builds its scene objects in a TestHost, lets the host run one or two frames
 * and reads the offsets, material values or angles that result.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>Animated battle backgrounds.</summary>
public sealed class StarTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void StarBackgroundScrollsEndlessly()
    {
        var stars = new SceneObject("stars").AddComponent<StarFlickering>();
        stars.renderer = stars.Owner.AddComponent<MeshRenderer>();
        stars.renderer.SharedMaterial = new Material(Shader.Find("Scene/StarBackground"));
        (stars.scrollSpeed, stars.flickerSpeed, stars.enableFlickering) = (new(-0.2f, 0.6f), new(-1e-12f, 0f), true);
        // Two steps of (-0.2, 0.6) give (-0.4, 1.2), which must wrap into the range from 0 to 1 as
        // (0.6, 0.2). The tiny negative flicker step must end at exactly 0, because adding 1 to it
        // would round to 1.
        host.RunFrames(2, 1);
        Assert.True(Vector2.Distance(new Vector2(0.6f, 0.2f), stars.offset) < 1e-5f);
        Assert.Equal(Vector2.Zero, stars.flickerOffset);
        Assert.Equal(stars.offset, stars.renderer.Material!.GetTextureOffset("_MainTex"));
        Assert.Equal(1f, stars.renderer.Material!.GetFloat("_isFlickering"));
    }

    [Fact]
    public void BillboardsFaceTheCameraExceptOnLockedAxes()
    {
        var camera = new SceneObject("camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        camera.Transform.Position = new Vector3(10, 10, 0);
        var (freeBillboard, lockedBillboard) = (AddBillboard(false), AddBillboard(true));
        host.RunFrames(1);
        Assert.True(Vector3.Distance(Vector3.Normalize(new Vector3(1, 1, 0)), freeBillboard.Forward) < 1e-4f);
        // The camera stands 45 degrees above the origin in the X direction, so the pitch becomes
        // -45, read as 315. The locked yaw keeps its 30 degrees.
        Assert.Equal((315f, 30f), (MathF.Round(lockedBillboard.LocalEuler.X), MathF.Round(lockedBillboard.LocalEuler.Y)));

        static Transform AddBillboard(bool isLocked)
        {
            // The object stays inactive until its angle and lockY are set, so the component starts
            // with both in place.
            var sceneObject = new SceneObject("billboard") { Active = false };
            sceneObject.Transform.LocalEuler = new Vector3(0, 30, 0);
            sceneObject.AddComponent<Billboard>().lockY = isLocked;
            sceneObject.Active = true;
            return sceneObject.Transform;
        }
    }
}
