using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// For those who make backgrounds: moves the camera, hurries time, and steps through the scenes. It stays when another
/// scene comes.
/// </summary>
public sealed partial class GUIControls : GuiPanel, IFrameUpdate
{
    public const int TotalScenes = 20;

    [Authored]
    public Transform? camera { get; set; }

    [Authored]
    public StarFlickering? starFlickerController { get; set; }

    [Authored]
    public LoopingSprite? bigStarMovingController { get; set; }

    /// <summary>Where the camera stood at first.</summary>
    public Vector3 originalPosition { get; private set; }

    /// <summary>How far the camera stands from there.</summary>
    public Vector3 editedPosition { get; set; }

    /// <summary>How fast time runs.</summary>
    [Authored]
    public float moveSpeed { get; set; } = 1f;

    [Authored]
    public bool enableFlicker { get; set; }

    [Authored]
    public float maxSpeed { get; set; } = 1.5f;

    [Authored]
    public float maxZoom { get; set; } = 1f;

    /// <summary>Whether the controls are shown, whatever its name says.</summary>
    [Authored]
    public bool hideAll { get; set; } = true;

    public int currentScene { get; private set; }

    [Authored]
    public bool horizontalMovement { get; set; }

    [Authored]
    public bool verticalMovement { get; set; }

    [Authored]
    public float minX { get; set; }

    [Authored]
    public float maxX { get; set; }

    [Authored]
    public float minY { get; set; }

    [Authored]
    public float maxY { get; set; }

    public float x { get; private set; }

    public float y { get; private set; }

    public void FrameUpdate()
    {
        if (Exists(camera))
        {
            camera.LocalPosition = originalPosition + editedPosition;
        }

        Clock.Scale = moveSpeed;
    }

    protected override void OnCreated()
    {
        Owner.KeepAcrossScenes();
        (x, y) = (horizontalMovement ? minX : 0f, verticalMovement ? minY : 0f);
        if (camera is not null)
        {
            StartFrom(camera);
        }
    }

    /// <summary>The camera's place is that of both sliders' beginnings.</summary>
    private void StartFrom(Transform place) => originalPosition = place.Position - new Vector3(x, y, 0f);

    /// <summary>What another scene has taken away is looked for anew.</summary>
    private void FindScenery()
    {
        if (!Exists(camera) && SceneObject.FindComponent<Camera>()?.Transform is { } found)
        {
            camera = found;
            starFlickerController = SceneObject.FindComponent<StarFlickering>();
            bigStarMovingController = SceneObject.FindComponent<LoopingSprite>();
            StartFrom(found);
        }
    }
}
