/*
 * Sets up a small UI scene for tests and drives it with fake fingers. The constructor creates the
 * host and then the canvas, to which Add attaches components at given pixel areas. Touch and
 * LiftFinger change the shared Input and then run a frame, so that the engine has handled the
 * change when they return.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests;

/// <summary>Headless engine with a window of 1000 x 500 pixels, a canvas and simulated touches.</summary>
internal sealed class UiFixture : IDisposable
{
    public UiFixture()
    {
        // Input already exists here, because property initializers run before the constructor's
        // body.
        Host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders, Window = new HeadlessWindow(1000, 500), Input = Input,
        });
        Canvas = new SceneObject("canvas").AddComponent<Canvas>();
    }

    public HeadlessInput Input { get; } = new();

    public TestHost Host { get; }

    public Canvas Canvas { get; }

    public T Add<T>(string name, Rect area, Component? parent = null) where T : Component, new()
    {
        var sceneObject = new SceneObject(name, (parent ?? Canvas).Transform);
        UiRect.Of(sceneObject).PlaceAt(Vector2.Zero, area.Min, area.Size);
        return sceneObject.AddComponent<T>();
    }

    public void Touch(float x, float y, int finger = 0)
    {
        Input.Touch(finger, x, y);
        Host.RunFrames();
    }

    public void LiftFinger(int finger = 0)
    {
        Input.LiftFinger(finger);
        Host.RunFrames();
    }

    public void Tap(float x, float y)
    {
        // Takes two frames, one with the finger down and one with it lifted.
        Touch(x, y);
        LiftFinger();
    }

    public void Dispose() => Host.Dispose();
}
