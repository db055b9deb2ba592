using System.Numerics;
using System.Text;
using Raylib_cs;

namespace FleetEngine.Desktop;

/// <summary>Mouse and keyboard of the window, as of its last poll.</summary>
public sealed class DesktopInput : IInputSource
{
    private readonly IPressWatch presses = IPressWatch.Open();

    public void Read(InputReading reading)
    {
        var pointer = PointerPosition();
        reading.Pointer = pointer;
        reading.Wheel = Raylib.GetMouseWheelMove();
        var wasPressed = presses.TakePress() && Raylib.IsCursorOnScreen() && Raylib.IsWindowFocused();
        if (wasPressed || Raylib.IsMouseButtonDown(MouseButton.Left))
        {
            reading.Touch(0, pointer);
        }

        foreach (var (code, key) in DesktopKeys.All)
        {
            if (Raylib.IsKeyDown(code))
            {
                reading.Hold(key);
                if (Raylib.IsKeyPressedRepeat(code))
                {
                    reading.Strike(key);
                }
            }
        }

        // The queue also holds what was pressed and released between two polls.
        while (Raylib.GetKeyPressed() is > 0 and var pressed)
        {
            if (DesktopKeys.Find((KeyboardKey)pressed) is { } key)
            {
                reading.Strike(key);
            }
        }

        while (Raylib.GetCharPressed() is > 0 and var character)
        {
            if (Rune.IsValid(character))
            {
                reading.Type(new Rune(character));
            }
        }
    }

    /// <summary>
    /// The mouse comes in pixels from the top, and on macOS in units of which a dense screen has several pixels to each.
    /// </summary>
    private static Vector2 PointerPosition()
    {
        var scale = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;
        var fromTop = Raylib.GetMousePosition() * scale;
        return fromTop with { Y = Raylib.GetRenderHeight() - 1 - fromTop.Y };
    }
}
