/*
 * Shows UI at three depths: a canvas tied to the camera, consoles standing in the world, and texts
 * without a canvas. Open creates the camera first, since the canvas, the controls and the consoles
 * need it. CameraControls then moves that camera on every GUI pass, which shows the world canvases
 * from changing angles.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>A canvas in front of the camera, a canvas in the 3D world, and 3D texts.</summary>
internal sealed class WorldUiPage : GalleryPage
{
    public override string Title => "UI: 3D canvases";

    public override int Order => 15;

    public override void Open(SceneObject root)
    {
        var camera = SpaceScenery.AddCamera(root.Transform, new Vector3(0f, 1.6f, -17f), new Vector3(0f, 0.8f, 0f));
        var cameraCanvas = UiKit.Canvas("Before the camera", root.Transform);
        (cameraCanvas.Mode, cameraCanvas.Camera, cameraCanvas.PlaneDistance) = (CanvasMode.Camera, camera, 5f);
        var title = UiKit.Text(cameraCanvas, "Before the camera 在镜头前", UiTheme.TitleSize, TextAnchor.UpperCenter);
        title.UiRect.Fill(top: 40f);
        new SceneObject("Controls", root.Transform).AddComponent<CameraControls>().Camera = camera;

        // Runs for -1, 0 and 1, so that the number also serves as the side on which a console
        // stands.
        for (var i = -1; i <= 1; i++)
        {
            AddConsole(root.Transform, i);
        }
    }

    private static void AddConsole(Transform parent, int number)
    {
        var canvas = new SceneObject($"Console {number}", parent).AddComponent<Canvas>();
        canvas.Mode = CanvasMode.World;
        // Takes the camera added last, so Open has to add its camera before it calls this method.
        canvas.Camera = Camera.All[^1];
        canvas.UiRect.SizeDelta = new Vector2(800f, 350f);
        // Scales 800 by 350 canvas units down to 4.8 by 2.1 world units.
        canvas.Transform.LocalScale = new Vector3(0.006f);
        // Console 1 stands at x 5.6 and z -1.6, turned by 32, and console -1 mirrors it. The outer
        // two thus come forward around the middle one.
        canvas.Transform.Position = new Vector3(number * 5.6f, 0.5f, MathF.Abs(number) * -1.6f);
        canvas.Transform.Euler = new Vector3(0f, number * 32f, 0f);

        var panel = UiKit.Panel(canvas);
        panel.UiRect.Fill();
        var column = UiKit.Column(panel, padding: 40f);
        column.UiRect.Fill();
        UiKit.Text(column, $"Console {number + 2} 控制台", UiTheme.TitleSize);
        UiKit.Slider(column, 0f, 1f, 0.3f * (number + 2));
        var pressCount = 0;
        // A child of the page's root and not of the canvas, which would shrink it by 0.006. It
        // therefore copies the canvas's position and rotation, after these are set.
        var sign = new SceneObject("Sign", parent).AddComponent<WorldText>();
        (sign.Text, sign.Size, sign.Color) = ("ready", 0.6f, UiTheme.Warning);
        sign.Transform.SetPositionAndRotation(
            canvas.Transform.Position + new Vector3(0f, 1.7f, 0f), canvas.Transform.Rotation);
        UiKit.Button(column, "Press 按下", () => sign.Text = $"pressed {++pressCount} times");
    }

    /// <summary>Immediate-mode controls, as used by developer tools: they are declared again every frame.</summary>
    private sealed class CameraControls : GuiPanel
    {
        private bool isExpanded = true;
        private bool isSwaying = true;
        private float distance = 17f;
        private float angle;

        public Camera Camera { get; set; } = null!;

        protected override Vector2 Corner => new(80f, 40f);

        protected override float Width => 380f;

        protected override void DrawGui(Gui gui)
        {
            // The caption is chosen before the click is known, so it changes on the next pass.
            isExpanded ^= gui.Button(isExpanded ? "Hide controls" : "Show controls");
            if (isExpanded)
            {
                gui.Label($"Distance {distance:0.0}");
                distance = gui.Slider(distance, 8f, 30f);
                isSwaying = gui.Toggle(isSwaying, "Sway");
            }

            // Swings between -12 and 12. With swaying off, the last angle is kept and the camera
            // stays where it was.
            angle = isSwaying ? MathF.Sin((float)Clock.Now * 0.4f) * 12f : angle;
            // With angle 0 and distance 17 this is the position that Open gives the camera. Change
            // both together.
            var position = Vector3.Transform(new Vector3(0f, 1.6f, -distance), Maths.Euler(0f, angle, 0f));
            Camera.Transform.Position = position;
            Camera.Transform.LookAt(new Vector3(0f, 0.8f, 0f));
        }
    }
}
