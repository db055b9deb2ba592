/*
 * Draws the developer panel and edits values that others apply: FrameUpdate hands the camera
 * offset and moveSpeed to the camera and the clock, while star speeds go straight into the scene's
 * components. DrawGui runs FindSceneObjects first, because the sections after it work on the
 * objects found there. The dropdown flags live in this object, which outlasts the scenes, so an
 * open section stays open after a scene change.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

public sealed partial class GUIControls
{
    /// <summary>
    /// Slider limits in both directions, in texture widths per second: at 0.002 a full width takes
    /// 500 seconds.
    /// </summary>
    private const float StarSpeed = 0.002f;
    private const float FlickerSpeed = 0.02f;
    private const float BigStarSpeed = 0.005f;

    private bool starDropDown;
    private bool bigStarDropDown;

    protected override void DrawGui(Gui gui)
    {
        FindSceneObjects();
        if (gui.Button(hideAll ? "Hide Controls" : "Show Controls"))
        {
            hideAll = !hideAll;
        }

        if (hideAll)
        {
            DrawView(gui);
            DrawStars(gui);
            DrawBigStars(gui);
            DrawMovement(gui);
        }

        // Outside the hideAll check, so scenes can be switched while the controls are hidden, but
        // not where an axis can be moved.
        if (!horizontalMovement && !verticalMovement)
        {
            DrawSteps(gui);
        }
    }

    private void DrawView(Gui gui)
    {
        gui.Label("Camera Zoom");
        editedPosition = editedPosition with { Z = gui.Slider(editedPosition.Z, 0f, maxZoom) };
        if (Exists(starFlickerController) && editedPosition.Z < 0.75f * maxZoom
            && starFlickerController.scrollSpeed != Vector2.Zero)
        {
            gui.Label("Small stars flickering too much?\nTry turning their speed down\nor zooming the camera in further");
        }

        gui.Label("Time Control (Speed Up All)");
        moveSpeed = gui.Slider(moveSpeed, 1f, maxSpeed);
    }

    private void DrawStars(Gui gui)
    {
        if (!Exists(starFlickerController))
        {
            return;
        }

        // A press flips the flag; without one, the xor with false leaves it as it was.
        starDropDown ^= gui.Button("Edit Small Stars");
        if (!starDropDown)
        {
            return;
        }

        var stars = starFlickerController;
        stars.scrollSpeed = DrawSpeed(gui, "Small Stars Movement Speed", stars.scrollSpeed, StarSpeed);
        enableFlicker = stars.enableFlickering = gui.Toggle(
            stars.enableFlickering, stars.enableFlickering ? "Flickering Enabled" : "Flickering Disabled");
        if (stars.enableFlickering)
        {
            stars.flickerSpeed = DrawSpeed(gui, "Small Stars Flicker Speed", stars.flickerSpeed, FlickerSpeed);
            gui.Label(
                "Flickering will look unnaturally\nfast if the stars are moving!\nSmall stars should be stationary\n"
                + "or very slow if you enable flickering");
        }
    }

    private void DrawBigStars(Gui gui)
    {
        if (!Exists(bigStarMovingController))
        {
            return;
        }

        bigStarDropDown ^= gui.Button("Edit Large Stars");
        if (bigStarDropDown)
        {
            gui.Space(10f);
            bigStarMovingController.scrollSpeed = DrawSpeed(
                gui, "Large Stars Movement Speed", bigStarMovingController.scrollSpeed, BigStarSpeed);
        }
    }

    private void DrawMovement(Gui gui)
    {
        if (horizontalMovement)
        {
            gui.Label("X Position");
            x = gui.Slider(x, minX, maxX);
            // x starts at minX, which StartFrom subtracted from the camera position: a camera at 5
            // with minX -2 gives an origin of 7, and 7 + (-2) is 5 again.
            editedPosition = editedPosition with { X = x };
        }

        if (verticalMovement)
        {
            gui.Label("Y Position");
            y = gui.Slider(y, minY, maxY);
            editedPosition = editedPosition with { Y = y };
        }
    }

    private void DrawSteps(Gui gui)
    {
        using var row = gui.Row();
        var step = gui.Button("Back") ? -1 : 0;
        step = gui.Button("Next") ? 1 : step;
        if (step != 0)
        {
            // Adding TotalScenes keeps the remainder from going negative: Back from 0 gives 19 %
            // 20 = 19, Next from 19 gives 40 % 20 = 0.
            currentScene = (currentScene + step + TotalScenes) % TotalScenes;
            Scenes.Load(currentScene);
        }
    }

    /// <summary>
    /// Vector2 is passed by value, so callers must store the result.
    /// </summary>
    private static Vector2 DrawSpeed(Gui gui, string name, Vector2 speed, float max)
    {
        gui.Label($"{name} X");
        speed.X = gui.Slider(speed.X, -max, max);
        gui.Label($"{name} Y");
        speed.Y = gui.Slider(speed.Y, -max, max);
        return speed;
    }
}
