using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

/// <summary>Animation into the second layer of a map, and rotation with the tilt of the device.</summary>
public sealed class MapLayerTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly SceneObject planet = NewThing("planet");
    private readonly SceneObject parent = NewThing("parent");
    private readonly SceneObject camera = NewThing("camera");
    private readonly MapSecondLayerAnimationHelper map;

    public MapLayerTests()
    {
        map = new SceneObject("map").AddComponent<MapSecondLayerAnimationHelper>();
        map.SetCameraAndCamerParent(camera, parent);
        map.SetCameraAnimParms(default, new Vector3(30f, 0f, 0f), 5f, 9f);
        map.SetParentAnimParms(default, new Vector3(10f, 20f, 30f), default, default);
        map.SetPlanetAnimParms(planet, default, new Vector3(100f, 0f, 0f), 1f, 3f);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void MapLayerAnimationPlaysForwardAndBackward()
    {
        planet.GetComponent<MapSecondLayerAnimation>()!.m_curvePosition_x = Curve.Linear(0f, 0f, 1f, 1f);
        host.RunFrames();
        Assert.Equal((5f, 0f), (camera.Transform.LocalPosition.Z, parent.Transform.LocalPosition.Z));

        map.PlayForward();
        host.RunFrames(3, 0.25);
        Assert.Equal(50f, planet.Transform.LocalPosition.X, 0.01f);
        Assert.Equal(new Vector3(10f, 20f, 10f), parent.Transform.LocalPosition);
        host.RunFrames(4, 0.25);
        Assert.Equal((false, 100f, 9f), (map.isPlay, planet.Transform.LocalPosition.X, camera.Transform.LocalPosition.Z));
        Assert.Equal(30f, camera.Transform.LocalEuler.X, 0.01f);

        map.PlayRevert();
        host.RunFrames(7, 0.25);
        Assert.Equal((0f, 1f), (planet.Transform.LocalPosition.X, planet.Transform.LocalScale.X));
        Assert.Equal(new Vector3(0f, 0f, 10f), parent.Transform.LocalPosition);
    }

    [Fact]
    public void DeviceTiltIsResetDuringTheAnimation()
    {
        var gyro = map.Owner.AddComponent<Gyro>();
        gyro.SetTarget(parent);
        host.Input.Acceleration = new Vector3(0f, -1f, 0f);
        host.RunFrames(100);
        Assert.Equal(-10f, Pitch(parent.Transform.LocalRotation), 0.1f);

        gyro.DisableSet();
        map.PlayForward();
        host.RunFrames(3, 0.25);
        Assert.InRange(Pitch(parent.Transform.Rotation), -6f, -4f);
        host.RunFrames(3, 0.25);
        Assert.Equal(0f, Pitch(parent.Transform.Rotation), 0.01f);
        Assert.Equal(-10f, Pitch(gyro.targetLocalRotation), 0.1f);
    }

    private static float Pitch(Quaternion rotation) => (Maths.ToEuler(rotation).X + 180f) % 360f - 180f;

    private static SceneObject NewThing(string name)
    {
        var thing = new SceneObject(name);
        thing.AddComponent<MapSecondLayerAnimation>();
        return thing;
    }
}
