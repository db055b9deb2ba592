using System.Numerics;
using System.Text;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Mouse and keyboard input of the window, as of the last poll.</summary>
public sealed class DesktopInput : IInputSource
{
    /// <summary>
    /// Shortest frame in seconds in which the button can be released and pressed again. Worn buttons do that by themselves, but
    /// faster.
    /// </summary>
    private const float MinReleaseTime = 0.05f;

    private readonly IMouseWatcher mouseWatcher = IMouseWatcher.Create();
    private bool isTouched;
    private bool isPressDelayed;

    public void Read(InputReading reading)
    {
        var pointer = GetPointerPosition();
        reading.Pointer = pointer;
        var wheel = mouseWatcher.ConsumeWheel(Raylib.GetMouseWheelMoveV());
        reading.Wheel = MathF.Abs(wheel.X) > MathF.Abs(wheel.Y) ? wheel.X : wheel.Y;
        if (PollTouch())
        {
            reading.AddTouch(0, pointer);
        }

        foreach (var (code, key) in DesktopKeys.All)
        {
            if (Raylib.IsKeyDown(code))
            {
                reading.AddHeldKey(key);
                if (Raylib.IsKeyPressedRepeat(code))
                {
                    reading.AddKeyPress(key);
                }
            }
        }

        // The queue also contains keys that were pressed and released between two polls.
        while (Raylib.GetKeyPressed() is > 0 and var code)
        {
            if (DesktopKeys.FindKey((KeyboardKey)code) is { } key)
            {
                reading.AddKeyPress(key);
            }
        }

        while (Raylib.GetCharPressed() is > 0 and var character)
        {
            if (Rune.IsValid(character))
            {
                reading.AddCharacter(new Rune(character));
            }
        }
    }

    /// <summary>
    /// True if the mouse button is down or was pressed since the last reading. If it was released and pressed again during a
    /// long frame, the press is reported one frame later, so that both clicks count.
    /// </summary>
    private bool PollTouch()
    {
        var wasPressed = mouseWatcher.ConsumePress() && Raylib.IsCursorOnScreen() && Raylib.IsWindowFocused() || isPressDelayed;
        isPressDelayed = wasPressed && isTouched && Clock.UnscaledDelta > MinReleaseTime;
        isTouched = !isPressDelayed && (wasPressed || Raylib.IsMouseButtonDown(MouseButton.Left));
        return isTouched;
    }

    /// <summary>
    /// Converts the mouse position to pixels from the bottom left. On macOS, it is in units that can be several pixels
    /// wide.
    /// </summary>
    private static Vector2 GetPointerPosition()
    {
        var scale = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;
        var fromTop = Raylib.GetMousePosition() * scale;
        return fromTop with { Y = Raylib.GetRenderHeight() - 1 - fromTop.Y };
    }
}
