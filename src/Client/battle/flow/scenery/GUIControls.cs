using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Developer UI for background scenes: moves the camera, changes the speed and switches scenes. Persists across scenes.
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

    /// <summary>Initial camera position.</summary>
    public Vector3 originalPosition { get; private set; }

    /// <summary>Camera offset from <see cref="originalPosition"/>.</summary>
    public Vector3 editedPosition { get; set; }

    [Authored]
    public float moveSpeed { get; set; } = 1f;

    [Authored]
    public bool enableFlicker { get; set; }

    [Authored]
    public float maxSpeed { get; set; } = 1.5f;

    [Authored]
    public float maxZoom { get; set; } = 1f;

    /// <summary>True to show the controls, despite the name.</summary>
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

    /// <summary>The sliders start at the camera's current position.</summary>
    private void StartFrom(Transform camera) => originalPosition = camera.Position - new Vector3(x, y, 0f);

    /// <summary>Finds camera and star layers again after a scene change.</summary>
    private void FindSceneObjects()
    {
        if (!Exists(camera) && SceneObject.FindComponent<Camera>()?.Transform is { } cameraTransform)
        {
            camera = cameraTransform;
            starFlickerController = SceneObject.FindComponent<StarFlickering>();
            bigStarMovingController = SceneObject.FindComponent<LoopingSprite>();
            StartFrom(cameraTransform);
        }
    }
}
