/*
 * Drives the map's second-layer animation with fixed time steps and reads the resulting
 * transforms. The constructor gives the helper a planet, a camera and the camera's parent, with
 * start and end values for each; the tests then play it forward or backward. One test adds a Gyro
 * that tilts the same camera parent, to check how the two share that object.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

/// <summary>Animation into the second layer of a map, and rotation with the tilt of the device.</summary>
public sealed class MapLayerTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the host exists before the scene objects below
    /// are created.
    /// </summary>
    private readonly TestHost host = TestHost.Create();
    private readonly SceneObject planet = CreateAnimatedObject("planet");
    private readonly SceneObject cameraParent = CreateAnimatedObject("parent");
    private readonly SceneObject camera = CreateAnimatedObject("camera");
    private readonly MapSecondLayerAnimationHelper animationHelper;

    public MapLayerTests()
    {
        animationHelper = new SceneObject("map").AddComponent<MapSecondLayerAnimationHelper>();
        animationHelper.SetCameraAndCamerParent(camera, cameraParent);
        animationHelper.SetCameraAnimParms(default, new Vector3(30f, 0f, 0f), 5f, 9f);
        animationHelper.SetParentAnimParms(default, new Vector3(10f, 20f, 30f), default, default);
        animationHelper.SetPlanetAnimParms(planet, default, new Vector3(100f, 0f, 0f), 1f, 3f);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void MapLayerAnimationPlaysForwardAndBackward()
    {
        // Gives the planet's X a straight curve over one second, so its position can be worked out
        // for a given time.
        planet.GetComponent<MapSecondLayerAnimation>()!.m_curvePosition_x = Curve.Linear(0f, 0f, 1f, 1f);
        host.RunFrames();
        Assert.Equal((5f, 0f), (camera.Transform.LocalPosition.Z, cameraParent.Transform.LocalPosition.Z));

        animationHelper.PlayForward();
        // The planet is at 50 of 100, so three steps of 0.25 seconds have played half of the
        // curve, not three quarters. X and Y of the camera parent already have their end values.
        host.RunFrames(3, 0.25);
        Assert.Equal(50f, planet.Transform.LocalPosition.X, 0.01f);
        Assert.Equal(new Vector3(10f, 20f, 10f), cameraParent.Transform.LocalPosition);
        host.RunFrames(4, 0.25);
        Assert.Equal(
            (false, 100f, 9f), (animationHelper.isPlay, planet.Transform.LocalPosition.X, camera.Transform.LocalPosition.Z));
        Assert.Equal(30f, camera.Transform.LocalEuler.X, 0.01f);

        // Playing back returns the planet from 100 to 0 and its scale from 3 to 1.
        animationHelper.PlayRevert();
        host.RunFrames(7, 0.25);
        Assert.Equal((0f, 1f), (planet.Transform.LocalPosition.X, planet.Transform.LocalScale.X));
        Assert.Equal(new Vector3(0f, 0f, 10f), cameraParent.Transform.LocalPosition);
    }

    [Fact]
    public void DeviceTiltIsResetDuringTheAnimation()
    {
        var gyro = animationHelper.Owner.AddComponent<Gyro>();
        gyro.SetTarget(cameraParent);
        host.Input.Acceleration = new Vector3(0f, -1f, 0f);
        // A hundred frames give the tilt time to settle at about -10 degrees.
        host.RunFrames(100);
        Assert.Equal(-10f, Pitch(cameraParent.Transform.LocalRotation), 0.1f);

        // The gyro must let go of the camera parent before the animation turns it, or both would
        // write the same rotation.
        gyro.DisableSet();
        animationHelper.PlayForward();
        host.RunFrames(3, 0.25);
        // Half of the animation has played, so about half of the 10 degrees is left.
        Assert.InRange(Pitch(cameraParent.Transform.Rotation), -6f, -4f);
        host.RunFrames(3, 0.25);
        Assert.Equal(0f, Pitch(cameraParent.Transform.Rotation), 0.01f);
        // The gyro still holds its own target of -10 degrees while the object itself has been
        // levelled.
        Assert.Equal(-10f, Pitch(gyro.targetLocalRotation), 0.1f);
    }

    /// <summary>
    /// Brings an angle from 0 to 360 into the range from -180 up to 180: 350 becomes 530, then 170,
    /// then -10.
    /// </summary>
    private static float Pitch(Quaternion rotation) => (Maths.ToEuler(rotation).X + 180f) % 360f - 180f;

    private static SceneObject CreateAnimatedObject(string name)
    {
        var sceneObject = new SceneObject(name);
        sceneObject.AddComponent<MapSecondLayerAnimation>();
        return sceneObject;
    }
}
