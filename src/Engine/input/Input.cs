using System.Numerics;

namespace FleetEngine;

/// <summary>Keyboard, typed text, mouse wheel and motion sensors. Values don't change during a frame.</summary>
public static class Input
{
    /// <summary>Name of the mouse wheel axis. Its value is 0.1 per notch.</summary>
    public const string WheelAxis = "Mouse ScrollWheel";

    private const float AxisPerNotch = 0.1f;

    private static readonly InputReading reading = new();
    private static bool[] held = [];
    private static bool[] heldBefore = [];
    private static IInputSource source = new HeadlessInput();
    private static Composition composition = new();

    /// <summary>The UI's hit tests. Null until a UI exists.</summary>
    public static IUiTargets? Ui { get; set; }

    /// <summary>Mouse position in pixels from the bottom left, whether or not a button is down.</summary>
    public static Vector2 PointerPosition => reading.Pointer;

    /// <summary>
    /// Wheel notches in this frame, for the UI. Game code should use <see cref="GetAxis"/>, which is 0 while the UI
    /// scrolls.
    /// </summary>
    public static float WheelNotches => reading.Wheel;

    /// <summary>Text typed in this frame, without control characters such as line breaks.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>
    /// True if the keys of this frame belong to an input method, such as Pinyin, that is composing text. They must not edit or
    /// submit text that is already finished.
    /// </summary>
    public static bool IsComposing { get; private set; }

    /// <summary>True in frames in which the player touches the screen, moves the mouse, turns the wheel or types.</summary>
    public static bool IsUsed { get; private set; }

    /// <summary>Gravity in the device's own axes. Without a sensor, the device counts as lying flat.</summary>
    public static Vector3 Acceleration => AccelerationOverride ?? reading.Acceleration;

    /// <summary>Replaces the sensor's value, for tests. Null uses the sensor.</summary>
    public static Vector3? AccelerationOverride { get; set; }

    public static Quaternion Attitude => reading.Attitude;

    public static bool IsHeld(Key key) => held[(int)key];

    public static bool WentDown(Key key) => held[(int)key] && !heldBefore[(int)key];

    public static bool WentUp(Key key) => !held[(int)key] && heldBefore[(int)key];

    /// <summary>True in the frame in which the key went down, and when it auto-repeats while held.</summary>
    public static bool IsStruck(Key key) => reading.Struck.Contains(key);

    /// <summary>
    /// Returns the value of an input axis. The mouse wheel axis is 0 while the pointer is over a UI element that scrolls.
    /// </summary>
    public static float GetAxis(string name)
    {
        if (name == WheelAxis)
        {
            return WheelForGame * AxisPerNotch;
        }

        EngineLog.Warning($"Unknown input axis '{name}'.");
        return 0f;
    }

    internal static float WheelForGame { get; private set; }

    internal static void Reset(IInputSource from)
    {
        source = from;
        Ui = null;
        TypedText = "";
        WheelForGame = 0f;
        (composition, IsComposing, IsUsed) = (new Composition(), false, false);
        reading.Clear();
        reading.Pointer = default;
        held = new bool[reading.Held.Length];
        heldBefore = new bool[reading.Held.Length];
        Fingers.Reset();
    }

    /// <summary>Reads the input source. Runs first in every frame.</summary>
    internal static void Step()
    {
        var pointer = reading.Pointer;
        reading.Clear();
        source.Read(reading);
        IsUsed = reading.Touches.Count > 0 || reading.Pointer != pointer || reading.Wheel != 0f
            || reading.Struck.Count > 0 || reading.Typed.Length > 0;

        (held, heldBefore) = (heldBefore, held);
        reading.Held.CopyTo(held, 0);
        foreach (var key in reading.Struck)
        {
            // A key pressed and released between two frames is no longer held, but must still be reported.
            held[(int)key] = true;
        }

        TypedText = reading.Typed.Length == 0 ? "" : reading.Typed.ToString();
        IsComposing = composition.Step();
        WheelForGame = reading.Wheel != 0f && Ui?.TakesWheel(reading.Pointer) != true ? reading.Wheel : 0f;
        Fingers.Step(reading);
    }
}
